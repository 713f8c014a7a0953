/*
 * Holds the names of the enemy kinds, finds an enemy's data by its index in the table, and
 * registers the stored members under numbers.
 */
#include "content/tables/enemydatabase.h"
#include <stdexcept>

namespace Mirk {

// The order must be that of Kind, since a kind's number is its index here: RAVEN_GROUP is 11, and
// so is "RavenGroup". A name left out would still compile, but shift those after it and leave the
// last one empty.
const std::array<std::string_view, EnemyDatabase::kinds> EnemyDatabase::ENEMY_TYPE_NAMES{
    "GoblinScout", "GoblinWarrior", "GoblinBomber", "GoblinElite", "GoblinPhalanx", "GoblinArcher", "GoblinMiner", "GoblinMage",
    "OrcNormal", "OrcElit", "ScareCrow", "RavenGroup", "SkeletonScout", "SkeletonWarrior", "SkeletonElit", "SkeletonThrower",
    "SkeletonBomber", "Vampire", "SkeletonLord", "SkeletonKing", "GoblinFat"};

const EnemyData& EnemyDatabase::Get(int kind) const {
    // The limit is the size of the table, not kinds: with 20 entries, GOBLIN_FAT, which is 20,
    // throws.
    if (kind < 0 || size_t(kind) >= Enemies.size()) throw std::out_of_range("there is no enemy " + std::to_string(kind));
    return Enemies[size_t(kind)];
}

void EnemyDatabase::describe(Types& types) {
    {
        auto d = types.add<EnemyData>("EnemyData");
        // The numbers start at 3 and don't follow the order of declaration: AlwaysOnFocus has 38,
        // though it is declared right after Throwing, which has 9.
        STORED(d, 3, OverridePath); STORED(d, 4, MaxNumberOnScreen); STORED(d, 5, RestrictPaths); STORED(d, 6, RestrictSpawn);
        STORED(d, 7, RestrictUniqueSpawn); STORED(d, 8, Unique); STORED(d, 9, Throwing); STORED(d, 10, Reward);
        STORED(d, 11, KillType); STORED(d, 12, Color); STORED(d, 13, HP); STORED(d, 14, HeadDMG); STORED(d, 15, ChestDMG);
        STORED(d, 16, LegDMG); STORED(d, 17, HeadShieldHP); STORED(d, 18, HeadShieldDMG); STORED(d, 19, ChestShieldHP);
        STORED(d, 20, ChestShieldDMG); STORED(d, 21, ShieldHP); STORED(d, 22, ShieldDMG); STORED(d, 23, StunDuration);
        STORED(d, 24, FlySpeed); STORED(d, 25, RunSpeed); STORED(d, 26, InjuredSpeed); STORED(d, 27, WalkSpeed);
        STORED(d, 28, ElectricSpeed); STORED(d, 29, TimeLow); STORED(d, 30, TimeHigh); STORED(d, 31, ResourcePath);
        STORED(d, 32, DamageToSentry); STORED(d, 33, DamageToTower); STORED(d, 34, PartLostSpeedModifier); STORED(d, 35, CreepingSpeed);
        STORED(d, 36, IgnoreBalancer); STORED(d, 37, TutorialID); STORED(d, 38, AlwaysOnFocus); STORED(d, 39, PortraitObject);
        STORED(d, 40, LanguageKey);
    }
    auto d = types.add<EnemyDatabase>("EnemyDatabase");
    STORED(d, 1, Enemies); STORED(d, 2, AnimationInfos);
}

}  // namespace Mirk
