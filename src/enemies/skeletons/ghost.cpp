/*
 * Flies a pooled ghost from one point to another and hurts the archer on arrival. Spawn() sets the
 * ends of the way and starts a timed job; OnCallback() places the ghost by the share of time gone,
 * and at 1 arrive() deals the damage and starts the delayed despawn.
 */
#include "enemies/skeletons/ghost.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/passingparticles.h"

namespace Mirk {

static void puff(vec3 position) { PassingParticles::Spawn("Effects/Ghost_Effect", position); }

void Ghost::Spawn(vec3 from, vec3 to) {
    auto* ghost = PoolManagement::ObjectPool::Spawn<Ghost>("Enemies/Ghost", from);
    if (!ghost) return;
    ghost->start_ = from;
    ghost->end_ = to;
    // arrive() switches the body off, so a ghost out of the pool needs it on again.
    ghost->Body->setActive(true);
    ghost->sound_ = AudioManagerGenerated::Graveyard_skeleton_king_ghost_loop.Play(ghost->transform());
    ghost->OnUpdateToken = CallbackManager::PeriodicCallback(ghost, MID_ON_UPDATE, Duration, GameTime);
    puff(from);
}
void Ghost::OnCallback(int methodID, float time) {
    if (methodID != MID_ON_UPDATE) return BaseBehaviourPoolable::OnCallback(methodID, time);
    vec3 place = lerp(start_, end_, time);
    // Halfway in time it is halfway along, but has only a quarter of the height difference behind
    // it.
    place.y = lerp(start_.y, end_.y, time * time);  // low over the graves first
    transform().setPosition(place);
    if (time >= 1) arrive();
}
void Ghost::arrive() {
    GameControl::Instance->Shooter->OnHit(Damage, "SkeletonBoss");
    puff(transform().position());
    sound_.Stop(1);
    AudioManagerGenerated::Graveyard_skeleton_king_ghost_death.Play();
    Body->setActive(false);
    DespawnUnsafeToken = CallbackManager::DelayedCallback(this, MID_DESPAWN_UNSAFE, FadeTime, GameTime);
}
void Ghost::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    OnUpdateToken.Cancel();
    sound_.Stop();
}

void Ghost::describe(Types& types) {
    auto d = types.add<Ghost, BaseBehaviourPoolable>("Ghost");
    FIELD(d, Body);
}

}  // namespace Mirk
