// SafeFrame: keeps what a camera frames in the picture, whatever the screen's shape. On one narrower than the scene was made
// for, the camera steps back. Where that would lead it behind something, it stops at MostRatio and sees a wider field instead. One without
// perspective shows the same width everywhere.
#pragma once
#include <cmath>
#include "app/behaviours/basebehaviour.h"
#include "engine/core/event.h"
#include "engine/render/camera.h"

namespace Mirk {

class SafeFrame : public BaseBehaviour {
public:
    float BaseAspect = 16.f / 9;
    bool EnableRatioClamp = true;                // off: on a wider screen it comes closer
    float LeastRatio = 0;                        // of the way: no closer than that
    float MostRatio = INFINITY;                  // and no farther
    float BaseDistance = 0;                      // without perspective: half the width that is seen
    std::vector<Ref<Camera>> AdditionalCameras;  // without perspective: they see as much

    void onEnable() override;
    void onDisable() override { resized_.end(); }
    static void describe(Types&);

private:
    void fit();
    vec3 authored_{0};       // its place in the rig; each fit begins there
    float field_ = 0;        // and its field of view there
    bool known_ = false;
    Subscription resized_;
};

}  // namespace Mirk
