// UIPulsing: an element that swells and shrinks for as long as it is enabled: look here.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class UIPulsing : public BaseBehaviour {
public:
    float Amp = 0.05f;  // the share by which it grows and shrinks
    float Speed = 3;
    bool Unscaled = false;

    void onFrame() override;
    void onDisable() override { transform().setLocalScale(1); }
    static void describe(Types&);
};

}  // namespace Mirk
