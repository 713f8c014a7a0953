#include "enemies/types.h"
#include "enemies/goblins/goblinbase.h"
#include "enemies/hitevent.h"
#include "enemies/idestroyableenemyprojectile.h"
#include "enemies/turnstoplayer.h"

namespace Mirk {

void describeEnemies(Types& types) {
    types.enumeration<HitTypeEnum>("HitTypeEnum", {
        {"Head", HitTypeEnum::Head}, {"Chest", HitTypeEnum::Chest}, {"LegLeft", HitTypeEnum::LegLeft}, {"LegRight", HitTypeEnum::LegRight},
        {"Shield", HitTypeEnum::Shield}, {"ChestShield", HitTypeEnum::ChestShield}, {"HeadShield", HitTypeEnum::HeadShield},
        {"Effect", HitTypeEnum::Effect}, {"ArmLeft", HitTypeEnum::ArmLeft}, {"ArmRight", HitTypeEnum::ArmRight}, {"None", HitTypeEnum::None}});
    types.enumeration<HitEffectTypeEnum>("HitEffectTypeEnum", {
        {"Normal", HitEffectTypeEnum::Normal}, {"ArmorPiercer", HitEffectTypeEnum::ArmorPiercer}, {"Grass", HitEffectTypeEnum::Grass},
        {"Metal", HitEffectTypeEnum::Metal}, {"Stone", HitEffectTypeEnum::Stone}, {"Wood", HitEffectTypeEnum::Wood}, {"Shield", HitEffectTypeEnum::Shield}});
    types.interface<IDestroyableEnemyProjectile>("IDestroyableEnemyProjectile");
    BaseEnemy::describe(types);
    GoblinBase::describe(types);
    HitEvent::describe(types);
    TurnsToPlayer::describe(types);
}

}  // namespace Mirk
