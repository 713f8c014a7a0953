#include "battle/camera/camerarotator.h"
#include "battle/lanes.h"
#include "battle/level/scenemanager.h"
#include "battle/shooting/arrow.h"

namespace Mirk {

void CameraRotator::onEnable() { Join(); }
void CameraRotator::onDisable() {
    RotationToken.Cancel();
    Leave();
}

void CameraRotator::OnKillCamChanged(Arrow* arrow, KillCamState state) {
    RotationToken.Cancel();
    Transform& camera = MainCamera->transform();
    if (state == KillCamState::OnEnemy && arrow) {
        place_ = camera.localPosition();
        rotation_ = camera.localRotation();
        away_ = true;
        arrow_ = arrow;
        hit_ = arrow->transform().position();
        flown_ = 0;
        RotationToken = CallbackManager::OnUpdate(this, 0, GameTime);
        OnCallback(0, 0);
    } else if (std::exchange(away_, false)) {
        camera.setLocalPosition(place_);
        camera.setLocalRotation(rotation_);
    }
}
void CameraRotator::OnCallback(int, float seconds) {
    flown_ = std::min(flown_ + seconds, 1.f);
    if (Arrow* arrow = arrow_.get()) hit_ = lerp(hit_, arrow->transform().position(), FollowSpeed * seconds);
    float angle = (90 + 180 * flown_) * radians;
    vec3 place = hit_ + transform().rotation() * vec3(FlightRadius * std::cos(angle), 0, FlightRadius * std::sin(angle));
    place.y = KillCameraY;
    MainCamera->transform().place(place, lookRotation(hit_ - place));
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
