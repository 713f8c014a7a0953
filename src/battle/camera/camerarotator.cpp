/*
 * Carries the camera between lanes and flies it round a hit. On OnEnemy it saves the camera's
 * local place, hides those near the hit and lets OnCallback place the camera at each update. Any
 * other state brings the camera back and ends the flight.
 */
#include "battle/camera/camerarotator.h"
#include "battle/gamecontrol.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/scenemanager.h"
#include "battle/shooting/arrow.h"
#include "enemies/baseenemy.h"
#include "foundation/lists/listpool.h"

namespace Mirk {

void CameraRotator::onEnable() { Join(); }
void CameraRotator::onDisable() {
    RotationToken.Cancel();
    Leave();
}

void CameraRotator::OnKillCamChanged(Arrow* arrow, KillCamState state) {
    // Each change begins by undoing the last one, so a new flight never adds to an old hidden_
    // list and nobody stays invisible.
    RotationToken.Cancel();
    showOthers();
    Transform& camera = MainCamera->transform();
    if (state == KillCamState::OnEnemy && arrow) {
        place_ = camera.localPosition();
        rotation_ = camera.localRotation();
        away_ = true;
        arrow_ = arrow;
        hit_ = arrow->transform().position();
        flown_ = 0;
        if (auto* struck = arrow->object().getInParents<BaseEnemy>()) hideOthers(*struck);
        RotationToken = CallbackManager::OnUpdate(this, 0, GameTime);
        // Places the camera at once, so it doesn't stand at its old place until the first update.
        OnCallback(0, 0);
    } else if (std::exchange(away_, false)) {
        camera.setLocalPosition(place_);
        camera.setLocalRotation(rotation_);
    }
}
void CameraRotator::hideOthers(const BaseEnemy& struck) {
    auto pictures = ListPool<Renderer*>::Get();
    for (auto& enemy : GameControl::Instance->SpawnController->CurrentEnemies())
        if (enemy.get() != &struck && glm::distance(enemy->transform().position(), hit_) < Stage) enemy->object().getAllInChildren(*pictures);
    for (Renderer* picture : *pictures) {
        // Pictures that are already off are left out, or showOthers would turn on what something
        // else had hidden.
        if (!picture->enabled()) continue;
        picture->enable(false);
        hidden_.emplace_back(picture);
    }
}
void CameraRotator::showOthers() {
    for (auto& picture : hidden_)
        if (picture) picture->enable(true);
    hidden_.clear();
}

void CameraRotator::OnCallback(int, float seconds) {
    // Stops at 1, the same game time after which KillCamController ends the film. Halfway, at 0.5,
    // the angle is 55 degrees.
    flown_ = std::min(flown_ + seconds, 1.f);
    if (Arrow* arrow = arrow_.get()) hit_ = lerp(hit_, arrow->transform().position(), FollowSpeed * seconds);
    float angle = lerp(FlightBegin, FlightEnd, flown_) * radians;
    vec3 place = hit_ + transform().rotation() * vec3(FlightRadius * std::cos(angle), 0, FlightRadius * std::sin(angle));
    place.y = KillCameraY;
    // A hit at height 2 aims at 1, while a hit at 0.3 aims at 0.8, since the height counts as at
    // least 1.6.
    vec3 middle(hit_.x, std::max(hit_.y, 1.6f) / 2, hit_.z);  // of the whole body, wherever it was hit
    MainCamera->transform().place(place, lookRotation(middle - place));
}

void CameraRotator::OnLaneTransitionChanged(int from, int to, float percentage) {
    auto& positions = SceneManager::Instance->CameraPositions;
    transform().place(lerp(positions.at(size_t(from)), positions.at(size_t(to)), percentage),
                      blend(LaneRotation(from), LaneRotation(to), percentage));
}

void CameraRotator::describe(Types& types) {
    auto d = types.add<CameraRotator, MirkSingletonBehaviour, ISingleton, ICallbackReceiver>("CameraRotator");
    FIELD(d, MainCamera);
}

}  // namespace Mirk
