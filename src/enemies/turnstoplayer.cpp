#include "enemies/turnstoplayer.h"
#include "battle/camera/camerarotator.h"
#include "enemies/baseanimation.h"

namespace Mirk {

void TurnsToPlayer::onEnable() {
    figure_ = get<BaseAnimation>();
    SceneObject *hips = object().find("Hips"), *chest = object().find("Hips/Chest");
    hips_ = hips ? &hips->transform() : nullptr;
    chest_ = chest ? &chest->transform() : nullptr;
    turn(1);
}
void TurnsToPlayer::onLate() { turn(time.delta * 6); }
void TurnsToPlayer::onDisable() {
    twist(-twisted_);
    transform().setLocalRotation(quat(1, 0, 0, 0));
}

void TurnsToPlayer::turn(float share) {
    Ref<CameraRotator> rig = CameraRotator::Instance();
    if (!rig || !rig->MainCamera) return;
    vec3 way = rig->MainCamera->transform().position() - transform().position();
    if (Transform* parent = transform().parent()) way = parent->directionToLocal(way);
    float angle = std::atan2(-way.z, way.x) * degrees;  // from straight ahead to the player
    float wanted = std::copysign(std::clamp(std::fabs(angle) - Rest, 0.f, Most), angle);
    transform().setLocalRotation(blend(transform().localRotation(), turnAbout({0, 1, 0}, wanted), share));
    legsAhead_ = lerp(legsAhead_, figure_ && figure_->Steps() ? 1.f : 0.f, 2 * share);
    const vec3 ahead = transform().localRotation() * vec3(1, 0, 0);
    twist(std::atan2(ahead.z, ahead.x) * degrees * legsAhead_);
}
void TurnsToPlayer::twist(float angle) {
    twisted_ += angle;
    if (angle == 0 || !hips_ || !chest_ || hips_->parent() != &transform() || chest_->parent() != hips_.get()) return;  // it has come apart
    const quat back = turnAbout({0, 1, 0}, angle), before = hips_->localRotation();
    hips_->setLocalPosition(back * hips_->localPosition());
    hips_->setLocalRotation(back * before);
    chest_->setLocalRotation(glm::conjugate(back * before) * before * chest_->localRotation());
}

void TurnsToPlayer::describe(Types& types) {
    auto d = types.add<TurnsToPlayer, BaseBehaviour>("TurnsToPlayer");
    FIELD(d, Most);
    FIELD(d, Rest);
}

}  // namespace Mirk
