/*
 * Holds the look towards the camera as two rotations that work against each other: the object
 * turns by a limited angle, and the hips turn back by a share of it that follows the walk. twist
 * adds up what it has applied in twisted_, so onFrame can take it off before onLate puts it on
 * anew. In between, the hips must be free of it, or the counter-turns would pile up.
 */
#include "enemies/turnstoplayer.h"
#include "battle/camera/camerarotator.h"
#include "enemies/baseanimation.h"

namespace Mirk {

void TurnsToPlayer::onEnable() {
    auto part = [&](const char* path) {
        SceneObject* found = object().find(path);
        return found ? &found->transform() : nullptr;
    };
    figure_ = get<BaseAnimation>();
    hips_ = part("Hips"), chest_ = part("Hips/Chest"), head_ = part("Hips/Chest/Head");
    // A share of 1 goes the whole way at once; later frames go only a part of it.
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
    // The rotation set below is local, so the direction has to be in the parent's space too.
    if (Transform* parent = transform().parent()) way = parent->directionToLocal(way);
    float angle = std::atan2(-way.z, way.x) * degrees;  // from straight ahead to the player
    // With Rest 50 and Most 60, an angle of 30 gives 0, 90 gives 40, and -130 gives -60.
    float wanted = std::copysign(std::clamp(std::fabs(angle) - Rest, 0.f, Most), angle);
    transform().setLocalRotation(blend(transform().localRotation(), turnAbout({0, 1, 0}, wanted), share));
    legsAhead_ = lerp(legsAhead_, figure_ && figure_->Steps() ? 1.f : 0.f, 2 * share);
    if (!hips_) return;
    constexpr float upright = 0.6f;
    // The hips count as upright up to about 53 degrees of tilt, whose cosine is 0.6.
    looks_ = (hips_->localRotation() * vec3(0, 1, 0)).y > upright ? chest_ : head_;
    const vec3 ahead = transform().localRotation() * vec3(1, 0, 0);
    twist(std::atan2(ahead.z, ahead.x) * degrees * legsAhead_);
}
void TurnsToPlayer::twist(float angle) {
    twisted_ += angle;
    if (angle == 0 || !hips_ || hips_->parent() != &transform()) return;  // it has come apart
    const quat back = turnAbout({0, 1, 0}, angle);
    quat above(1, 0, 0, 0);  // the turn of all that the one who looks hangs on
    Transform* part = looks_ ? looks_->parent() : nullptr;
    for (; part && part != &transform(); part = part->parent()) above = part->localRotation() * above;
    // This cancels the hips' turn for the part that looks, which keeps its direction within the
    // object.
    if (part) looks_->setLocalRotation(glm::conjugate(back * above) * above * looks_->localRotation());
    hips_->setLocalPosition(back * hips_->localPosition());
    hips_->setLocalRotation(back * hips_->localRotation());
}

void TurnsToPlayer::describe(Types& types) {
    auto d = types.add<TurnsToPlayer, BaseBehaviour>("TurnsToPlayer");
    FIELD(d, Most);
    FIELD(d, Rest);
}

}  // namespace Mirk
