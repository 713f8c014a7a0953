/*
 * Lays the fire on the ground before its time starts, and lets go of the enemies before it fades.
 */
#include "enemies/fields/firefield.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void FireField::Lie(int lane) {
    // Moved first, so the base's sinking starts and ends at the same height.
    transform().setPosition(Ground());
    BaseFieldEffect::Lie(lane);
    crackle_ = AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_fire_loop_wav.Play(transform());
    crackle_.FadeIn(GrowsIn);
}
void FireField::Go() {
    // From here nobody catches fire or is bitten while the flames die down.
    End();
    BaseFieldEffect::Go();
    crackle_.Stop(GoesIn);
}
void FireField::OnStartEffect(BaseEnemy& enemy) { enemy.OnFireEffect(); }
void FireField::Free() {
    BaseFieldEffect::Free();
    crackle_.Stop();
}

void FireField::describe(Types& types) { types.add<FireField, BaseFieldEffect>("FireField"); }

}  // namespace Mirk
