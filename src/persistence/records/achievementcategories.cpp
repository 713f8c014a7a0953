/*
 * Gives each category's number its name in the type description, so that table sources can write
 * the name. The list repeats the enum of the header and is kept in step by hand: a category left
 * out here still compiles, but can't be found by name.
 */
#include "persistence/records/achievementcategories.h"

namespace Mirk::AchievementCategoryType {

void describe(Types& types) {
// Text and value come from the same word, so they can't drift apart: N(Kill_Orc) becomes
// {"Kill_Orc", Kill_Orc}, which is 0x21. Renaming an enumerator therefore changes the text that
// table sources have to use.
#define N(name) {#name, name}
    // The type is registered under the name of the namespace, not as Category; whoever looks it up
    // by name needs this text.
    types.enumeration<Category>("AchievementCategoryType", {
        N(None), N(Kill), N(Kill_Goblin), N(Kill_Goblin_Scout), N(Kill_Goblin_Warrior), N(Kill_Goblin_Bomber),
        N(Kill_Goblin_Elite), N(Kill_Goblin_Phalanx), N(Kill_Goblin_Archer), N(Kill_Goblin_Miner), N(Kill_Goblin_Mage),
        N(Kill_Goblin_Fat), N(Kill_Orc), N(Kill_Orc_Normal), N(Kill_Orc_Elite), N(Kill_Skeleton), N(Kill_Skeleton_Scout),
        N(Kill_Skeleton_Thrower), N(Kill_Skeleton_Warrior), N(Kill_Skeleton_Elit), N(Kill_Skeleton_Bomber),
        N(Kill_Skeleton_Lord), N(Kill_Skeleton_King), N(Kill_Flying), N(Kill_Flying_Raven), N(Kill_Flying_Vampire), N(Shoot),
        N(Shoot_Normal), N(Shoot_ArmorPiercing), N(Shoot_Frozen), N(Shoot_Explosive), N(Shoot_Fire), N(Shoot_Electric),
        N(Shoot_Spade), N(Hit), N(Hit_Enemy), N(Hit_Enemy_Head), N(Hit_Enemy_Chest), N(Hit_Enemy_Leg), N(Hit_Enemy_Shield),
        N(Hit_Enemy_ChestShield), N(Hit_Enemy_HeadShield), N(Hit_Ground), N(Death_By), N(Death_By_Frozen), N(Death_By_Electric),
        N(Death_By_Explosive), N(Complete_Level), N(Finish_Level), N(Finish_Level_Man), N(Finish_Level_Dwarf),
        N(Finish_Level_Elf), N(Finish_Level_Ben), N(Finish_Level_Everything), N(Use_Special_Ability),
        N(Use_Special_Ability_Tar), N(Use_Special_Ability_Ballista), N(Use_Special_Ability_Hammer), N(Use_Special_Ability_Eye),
        N(Use_Special_Ability_Slow), N(Use_Special_Ability_Holy_Water), N(Use_Special_Ability_Wolf), N(Killed_By),
        N(Killed_By_Goblin), N(Killed_By_Goblin_Mage), N(Killed_By_Goblin_Miner), N(Killed_By_Goblin_Bomber), N(Killed_By_Orc),
        N(Spend_Gold), N(Spend_Gem), N(Manufacture), N(Manufacture_Normal), N(Manufacture_ArmorPiercing), N(Manufacture_Frozen),
        N(Manufacture_Explosive), N(Manufacture_Fire), N(Manufacture_Electric), N(Buy_All_Weapon), N(Destroy),
        N(Destroy_Molotov), N(Destroy_Fireball), N(Destroy_Skull)});
#undef N
}

}  // namespace Mirk::AchievementCategoryType
