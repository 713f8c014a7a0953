#include "enemies/turnstoplayer.h"
#include "battle/camera/camerarotator.h"

namespace Mirk {

void TurnsToPlayer::onLate() { turn(time.delta * 6); }

void TurnsToPlayer::turn(float share) {
    Ref<CameraRotator> rig = CameraRotator::Instance();
    if (!rig || !rig->MainCamera) return;
    vec3 way = rig->MainCamera->transform().position() - transform().position();
    if (Transform* parent = transform().parent()) way = parent->directionToLocal(way);
    float angle = std::atan2(-way.z, way.x) * degrees;  // from straight ahead to the player
    float wanted = std::copysign(std::clamp(std::fabs(angle) - Rest, 0.f, Most), angle);
    transform().setLocalRotation(blend(transform().localRotation(), turnAbout({0, 1, 0}, wanted), share));
}

void TurnsToPlayer::describe(Types& types) {
    auto d = types.add<TurnsToPlayer, BaseBehaviour>("TurnsToPlayer");
    FIELD(d, Most);
    FIELD(d, Rest);
}

}  // namespace Mirk
