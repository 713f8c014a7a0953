/*
 * Keeps one offset, moved by the device or the pointer, and sends it to its followers in each
 * frame. They get the whole offset and not the change, unlike the layers of ParallaxCamera, so
 * each sets its place from where it rested.
 */
#include "ui/effects/parallaxmover.h"
#include "engine/device/input.h"
#include "engine/scene/transform.h"
#include "ui/effects/parallaxcamera.h"

namespace Mirk {

void ParallaxMover::onFrame() {
    const vec2 pointer = input().mousePosition() / input().screenSize();
    if (auto& rate = input().rotationRate()) {
        currentPosition_ = SwayByRotation(currentPosition_, *rate);
    } else if (Rect{0, 0, 1, 1}.contains(pointer)) {
        currentPosition_ += (previousPointer_ - (pointer - 0.5f)) * clamp01(10 * time.delta);
        // Remembered only while the pointer is on the screen.
        previousPointer_ = pointer - 0.5f;
    }
    if (AutoReposition) currentPosition_ *= 1 - clamp01(time.delta);
    OnMove(currentPosition_);
}
void ParallaxMover::describe(Types& types) {
    auto d = types.add<ParallaxMover, MirkSingletonBehaviour, ISingleton>("ParallaxMover");
    FIELD(d, AutoReposition);
}

void ParallaxMoverFollower::onEnable() {
    ParallaxMover::Init();
    // rest is taken when the follower is enabled and kept by the handler. With distanceX 40, an
    // offset of 0.25 puts it 10 to the right of rest, however often it is sent.
    moved_ = ParallaxMover::OnMove.add([this, rest = transform().localPosition()](vec2 offset) {
        if (distanceX != 0) transform().setLocalPosition(rest + vec3(offset * vec2(distanceX, distanceY), 0));
    });
}
void ParallaxMoverFollower::describe(Types& types) {
    auto d = types.add<ParallaxMoverFollower, BaseBehaviour>("ParallaxMoverFollower");
    FIELD(d, distanceX);
    FIELD(d, distanceY);
}

}  // namespace Mirk
