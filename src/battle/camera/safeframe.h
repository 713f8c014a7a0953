// SafeFrame: keeps what a camera frames in the picture, whatever the screen's shape. On one narrower than the scene was made
// for, the camera steps back.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/core/event.h"

namespace Mirk {

class SafeFrame : public BaseBehaviour {
public:
    float BaseAspect = 16.f / 9;

    void onEnable() override;
    void onDisable() override { resized_.end(); }
    static void describe(Types&);

private:
    void fit();
    vec3 authored_{0};       // its place in the rig; each fit begins there
    bool known_ = false;
    Subscription resized_;
};

}  // namespace Mirk
