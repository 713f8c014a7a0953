/*
 * Plays an extra sound at the goblin's place with each footstep, after the base class has handled
 * the step.
 */
#include "enemies/goblins/goblinwarrior.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {

void GoblinWarrior::OnFootStep() {
    GoblinBase::OnFootStep();
    AudioManagerGenerated::Assets_SoundSFX_walk_SWORD_Hit_Metal_Armor_RR2_mono_wav.Play(transform());
}

void GoblinWarrior::describe(Types& types) { types.add<GoblinWarrior, GoblinBase>("GoblinWarrior"); }

}  // namespace Mirk
