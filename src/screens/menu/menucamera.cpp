/*
 * Turns the camera between the two places of the yard and holds it there. An instant SetLookAt
 * goes straight to stand; otherwise periodic callbacks blend from the start pose until
 * MID_TURN_END calls stand, which gives back the sway and the UI and then raises OnRest. At rest,
 * onLate aims the camera at the place's point.
 */
#include "screens/menu/menucamera.h"
#include "engine/render/material.h"

namespace Mirk {

void MenuCamera::SetLookAt(LookAtTypeEnum lookTo, bool instant) {
    // Set first, because place() and so stand() go by it.
    LookAt = lookTo;
    if (instant) return stand();
    turning_ = Common::DeactivateUI("the turn to the smith and back");
    ParallaxScript->enable(false);
    startPosition_ = transform().position();
    startRotation_ = transform().rotation();
    Branches->object().setActive(true);
    TurnToken = CallbackManager::PeriodicCallback(this, MID_TURN, MID_TURN_END, MoveDuration);
}

void MenuCamera::OnCallback(int methodID, float share) {
    if (methodID == MID_TURN_END) return stand();
    transform().setPosition(glm::mix(startPosition_, place().position(), share));
    transform().setRotation(glm::slerp(startRotation_, place().rotation(), share));
    const float seconds = share * MoveDuration;
    // Rises until FadeUp, then falls to the end: 0.1 s gives 0.5 * 0.5 = 0.25, 0.2 s the full 0.5,
    // and 0.35 s again 0.25.
    Branches->color.a = Thickest * std::min(seconds / FadeUp, (MoveDuration - seconds) / (MoveDuration - FadeUp));
    Branches->material().setOffset("_MainTex", {LookAt == LookAtTypeEnum::BlackSmith ? share : -share, 0});
}
void MenuCamera::stand() {
    TurnToken.Cancel();
    Branches->object().setActive(false);
    standsAt_ = place().position();
    transform().setPosition(standsAt_);
    transform().setRotation(place().rotation());
    ParallaxScript->RecachePosition();
    ParallaxScript->enable(true);
    turning_.Release();
    OnRest();
}

// The sway moves the camera, and it goes on looking at the same point.
void MenuCamera::onLate() {
    if (IsTransitioning()) return;
    // Compared with standsAt_ and not with the camera's own position, which the sway changes.
    // OnRest is therefore raised here too, without a turn.
    if (standsAt_ != place().position()) stand();  // the window has another shape
    transform().setRotation(lookRotation(LookAtTransforms[size_t(LookAt)]->position() - transform().position()));
}
void MenuCamera::onDisable() {
    TurnToken.Cancel();
    // A turn cut short never reaches stand, so the UI has to be released here.
    turning_.Release();
}

void MenuCamera::describe(Types& types) {
    auto d = types.add<MenuCamera, MirkSingletonBehaviour, ISingleton>("MenuCamera");
    FIELD(d, CameraTransforms);
    FIELD(d, LookAtTransforms);
    FIELD(d, ParallaxScript);
    FIELD(d, Branches);
}

}  // namespace Mirk
