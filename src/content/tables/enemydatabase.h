// Every kind of enemy: health, armour, speeds, what holds it back, what it pays. Its number is its place in the table.
#pragma once
#include "persistence/records/achievementcategories.h"
#include "persistence/records/animations.h"
#include "persistence/records/bundle.h"
#include "persistence/records/levels.h"
#include "persistence/storage/loader.h"

namespace Mirk {

// Speeds are in per cent of the lane each second.
class EnemyData {
public:
    // With a shield it walks; this is the speed by which its coming is planned.
    float GetSpeed() const { return ShieldHP > 0 ? WalkSpeed : RunSpeed; }
    float GetTimeSpentOnScreen() const { return 1 / (GetSpeed() * 0.01f); }  // seconds for the whole lane

    int32_t OverridePath = -1;       // always on that lane; 0 and below: on any
    int32_t MaxNumberOnScreen = -1;  // the next one waits while so many live; 0 and below: no limit
    bool RestrictPaths = false;      // while it lives: others keep off the three upper lanes,
    bool RestrictSpawn = false;      //   nobody else comes,
    bool RestrictUniqueSpawn = false;  //   no unique kind comes
    bool Unique = false;
    bool Throwing = false;
    bool AlwaysOnFocus = false;
    std::optional<LevelReward> Reward;
    AchievementCategoryType::Category KillType{};  // for missions and achievements
    Mirk::Color Color;               // on the small map

    int32_t HP = 0;
    int32_t HeadDMG = 0, ChestDMG = 0, LegDMG = 0;  // what a hit there takes
    int32_t HeadShieldHP = 0, HeadShieldDMG = 0;
    int32_t ChestShieldHP = 0, ChestShieldDMG = 0;
    int32_t ShieldHP = 0, ShieldDMG = 0;
    float StunDuration = 0;

    float FlySpeed = 0, RunSpeed = 0, InjuredSpeed = 0, WalkSpeed = 0, ElectricSpeed = 0, CreepingSpeed = 0;
    float PartLostSpeedModifier = 0;  // added to WalkSpeed for each lost part
    float TimeLow = 0, TimeHigh = 0;  // seconds between two actions
    MaybeText ResourcePath;           // template
    int32_t DamageToSentry = 0, DamageToTower = 0;
    bool IgnoreBalancer = false;
    int32_t TutorialID = 0;
    std::optional<MirkBundleObject> PortraitObject;
    MaybeText LanguageKey;            // what follows "mission_kill_"
};

class EnemyDatabase final : public ByteLoader<EnemyDatabase> {
public:
    enum Kind {
        GOBLIN_SCOUT, GOBLIN_WARRIOR, GOBLIN_BOMBER, GOBLIN_ELITE, GOBLIN_PHALANX, GOBLIN_ARCHER, GOBLIN_MINER, GOBLIN_MAGE,
        ORC_NORMAL, ORC_ELIT, SCARE_CROW, RAVEN_GROUP, SKELETON_SCOUT, SKELETON_WARRIOR, SKELETON_ELIT, SKELETON_THROWER,
        SKELETON_BOMBER, VAMPIRE, SKELETON_LORD, SKELETON_KING, GOBLIN_FAT, kinds
    };
    static const std::array<std::string_view, kinds> ENEMY_TYPE_NAMES;
    const EnemyData& Get(int kind) const;  // an error where the table has no such kind

    std::vector<EnemyData> Enemies;
    std::vector<AnimationStateInfo> AnimationInfos;
    static void describe(Types&);
};

}  // namespace Mirk
