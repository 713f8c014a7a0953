// Which enemies a level sends, and how densely. Generate draws the schedule of one play out of it.
#pragma once
#include <cstdint>
#include <vector>
#include "engine/core/type.h"
#include "foundation/mirk.h"

namespace Mirk {

struct SpawnInfo {
    int PathID = 0;    // lane
    int EnemyID = 0;
    float Delay = 0;   // seconds after the start from which it may come
};

// How the self-adjusting difficulty bends a schedule.
struct SpawnEasing {
    int SimultaniousEnemyModifier = 0;       // so many fewer at once
    float AdditionalDelay = 0;               // seconds between two
    float AdditionalDelayWhenThrowing = 0;   // before and after one that throws
};

class LevelGeneratorPattern {
public:
    std::vector<SpawnInfo> Generate(const SpawnEasing& easing = {}) const;  // in the order of their time
    int DrawLane() const;                    // by the weights; the middle one where none has any

    std::vector<int32_t> PathDistribution;   // weights of the five lanes
    std::vector<int32_t> EnemiesDistribution;  // how many of each kind
    int32_t FirstEnemy = -1, LastEnemy = -1; // beyond those; -1: none
    int32_t SimultaniousEnemiesOnScreen = 0;
    float MinDelay = 3, MaxDelay = 6;        // seconds between two draws
    static void describe(Types&);
};

}  // namespace Mirk
