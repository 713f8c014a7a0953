// When which enemy comes, and how they are counted.
#include "app/events/eventqueue.h"
#include "battle/level/spawncontroller.h"
#include "enemies/baseenemy.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Checks first the rules that hold back the next enemy, then the schedule that sends enemies out.
// For the rules, an enemy is placed by hand and SpawnRules is asked about the next one against the
// spawner's living enemies. For the schedule, a pattern goes to Generate, the clock runs, and the
// living are counted. The rule tests change the shared EnemyDatabase, so their fixture keeps a
// copy and writes it back.
constexpr int newcomer = 0, other = 1;  // kinds

struct SpawnTest : BattleTest {
    std::vector<EnemyData>& kinds = EnemyDatabase::Instance().Enemies;
    // Built from kinds, so it has to be declared after it; both are ready before the constructor's
    // body changes a kind.
    const std::vector<EnemyData> usual = kinds;
    SpawnController& spawner = dynamic_cast<SpawnController&>(*game().SpawnController);
    SpawnTest() {
        play(1);
        Profile::SetBalanceModifier(0);
        kinds[newcomer].RunSpeed = 8;
        // Both kinds start out equal, so a case differs only in what its alter function sets.
        kinds[other] = kinds[newcomer];
    }
    ~SpawnTest() override { std::ranges::copy(usual, kinds.begin()); }  // enemies hold on to their kind
};

struct Room {
    const char* what;
    void (*alter)(EnemyData& newcomer, EnemyData& other, LevelGeneratorPattern& pattern);
    // The enemy already on the field stands on otherLane, the next one asks for lane. comesOn can
    // differ from lane because the rules may move him.
    int otherLane, lane, comesOn;  // -1: has to wait
    float progress = 0.1f;
    friend void PrintTo(const Room& room, std::ostream* out) { *out << room.what; }
};
// In the last three cases the other one runs at 4 and the newcomer at 8. From 0.4 the other has
// 0.6 to go, in which time the newcomer would run 1.2, so he would get there first and has to
// wait. From 0.85 only 0.15 is left, worth 0.3 to the newcomer, and he may come.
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
    // Lane 3 has no weight: whoever is moved away from lane 1 ends on 4, while one who already
    // asks for lane 3 keeps it.
    pattern.PathDistribution = {1, 1, 1, 0, 1};
    pattern.SimultaniousEnemiesOnScreen = 9;
    room.alter(kinds[newcomer], kinds[other], pattern);
    spawner.SpawnEnemy(other, room.otherLane, room.progress);
    SpawnInfo next{room.lane, newcomer};
    bool waits = SpawnRules(pattern).MustWait(next, spawner.CurrentEnemies());
    // MustWait can rewrite PathID, so the lane is read after the call.
    EXPECT_EQ(waits ? -1 : next.PathID, room.comesOn);
}

TEST_F(SpawnTest, OfSomeKindsOnlyAFewComeAtOnce) {
    LevelGeneratorPattern pattern;
    pattern.SimultaniousEnemiesOnScreen = 9;
    kinds[newcomer].MaxNumberOnScreen = 2;
    SpawnInfo next{2, newcomer};
    // The limit of 2 counts one kind: in the second round two enemies are on the field, but one is
    // of the other kind, so nobody waits. In the third there are two newcomers.
    for (bool waits : {false, false, true}) {
        EXPECT_EQ(SpawnRules(pattern).MustWait(next, spawner.CurrentEnemies()), waits);
        spawner.SpawnEnemy(newcomer, 2, 0.1f);
        spawner.SpawnEnemy(other, 2, 0.1f);
    }
}

// ---- the schedule. The level starts after 2.2 seconds, and looks whether somebody is due ten times a second.

struct ScheduleTest : BattleTest {
    SpawnController& spawner = dynamic_cast<SpawnController&>(*game().SpawnController);
    struct Ear : Object, IEnemyListener, IEnemyCountChangedListener {
        int killed = 0, finished = 0, all = 0;
        Ear() {
            EventQueue::EnemyListeners.Add(this);
            EventQueue::EnemyCountChangedListeners.Add(this);
        }
        void OnEnemyKilled(BaseEnemy*, vec3) override { ++killed; }
        void OnEnemySpawned(BaseEnemy*) override {}
        void OnEnemyReachedTower(BaseEnemy*) override {}
        void OnEnemyFinished(BaseEnemy*) override {}
        void OnEnemyCountChanged(int current, int max) override { finished = current, all = max; }
    } ear;

    static LevelGeneratorPattern scouts(int count, float pause) {  // on the middle lane
        LevelGeneratorPattern pattern;
        pattern.EnemiesDistribution = {count};
        pattern.SimultaniousEnemiesOnScreen = 9;
        // With equal bounds the pause is not random, and the tests can count frames.
        pattern.MinDelay = pattern.MaxDelay = pause;
        return pattern;
    }
    void start(const LevelGeneratorPattern& pattern) {
        Profile::SetBalanceModifier(0);
        spawner.Generate(pattern);
        // A failed ASSERT leaves only this helper, not the test that called it.
        ASSERT_TRUE(playUntil([&] { return living() == 1; }, 150));
        EXPECT_NEAR(time.now - begin, 2.2 + 0.2, 0.05);
    }
    int living() const { return int(spawner.CurrentEnemies().size()); }
    // Taken when the fixture is built, so start() has to come before anything else that lets time
    // pass.
    double begin = time.now;
};

TEST_F(ScheduleTest, EnemiesComeInTheirTimeButNobodyWaitsBeforeAnEmptyField) {
    start(scouts(3, 5));
    play(4 * 60);
    EXPECT_EQ(living(), 1);
    // 240 frames are 4 seconds, too few for the pause of 5; with these 72 it is 5.2.
    play(60 + 12);
    EXPECT_EQ(living(), 2);
    while (living()) spawner.CurrentEnemies()[0]->Die(LetsArrowsPass);
    play(45);
    EXPECT_EQ(living(), 0);  // the last one is seen to fall
    play(12);
    EXPECT_EQ(living(), 1);
}
TEST_F(ScheduleTest, TheLastOneMayComeAlone) {
    auto pattern = scouts(1, 1);
    pattern.LastEnemy = 0;
    start(pattern);
    // The pause of one second is long over, yet the last enemy stays away until the field is
    // empty.
    play(5 * 60);
    EXPECT_EQ(living(), 1);
    spawner.CurrentEnemies()[0]->Die(LetsArrowsPass);
    play(60);
    EXPECT_EQ(living(), 1);
}
TEST_F(ScheduleTest, EachEnemyCountsOnce) {
    start(scouts(2, 5));
    Ref<BaseEnemy> first = spawner.CurrentEnemies()[0].get();
    spawner.SpawnEnemy(0, 4, 0.5f);
    // Two from the schedule and the one added by hand.
    EXPECT_EQ(ear.all, 3);
    first->Die(LetsArrowsPass);
    spawner.OnEnemyKilled(*first);
    spawner.OnEnemyFinished(*first);
    // The ear hears of two kills, but the repeated reports leave the finished at 1 and one of the
    // two alive.
    EXPECT_EQ(std::tuple(ear.killed, ear.finished, living()), std::tuple(2, 1, 1));
    spawner.Generate(scouts(4, 5));  // the next wave knows nothing of those that were added
    EXPECT_EQ(spawner.EnemyCount(), 4);
}

}  // namespace
}  // namespace Mirk
