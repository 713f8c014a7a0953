/*
 * Carries its element from one point to the next and lets it rest there, with one clock, passed_,
 * for the way and the rest after it. When both are over, the next way starts where the last one
 * ended.
 */
#include "ui/effects/guimover.h"
#include <cmath>
#include "engine/core/random.h"
#include "engine/core/time.h"

namespace Mirk {

void GUIMover::onEnable() {
    home_ = from_ = transform().localPosition();
    to_ = home_ + TargetPosition;
    leaves_ = true;
    passed_ = 0;
}
void GUIMover::onFrame() {
    passed_ += Unscaled ? time.unscaledDelta : time.delta;
    float share = clamp01(passed_ / std::max(Duration, 0.001f));
    if (Curve == MoverCurve::Smooth) share = smoothStep(0, 1, share);
    if (Curve == MoverCurve::Sine) share = std::sin(share * 90 * radians);
    transform().setLocalPosition(from_ + (to_ - from_) * share);
    // leaves_ still tells of the way just made, so WaitTime counts at the far end and RepeatTime
    // at home. With Duration 1 and WaitTime 0.5 it turns after 1.5 seconds; share is held at 1 for
    // the last half second.
    if (passed_ < Duration + (leaves_ ? WaitTime : RepeatTime)) return;
    passed_ = 0;
    leaves_ = !leaves_;
    from_ = to_;
    // leaves_ has already turned here. With a radius it no longer chooses the goal, only which
    // rest follows.
    to_ = Radius > 0 ? home_ + vec3(random.range(-Radius, Radius), random.range(-Radius, Radius), 0) : leaves_ ? home_ + TargetPosition : home_;
}

void GUIMover::describe(Types& types) {
    types.enumeration<MoverCurve>("MoverCurve", {{"Even", MoverCurve::Even}, {"Smooth", MoverCurve::Smooth}, {"Sine", MoverCurve::Sine}});
    auto d = types.add<GUIMover, BaseBehaviour>("GUIMover");
    FIELD(d, TargetPosition);
    FIELD(d, Radius);
    FIELD(d, Duration);
    FIELD(d, WaitTime);
    FIELD(d, RepeatTime);
    FIELD(d, Curve);
    FIELD(d, Unscaled);
}

}  // namespace Mirk
