// GUIMover: an element that goes to and fro for as long as it is enabled, from where its template put it: a finger that shows how
// to pull, a bird on a branch. With a radius it wanders about instead.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

enum class MoverCurve : int32_t { Even, Smooth, Sine };  // Sine: sets out fast, arrives gently

class GUIMover final : public BaseBehaviour {
public:
    vec3 TargetPosition{0};                 // beside the place in the template
    float Radius = 0;                       // above 0: each way leads to some place within it
    float Duration = 1, WaitTime = 0;       // seconds of a way, and of the rest at its end
    float RepeatTime = 0;                   // seconds of the rest at home
    MoverCurve Curve = MoverCurve::Sine;
    bool Unscaled = true;                   // also while the game stands still

    void onEnable() override;
    void onFrame() override;
    void onDisable() override { transform().setLocalPosition(home_); }
    static void describe(Types&);

private:
    vec3 home_{0}, from_{0}, to_{0};
    bool leaves_ = true;
    float passed_ = 0;                      // of this way and the rest after it
};

}  // namespace Mirk
