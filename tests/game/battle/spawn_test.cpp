// When which enemy comes, and how they are counted.
#include "app/events/eventqueue.h"
#include "battle/level/spawncontroller.h"
#include "enemies/baseenemy.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

constexpr int newcomer = 0, other = 1;  // kinds

struct SpawnTest : BattleTest {
    std::vector<EnemyData>& kinds = EnemyDatabase::Instance().Enemies;
    const std::vector<EnemyData> usual = kinds;
    SpawnController& spawner = dynamic_cast<SpawnController&>(*game().SpawnController);
    SpawnTest() {
        play(1);
        Profile::SetBalanceModifier(0);
        kinds[newcomer].RunSpeed = 8;
        kinds[other] = kinds[newcomer];
    }
    ~SpawnTest() override { std::ranges::copy(usual, kinds.begin()); }  // enemies hold on to their kind
};

struct Room {
    const char* what;
    void (*alter)(EnemyData& newcomer, EnemyData& other, LevelGeneratorPattern& pattern);
    int otherLane, lane, comesOn;  // -1: has to wait
    float progress = 0.1f;
    friend void PrintTo(const Room& room, std::ostream* out) { *out << room.what; }
};
constexpr Room rooms[] = {
    {"enough room", [](auto&, auto&, auto&) {}, 2, 1, 1},
    {"the field is full", [](auto&, auto&, auto& pattern) { pattern.SimultaniousEnemiesOnScreen = 1; }, 2, 1, -1},
    {"one claims the whole field", [](auto&, auto& other, auto&) { other.RestrictSpawn = true; }, 2, 4, -1},
    {"one leaves only the near lanes", [](auto&, auto& other, auto&) { other.RestrictPaths = true; }, 2, 1, 4},
    {"there already", [](auto&, auto& other, auto&) { other.RestrictPaths = true; }, 2, 3, 3},
    {"bound to its lane", [](auto& newcomer, auto& other, auto&) { other.RestrictPaths = true, newcomer.OverridePath = 1; }, 2, 1, -1},
    {"near lanes are closed", [](auto&, auto& other, auto& pattern) { other.RestrictPaths = true, pattern.PathDistribution = {1, 1, 1, 0, 0}; }, 2, 1, -1},
    {"two stars", [](auto& newcomer, auto& other, auto&) { newcomer.Unique = other.RestrictUniqueSpawn = true; }, 2, 1, -1},
    {"a slow one near the tower", [](auto&, auto& other, auto&) { other.RunSpeed = 4; }, 2, 1, -1, 0.4f},
    {"on the same lane", [](auto&, auto& other, auto&) { other.RunSpeed = 4; }, 2, 2, 2, 0.4f},
    {"it will have arrived", [](auto&, auto& other, auto&) { other.RunSpeed = 4; }, 2, 1, 1, 0.85f},
};
struct RoomTest : SpawnTest, testing::WithParamInterface<Room> {};
INSTANTIATE_TEST_SUITE_P(, RoomTest, testing::ValuesIn(rooms));

TEST_P(RoomTest, IsLeftForTheNextEnemy) {
    auto& room = GetParam();
    LevelGeneratorPattern pattern;
    pattern.PathDistribution = {1, 1, 1, 0, 1};
    pattern.SimultaniousEnemiesOnScreen = 9;
    room.alter(kinds[newcomer], kinds[other], pattern);
    spawner.SpawnEnemy(other, room.otherLane, room.progress);
    SpawnInfo next{room.lane, newcomer};
    bool waits = SpawnRules(pattern).MustWait(next, spawner.CurrentEnemies());
    EXPECT_EQ(waits ? -1 : next.PathID, room.comesOn);
}

TEST_F(SpawnTest, OfSomeKindsOnlyAFewComeAtOnce) {
    LevelGeneratorPattern pattern;
    pattern.SimultaniousEnemiesOnScreen = 9;
    kinds[newcomer].MaxNumberOnScreen = 2;
    SpawnInfo next{2, newcomer};
    for (bool waits : {false, false, true}) {
        EXPECT_EQ(SpawnRules(pattern).MustWait(next, spawner.CurrentEnemies()), waits);
        spawner.SpawnEnemy(newcomer, 2, 0.1f);
        spawner.SpawnEnemy(other, 2, 0.1f);
    }
}

}  // namespace
}  // namespace Mirk
