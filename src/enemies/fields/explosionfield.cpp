/*
 * Gives the base field a blast: a sound as it starts, and Explode for each enemy on its first
 * contact.
 */
#include "enemies/fields/explosionfield.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"

namespace Mirk {

void ExplosionField::Spawn(vec3 place, int lane, HitEvent* hit) {
    auto* field = static_cast<ExplosionField*>(make(ArrowType::Explosive, place));
    if (!field) return;
    // Must come before Lie, which asks about the enemies at once; one already known is not blown
    // away.
    if (hit && hit->HitInterface && hit->HitInterface->ExcludeFromExplosion()) field->Know(*hit->HitInterface);
    field->Lie(lane);
}
void ExplosionField::Lie(int lane) {
    AudioManagerGenerated::Assets_SoundSFX_EXPLOSION_Medium_Smooth_with_Faint_Echo_Rumble_stereo_wav.Play();
    BaseFieldEffect::Lie(lane);
}
void ExplosionField::OnStartEffect(BaseEnemy& enemy) { enemy.Explode(IfFree); }
}  // namespace Mirk
