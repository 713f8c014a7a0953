// The data tables that a battle reads, by one include. Until they stand in src/content, small ones with the same names and
// members stand here, with the values of the first scene.
#pragma once
#include <array>
#include <memory>
#include <string>
#include <vector>
#include "battle/lanes.h"
#include "content/tables/levelrewards.h"
#include "economy/equipment.h"
#include "foundation/numbers/id4.h"
#include "persistence/records/levels.h"

namespace Mirk {

class EnemyData {
public:
    float GetSpeed() const { return ShieldHP > 0 ? WalkSpeed : RunSpeed; }
    float GetTimeSpentOnScreen() const { return 1 / (GetSpeed() * 0.01f); }

    int HP = 2, HeadDMG = 2, ChestDMG = 1, LegDMG = 1;
    int HeadShieldHP = 0, HeadShieldDMG = 1, ChestShieldHP = 0, ChestShieldDMG = 1, ShieldHP = 0, ShieldDMG = 1;
    float RunSpeed = 7, InjuredSpeed = 4, WalkSpeed = 3, ElectricSpeed = 1, FlySpeed = 6, StunDuration = 1.5f;
    int DamageToSentry = 5, DamageToTower = 10;
    bool AlwaysOnFocus = false, IgnoreBalancer = false;
    int OverridePath = -1, MaxNumberOnScreen = -1;
    bool RestrictPaths = false, RestrictSpawn = false, RestrictUniqueSpawn = false, Unique = false;
    ID4 KillType;
    engine::Color Color{1, .54f, .17f, 1};
    LevelReward Reward{10, 0, 5};
    std::string ResourcePath = "Enemies/GoblinScout";
};
class EnemyDatabase {
public:
    static EnemyDatabase& Instance() {
        static EnemyDatabase table;
        return table;
    }
    std::vector<EnemyData> Enemies{21};
};

class LevelPathways {
public:
    LevelPathways() {
        for (int lane = 0; lane < laneCount; ++lane)
            for (float away = 53; away > -4; away -= 7) Paths[size_t(lane)].push_back(LaneRotation(lane) * vec3(-away, 0, 0));
    }
    const std::vector<vec3>& GetPath(int lane) const { return Paths.at(size_t(lane)); }
    std::array<std::vector<vec3>, laneCount> Paths;
    std::array<float, laneCount> OffScreenPoints{.3f, .3f, .3f, .3f, .3f};
    vec3 BasePoint{-3, 0, 0};
};
class PathDatabase {
public:
    static PathDatabase& Instance() {
        static PathDatabase table;
        return table;
    }
    std::vector<LevelPathways> LevelPathwayses{1};
};

class ArrowData {
public:
    std::vector<std::string> ArrowPaths{"Arrows/Normal"};  // for each set of lanes
    Color LineColor{1, .54f, .17f, 1};
    bool AlwaysStartWithMaximum = false;
    int LevelRequired = 0;
    bool HasEnoughXP() const { return true; }
};
class ArrowDatabase {
public:
    static ArrowDatabase& Instance() {
        static ArrowDatabase table;
        return table;
    }
    std::vector<ArrowData> Arrows{7};
};

class PurchaseItemDatabase {
public:
    static float HPRegen() { return 0; }  // of the best health pack that the player has bought
};

struct SpawnInfo {
    int PathID = 0, EnemyID = 0;  // lane and kind
    float Delay = 0;              // seconds from the start of the level
};
class LevelGeneratorPattern {
public:
    std::vector<SpawnInfo> Generate() const { return {{2, 0, 0}, {2, 0, 3}, {1, 0, 7}, {3, 0, 11}, {2, 0, 14}}; }
    std::array<int, laneCount> PathDistribution{0, 1, 3, 1, 0};
    int LastEnemy = -1, SimultaniousEnemiesOnScreen = 3;
    float MinDelay = 2;
};
class Level : public LevelRewards {
public:
    LevelGeneratorPattern Pattern;
};
class WexaLevelSettings {
public:
    static const Level* GetLevel(int, LevelSettingTypeEnum, LevelDifficulty) {
        static const Level level;
        return &level;
    }
};

}  // namespace Mirk
