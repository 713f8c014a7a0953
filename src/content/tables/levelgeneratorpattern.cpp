/*
 * Draws the schedule of one play from the level's pattern: first the order of the enemies, then a
 * lane and a time for each. Generate walks a clock forward in random steps and lets the next enemy
 * in only while fewer than the allowed number are expected on screen. The easing lowers that
 * number and stretches the gaps.
 */
#include "content/tables/levelgeneratorpattern.h"
#include <algorithm>
#include <numeric>
#include "content/tables/enemydatabase.h"

namespace Mirk {
namespace {
constexpr float leastStep = 0.05f;      // the clock always goes on,
constexpr float longestOnScreen = 600;  // and everybody leaves at some time: so every schedule ends
constexpr int middleLane = 2;
}  // namespace

// Takes the weights off the draw one by one until it falls inside a lane. With weights 1, 0, 3 a
// draw of 2 passes lane 0, becomes 1, passes lane 1 and lands in lane 2. A lane of weight 0 can't
// be hit.
int LevelGeneratorPattern::DrawLane() const {
    int sum = std::accumulate(PathDistribution.begin(), PathDistribution.end(), 0), draw = random.range(0, std::max(sum, 0));
    for (size_t lane = 0; lane < PathDistribution.size(); ++lane) {
        if (PathDistribution[lane] > draw) return int(lane);
        draw -= PathDistribution[lane];
    }
    return middleLane;
}

std::vector<SpawnInfo> LevelGeneratorPattern::Generate(const SpawnEasing& easing) const {
    std::vector<int> kinds;
    if (FirstEnemy >= 0) kinds.push_back(FirstEnemy);
    int from = int(kinds.size());
    for (size_t kind = 0; kind < EnemiesDistribution.size(); ++kind) kinds.insert(kinds.end(), size_t(std::max(EnemiesDistribution[kind], 0)), int(kind));
    int to = int(kinds.size());
    if (LastEnemy >= 0) kinds.push_back(LastEnemy);
    // Only the part between the fixed first and last enemy is shuffled; the check keeps
    // random.range from an empty range.
    if (to > from)
        for (size_t i = 0; i < kinds.size(); ++i) {
            size_t a = size_t(random.range(from, to)), b = size_t(random.range(from, to));
            std::swap(kinds[a], kinds[b]);
        }

    // At least one must be allowed, or no enemy would ever be let in and the loop below couldn't
    // end.
    int most = std::max(SimultaniousEnemiesOnScreen - easing.SimultaniousEnemyModifier, 1);
    std::vector<SpawnInfo> schedule;
    std::vector<float> ends;            // when each is expected to have left the screen
    for (float clock = 0; schedule.size() < kinds.size();) {
        if (std::count_if(ends.begin(), ends.end(), [&](float end) { return end > clock; }) < most) {
            int kind = kinds[schedule.size()];
            const EnemyData& enemy = EnemyDatabase::Instance().Get(kind);
            // Only an override above 0 counts, so lane 0 can't be forced this way.
            int lane = enemy.OverridePath > 0 ? enemy.OverridePath : DrawLane();
            if (enemy.Throwing) clock += easing.AdditionalDelayWhenThrowing;
            schedule.push_back({lane, kind, clock});
            ends.push_back(clock + std::clamp(enemy.GetTimeSpentOnScreen(), 0.f, longestOnScreen));
            // The delay is added on both sides: at clock 10 with a delay of 2, the thrower comes
            // at 12 and the next enemy not before 14 plus the usual step.
            if (enemy.Throwing) clock += easing.AdditionalDelayWhenThrowing;
        }
        clock += std::max(random.range(MinDelay + easing.AdditionalDelay, MaxDelay + easing.AdditionalDelay), leastStep);
    }
    return schedule;
}

void LevelGeneratorPattern::describe(Types& types) {
    auto d = types.add<LevelGeneratorPattern>("LevelGeneratorPattern");
    STORED(d, 3, PathDistribution); STORED(d, 4, EnemiesDistribution); STORED(d, 5, FirstEnemy); STORED(d, 6, LastEnemy);
    STORED(d, 7, SimultaniousEnemiesOnScreen); STORED(d, 8, MinDelay); STORED(d, 9, MaxDelay);
}

}  // namespace Mirk
