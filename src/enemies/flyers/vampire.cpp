/*
 * Plays a vampire's clips and sounds as events of its flight, its blows and its death come in.
 * Reaching the player only starts the attack clip; the harm is done in OnAttack. After an attack
 * or a blow the idle clip is queued, so it goes on flying without a further call.
 */
#include "enemies/flyers/vampire.h"
#include "battle/ishooter.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {

vec3 Vampire::TargetPosition() const { return shooter_->VampireTarget(); }
void Vampire::OnReachedPlayer() {
    if (levelEnded_) return;
    Clips().AttackEntry.PlayAnimation(CrossFade, AtOnce);
    Clips().IdleEntry.PlayAnimation(CrossFade, Queued);
}
void Vampire::OnAttack() {
    HurtPlayer();
    AudioManagerGenerated::Graveyard_vampirebeast_attack.Play();
}
void Vampire::suffer(AnimationEntry& clip) {
    AudioManagerGenerated::Graveyard_vampirebeast_hit.Play();
    clip.PlayAnimation(CrossFade, AtOnce);
    Clips().IdleEntry.PlayAnimation(CrossFade, Queued);
}
void Vampire::OnDie() {
    FlyingBase::OnDie();
    Clips().DeathEntry.PlayAnimation(CrossFade, AtOnce);
    AudioManagerGenerated::Graveyard_vampirebeast_death.Play();
}
void Vampire::OnHitTheGround() { Clips().HitTheGroundEntry.PlayAnimation(CrossFade, AtOnce); }
void Vampire::WingFlap() { AudioManagerGenerated::Graveyard_vampirebeast_flap.Play(transform()); }

void Vampire::describe(Types& types) { types.add<Vampire, FlyingBase>("Vampire"); }

}  // namespace Mirk
