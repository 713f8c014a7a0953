// Everything that is counted for missions and achievements, as a tree (see foundation/numbers/id4.h). What is counted for a
// category counts for those above it too. Profiles and data tables store these numbers.
#pragma once
#include "engine/core/type.h"
#include "foundation/mirk.h"
#include "foundation/numbers/id4.h"

namespace Mirk {

namespace AchievementCategoryType {
// Each level of the tree adds one hex digit on the right, so a shift by four bits leads to the
// category above: 0x201 is Kill_Goblin_Warrior, 0x20 Kill_Goblin, 2 Kill.
enum Category : int32_t {
    None = 1,
    Kill = 2,
        Kill_Goblin = 0x20,
            // Those without a number count on from the one before, up to 0x208 for
            // Kill_Goblin_Fat. New ones go to the end, or stored numbers change their meaning.
            // Sixteen fit: after 0x20F comes 0x210, which belongs to Kill_Orc.
            Kill_Goblin_Scout = 0x200, Kill_Goblin_Warrior, Kill_Goblin_Bomber, Kill_Goblin_Elite, Kill_Goblin_Phalanx,
            Kill_Goblin_Archer, Kill_Goblin_Miner, Kill_Goblin_Mage, Kill_Goblin_Fat,
        Kill_Orc = 0x21,
            Kill_Orc_Normal = 0x210, Kill_Orc_Elite,
        // 0x22 is left out. The gap does no harm, while closing it would move stored numbers.
        Kill_Skeleton = 0x23,
            Kill_Skeleton_Scout = 0x230, Kill_Skeleton_Thrower, Kill_Skeleton_Warrior, Kill_Skeleton_Elit,
            Kill_Skeleton_Bomber, Kill_Skeleton_Lord, Kill_Skeleton_King,
        Kill_Flying = 0x24,
            // Starts at 0x241 instead of 0x240; the shift still leads to 0x24.
            Kill_Flying_Raven = 0x241, Kill_Flying_Vampire,
    Shoot = 3,
        Shoot_Normal = 0x30, Shoot_ArmorPiercing, Shoot_Frozen, Shoot_Explosive, Shoot_Fire, Shoot_Electric, Shoot_Spade,
    Hit = 4,
        Hit_Enemy = 0x40,
            Hit_Enemy_Head = 0x400, Hit_Enemy_Chest, Hit_Enemy_Leg, Hit_Enemy_Shield, Hit_Enemy_ChestShield, Hit_Enemy_HeadShield,
        Hit_Ground = 0x41,
    Death_By = 5,
        Death_By_Frozen = 0x50, Death_By_Electric, Death_By_Explosive,
    Complete_Level = 6,
    Finish_Level = 7,
        Finish_Level_Man = 0x70, Finish_Level_Dwarf, Finish_Level_Elf, Finish_Level_Ben, Finish_Level_Everything,
    Use_Special_Ability = 8,
        Use_Special_Ability_Tar = 0x80, Use_Special_Ability_Ballista, Use_Special_Ability_Hammer, Use_Special_Ability_Eye,
        Use_Special_Ability_Slow, Use_Special_Ability_Holy_Water, Use_Special_Ability_Wolf,
    Killed_By = 9,
        Killed_By_Goblin = 0x90,
            Killed_By_Goblin_Mage = 0x900, Killed_By_Goblin_Miner, Killed_By_Goblin_Bomber,
        Killed_By_Orc = 0x91,
    Spend_Gold = 10,
    Spend_Gem = 11,
    // 12 is the digit C, hence 0xC0 below. A top category has to stay within one digit, so 15 is
    // the highest.
    Manufacture = 12,
        Manufacture_Normal = 0xC0, Manufacture_ArmorPiercing, Manufacture_Frozen, Manufacture_Explosive, Manufacture_Fire,
        Manufacture_Electric,
    Buy_All_Weapon = 13,
    Destroy = 14,
        Destroy_Molotov = 0xE0, Destroy_Fireball, Destroy_Skull,
};
void describe(Types& types);  // by name, for the sources of tables
}  // namespace AchievementCategoryType

}  // namespace Mirk
