/*
 * Freezes an enemy on contact and thaws it through OnStopEffect, when it has passed or the field
 * is freed.
 */
#include "enemies/fields/frozenfield.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void FrozenField::Lie(int lane) {
    // Set before the base version runs, which may freeze enemies at once.
    TutorialInstance = this;
    AudioManagerGenerated::Assets_SoundSFX_frozen_impact_wav.Play();
    BaseFieldEffect::Lie(lane);
}
void FrozenField::OnStartEffect(BaseEnemy& enemy) {
    AudioManagerGenerated::Assets_SoundSFX_frozen_wav.Play(enemy.transform());
    enemy.OnFrozenEffectStart();
}
void FrozenField::OnStopEffect(BaseEnemy& enemy) { enemy.OnFrozenEffectEnd(); }

void FrozenField::describe(Types& types) { types.add<FrozenField, BaseFieldEffect>("FrozenField"); }

}  // namespace Mirk
