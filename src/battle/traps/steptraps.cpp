/*
 * Strikes walking enemies who step on a loaded trap. The shared step asks the kind's Strike first,
 * and a strike that succeeds takes a charge and plays the animation.
 */
#include "battle/traps/steptraps.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"
#include "enemies/fields/explosionfield.h"

namespace Mirk {

void StepTrap::OnTrappedEnemy(BaseEnemy& enemy) {
    // A refused hit leaves the trap loaded and its charge untouched, ready for the next enemy.
    if (enemy.IsFlying() || !Strike(enemy)) return;
    Consume();
    ActiveState();
}

bool BearTrap::Strike(BaseEnemy& enemy) {
    if (!enemy.OnBearTrapHit()) return false;
    AudioManagerGenerated::Traps_trap_bear_wav.Play(transform());
    return true;
}
bool WoodSpikeTrap::Strike(BaseEnemy& enemy) { return enemy.OnWoodSpikeHit(); }
bool MetalSpikeTrap::Strike(BaseEnemy& enemy) {
    if (!enemy.OnMetalSpikeHit()) return false;
    AudioManagerGenerated::Traps_trap_spike_wav.Play(transform());
    return true;
}
// The mine asks nothing of the enemy: its explosion on this lane counts as a strike in any case.
bool MineTrap::Strike(BaseEnemy&) {
    ExplosionField::Spawn(ExplosionPivot->position(), SceneData->Path, nullptr);
    return true;
}

void MineTrap::describe(Types& types) {
    auto d = types.add<MineTrap, StepTrap>("MineTrap");
    FIELD(d, ExplosionPivot);
}

}  // namespace Mirk
