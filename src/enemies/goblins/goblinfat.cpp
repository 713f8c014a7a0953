/*
 * Lets the fat goblin run on through most blows and burst at its end. Sentry, bolt, fire death and
 * tower all go through burst, while sound and gas wait in OnExplosion, which makes them only once
 * the base class has really blown it to pieces.
 */
#include "enemies/goblins/goblinfat.h"
#include "app/pools/poolable.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/enemydatabase.h"
#include "enemies/goblins/goblinfatexplosion.h"

namespace Mirk {

void GoblinFat::Reset(int lane, int enemyID) {
    GoblinBase::Reset(lane, enemyID);
    AnimationController->PlayOver(BuildClip);
}

// It runs whatever has struck it, also through lightning.
float GoblinFat::Pace() const {
    // The base decides whether it moves at all: 0 stays 0, and a jump keeps its own speed. Any
    // other pace becomes the full RunSpeed.
    const float pace = GoblinBase::Pace();
    return pace > 0 && CurrentAction != ActionEnum::Jumping ? Properties().RunSpeed : pace;
}
AnimationEntry* GoblinFat::Gait() { return levelEnded_ || Status == FieldType::Fire ? GoblinBase::Gait() : &AnimationController->RunEntry; }
void GoblinFat::OnJumpStart() {
    if (CurrentAction != ActionEnum::Suffering) GoblinBase::OnJumpStart();
}

void GoblinFat::OnExplosion(vec3, float force, Insist insist) {
    const bool wasBlown = isBlown_, wasFrozen = Status == FieldType::Frozen;
    GoblinBase::OnExplosion(transform().position(), force, insist);
    // isBlown_ changes only with the explosion that really tears it up; a repeated or refused one
    // leaves it as it was and makes neither sound nor gas.
    if (isBlown_ == wasBlown) return;
    AudioManagerGenerated::Graveyard_fat_goblin_explode.Play();
    // Frozen, it leaves no gas. The state is read before the base call, which may change it.
    if (!wasFrozen) GoblinFatExplosion::Spawn(transform().position(), TimeDelta());
}
void GoblinFat::StartFightWithSentry(ISentry& sentry) {
    BaseEnemy::StartFightWithSentry(sentry);
    DamageSentry();
    burst();
}
bool GoblinFat::DieBallista(BaseBehaviourPoolable* bolt) {
    if (Status == FieldType::Frozen || Status == FieldType::Electric) return GoblinBase::DieBallista(bolt);
    if (bolt) bolt->Despawn();
    burst();
    return false;
}
bool GoblinFat::DieWhileJumping(const Blow& blow) {
    // A head shot or a special arrow bursts it at once, and Damage isn't even asked. A normal
    // arrow elsewhere costs HeadDMG and bursts it only if that was lethal.
    if (blow.Zone == HitTypeEnum::Head || blow.Arrow != ArrowType::Normal || Damage(Properties().HeadDMG)) burst();
    return true;
}

void GoblinFat::OnFootStep() { AudioManagerGenerated::Graveyard_fat_goblin_walk.Play(transform()); }
void GoblinFat::OnHitSound() { AudioManagerGenerated::Graveyard_fat_goblin_stop.Play(); }
void GoblinFat::OnLandSound() { AudioManagerGenerated::Graveyard_fat_goblin_land.Play(); }

void GoblinFat::describe(Types& types) {
    auto d = types.add<GoblinFat, GoblinBase>("GoblinFat");
    d.action("FatHit", &GoblinFat::OnHitSound);
    d.action("FatLandEnd", &GoblinFat::OnLandSound);
}

}  // namespace Mirk
