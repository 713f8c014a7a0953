// UIPulsing: an element that swells and shrinks for as long as it is enabled: look here. It keeps the size and the side that its
// template gave it.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class UIPulsing : public BaseBehaviour {
public:
    float Amp = 0.05f;               // the share by which it grows and shrinks
    float Speed = 3;
    bool Unscaled = false;           // also while the game stands still
    bool CanCanvasOverride = false;  // rests while the groups above take no input

    void onEnable() override;
    void onFrame() override;
    void onDisable() override { transform().setLocalScale(size_); }
    static void describe(Types&);

private:
    vec3 size_{1};
};

}  // namespace Mirk
