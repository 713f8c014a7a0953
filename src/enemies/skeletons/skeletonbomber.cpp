/*
 * Gives the bomber its spark sound from Reset() until death or disabling, and turns a meeting with
 * a sentry into an explosion.
 */
#include "enemies/skeletons/skeletonbomber.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/fields/explosionfield.h"

namespace Mirk {

void SkeletonBomber::Reset(int lane, int enemyID) {
    SkeletonBase::Reset(lane, enemyID);
    sparks_ = AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_spark_loop_wav.Play(transform());
}
void SkeletonBomber::StartFightWithSentry(ISentry& sentry) {
    // Goes past SkeletonBase's version, which would start the sentry attack clip.
    BaseEnemy::StartFightWithSentry(sentry);
    DamageSentry();
    ExplosionField::Spawn(transform().position(), PathIndex(), nullptr);
    Explode(Anyway);
}
void SkeletonBomber::OnDie() {
    SkeletonBase::OnDie();
    sparks_.Stop();
}
void SkeletonBomber::onDisable() {
    SkeletonBase::onDisable();
    sparks_.Stop();
}

}  // namespace Mirk
