/*
 * Keeps a sway between -0.5 and 0.5 to each side, from the turning of the device or else from the
 * pointer, and places the camera by it. OnMove tells the layers the change alone, and each
 * Parallax adds its share to where it stands.
 */
#include "ui/effects/parallaxcamera.h"
#include "engine/device/input.h"
#include "engine/scene/transform.h"

namespace Mirk {

vec2 SwayByRotation(vec2 sway, vec3 rotationRate) {
    vec2 step = vec2(rotationRate.y, -rotationRate.x) * (3 * time.unscaledDelta);
    // Only a step outwards is slowed: at a sway of 0.4 a step of 0.1 becomes 0.06, while the same
    // step back stays whole.
    for (int i = 0; i < 2; ++i)
        if (step[i] * sway[i] > 0) step[i] *= 1 - std::abs(sway[i]);
    return glm::clamp(sway + step, -0.5f, 0.5f);
}

void ParallaxCamera::RecachePosition() {
    startPosition_ = transform().position();
    startRotation_ = transform().rotation();
    // The layers have so far been sent the negative of the sway in sum, so sending the sway itself
    // brings that to 0. A sway of 0.2 was sent as -0.2.
    OnMove(std::exchange(sway_, vec2(0)));              // the layers go back, too
}
void ParallaxCamera::onFrame() {
    if (DisableParallax) return;
    const vec2 before = sway_, pointer = input().mousePosition() / input().screenSize();
    if (auto& rate = input().rotationRate()) sway_ = SwayByRotation(sway_, *rate);
    else if (Rect{0, 0, 1, 1}.contains(pointer)) sway_ += (pointer - 0.5f - sway_) * clamp01(3 * time.delta);
    // Reckoned from the base each time, so no error adds up in the camera's place.
    transform().setPosition(startPosition_ + startRotation_ * vec3(sway_, 0));
    if (AutoReposition) sway_ *= 1 - clamp01(time.delta);
    OnMove(before - sway_);
}
void ParallaxCamera::describe(Types& types) {
    auto d = types.add<ParallaxCamera, MirkSingletonBehaviour, ISingleton>("ParallaxCamera");
    FIELD(d, AutoReposition);
}

void Parallax::onEnable() {
    moved_ = ParallaxCamera::OnMove.add([this](vec2 move) {
        if (distanceX == 0) return;
        transform().setLocalPosition(transform().localPosition() + transform().localRotation() * vec3(move * vec2(distanceX, distanceY), 0));
    });
}
void Parallax::describe(Types& types) {
    auto d = types.add<Parallax, BaseBehaviour>("Parallax");
    FIELD(d, distanceX);
    FIELD(d, distanceY);
}

}  // namespace Mirk
