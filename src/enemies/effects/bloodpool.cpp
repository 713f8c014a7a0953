/*
 * Picks one of two particle effects by the player's blood setting; the sound belongs to the blood
 * alone, because the chips return before it.
 */
#include "enemies/effects/bloodpool.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/passingparticles.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void BloodPool::Spawn(vec3 position) {
    if (!WexaDataController::BloodMode()) return PassingParticles::Spawn("Effects/Chips", position);
    PassingParticles::Spawn("Effects/Blood", position);
    AudioManagerGenerated::Assets_SoundSFX_blood_gore01_wav.Play();
}

}  // namespace Mirk
