/*
 * Handles the bomb from the first spark to the burst. It goes off when a clip event reports it on
 * the ground or when the goblin meets a sentry; at the tower it is put away first, so that neither
 * can set it off any more.
 */
#include "enemies/goblins/goblinbomber.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/fields/explosionfield.h"

namespace Mirk {

void GoblinBomber::Reset(int lane, int enemyID) {
    GoblinBase::Reset(lane, enemyID);
    AnimationController->PlayOver(CarryClip);
    sparks_ = AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_spark_loop_wav.Play(transform());
}
void GoblinBomber::OnDie() {
    GoblinBase::OnDie();
    sparks_.Stop();
}

void GoblinBomber::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    DamageSentry();
    OnBombReachedGround();
}
void GoblinBomber::OnBombReachedGround() {
    // An active bomb object means it is still whole. It is switched off before the explosion, so a
    // second call ends here.
    if (!Bomb->object().active()) return;  // it has burst
    Bomb->object().setActive(false);
    vec3 place = transform().toLocal(Bomb->position());
    place.z = 0;  // its figure is turned to the player, but all others are in the lane
    ExplosionField::Spawn(transform().toWorld(place), PathIndex(), nullptr);
    Explode(Anyway);
}

void GoblinBomber::StartTowerAnimation(bool playAnim) {
    Bomb->object().setActive(false);  // the tower bursts with it
    GoblinBase::StartTowerAnimation(playAnim);
}

void GoblinBomber::describe(Types& types) {
    auto d = types.add<GoblinBomber, GoblinBase>("GoblinBomber");
    FIELD(d, Bomb);
    d.action("OnBombReachGround", &GoblinBomber::OnBombReachedGround);
}

}  // namespace Mirk
