// The geometry on which all of the battle stands: see battle/lanes.h. On each of the five lanes view, archer, aim line,
// arrow and enemy agree.
#include "app/events/eventqueue.h"
#include "battle/camera/camerarotator.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/arrowlinedrawer.h"
#include "battle/shooting/ballistics.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"
#include "engine/animation/animation.h"
#include "game/battle/battletest.h"

using namespace Mirk;

namespace {

void expectNear(vec3 a, vec3 b, float distance) { EXPECT_LT(glm::distance(a, b), distance) << a.x << " " << a.y << " " << a.z; }

struct Landed : Object, IArrowCollisionListener {
    ArrowCollisionType type{};
    vec3 point{0};
    Ref<Arrow> arrow;
    Landed() { EventQueue::ArrowCollisionListeners.Add(this); }
    void OnArrowCollision(Arrow* shot, ArrowCollisionType what) override {
        type = what;
        point = shot->transform().position();
        arrow = shot;
    }
};

TEST(Flights, FollowOneParabola) {
    using namespace Ballistics;
    const float up = -0.5f, reach = DistanceTraveledFromGround(-18, up);  // towards -x, where a negative angle rises
    const auto both = AnglesToHit(20, {20, 0}, 20);
    ASSERT_TRUE(both);
    const struct { const char* what; double is, expected; } flights[] = {
        {"time by the world's gravity", TimeOfFlight(-30, 10, 0), 1.428f}, {"time by its own", TimeOfFlight(-30, 10, 0, 20), 1},
        {"distance", DistanceTraveled(-30, 10, 0, 20), -30}, {"height at its end", HeightAtX(-30, 10, -30, 0, 20), 0},
        {"distance on level ground", reach, DistanceTraveled(-18, 0, up)}, {"the angle for it", AngleOfReach(-18, reach), up},
        {"a falling arrow's speed", VelocityAtX(-18, reach, up), 18}, {"its last point", CalculateLastPoint({0, 4, 7}, 6, {-30, 0, 0}).x, -30 * 1.428f},
        {"that lies on the ground", CalculateLastPoint({0, 4, 7}, 6, {-30, 0, 0}).y, 0}, {"the steep angle", HeightAtX(20, 0, 20, both->Higher, 20), 0}};
    for (auto& [what, is, expected] : flights) EXPECT_NEAR(is, expected, 0.02f) << what;
    EXPECT_FALSE(AnglesToHit(20, {20, 0}, 21));  // out of reach
    EXPECT_EQ(ToString(Angles{0, 1}), "Has Result: True, which lower component is: 0 / 0 , higher component is: 57.29578 / 1");
    EXPECT_EQ(ToString(std::nullopt), "Has Result: False, which lower component is: 0 / 0 , higher component is: 0 / 0");
}
TEST(Flights, MeetOnlyWhatTheyReach) {
    using namespace Ballistics;
    const vec3 box[] = {{-2, -1, 0}, {2, -1, 0}, {2, 1, 0}, {-2, 1, 0}}, middle(0);
    const struct { float away; bool inside, hit, box; } cases[] = {{0, true, true, true}, {0.9f, true, true, true}, {1, false, true, true}, {3, false, false, true}, {3.1f, false, false, false}};
    for (auto& [away, inside, hit, meetsBox] : cases) {
        const vec3 place(away, 0, 0);
        EXPECT_EQ(std::tuple(InsideCircle(middle, 1, place), Hit(middle, place, 1), RectCircleIntersection(middle, box, place, 1)), std::tuple(inside, hit, meetsBox)) << away;
    }
}

struct Geometry : BattleTest, testing::WithParamInterface<int> {
    const int lane = GetParam();
    const quat turned = LaneRotation(lane);

    Geometry() {
        play(140);  // the level has begun, and nobody has come yet
        game().SpawnController->StopSpawning();
    }
    // One goblin runs on this lane, and the view has turned to it by itself.
    BaseEnemy& goblin() {
        BaseEnemy& goblin = *game().SpawnController->SpawnEnemy(0, lane, 0.1f);
        play(60);
        return goblin;
    }
};
INSTANTIATE_TEST_SUITE_P(, Geometry, testing::Range(0, laneCount), [](auto& info) { return "Lane" + std::to_string(info.param); });

TEST_P(Geometry, TheArrowLandsWhereTheAimLineEnds) {
    goblin().SetPosition(0.6f);  // the arrow flies over it
    EXPECT_EQ(game().PathController->CurrentPathIndex(), lane);
    // The player sees the lane from its side, whichever it is: outward is right.
    Camera& camera = *CameraRotator::Instance()->MainCamera;
    vec3 near = camera.worldToViewport(turned * vec3(-10, 0, 0)), far = camera.worldToViewport(turned * vec3(-25, 0, 0));
    EXPECT_LT(near.x, far.x);
    EXPECT_NEAR(near.y, far.y, 0.01f);

    press();
    play(10);
    auto& line = ArrowLineDrawer::Instance->get<LineRenderer>()->points;
    expectNear(line.front(), game().Shooter->ArrowPoint(), 0.1f);
    vec3 end = line.back();
    expectNear(end, turned * vec3(-24.37f, 0, 0), 0.1f);
    Landed landed;
    release();
    ASSERT_TRUE(playUntil([&] { return landed.type != ArrowCollisionType::None; }));
    EXPECT_EQ(landed.type, ArrowCollisionType::Ground);
    expectNear(landed.point, end, 0.5f);
    EXPECT_TRUE(line.empty());
}

TEST_P(Geometry, AGoblinInItsWayFalls) {
    BaseEnemy& scout = goblin();
    expectNear(scout.transform().right(), turned * vec3(1, 0, 0), 0.01f);  // it faces the tower
    EXPECT_FALSE(scout.GetCollider(HitTypeEnum::Head)->enabled());         // nothing flies there
    scout.SetPosition(0.35f);
    play(15);                                                              // it has come into sight, and keeps its gait
    press();
    play(10);
    Landed landed;
    release();
    play(2);
    EXPECT_TRUE(scout.GetCollider(HitTypeEnum::Head)->enabled());
    scout.object().getInChildren<Animation>()->stop();                     // its head keeps its height
    // It runs so that its head and the arrow come to one place at one time.
    vec3 head = scout.transform().toLocal(scout.GetCollider(HitTypeEnum::Head)->bounds().center);
    float time = std::sqrt((9 - head.y) / 4.905f), away = 18 * time + head.x;
    scout.SetPosition(progressAt(scout, away) - time * 0.01f * scout.Speed());
    ASSERT_TRUE(playUntil([&] { return landed.type != ArrowCollisionType::None; }));
    EXPECT_EQ(landed.type, ArrowCollisionType::Enemy);
    EXPECT_EQ(scout.LastHitType, HitTypeEnum::Head);
    EXPECT_FALSE(scout.IsAlive());
    EXPECT_TRUE(game().SpawnController->CurrentEnemies().empty());
    EXPECT_EQ(landed.arrow->object().parent(), &scout.GetHitEvent(HitTypeEnum::Head)->object());
    EXPECT_TRUE(playUntil([&] { return !scout.object().active(); }));
    EXPECT_FALSE(landed.arrow->object().parent() || landed.arrow->Use());  // its body has gone, and the arrow can fly again
}

}  // namespace
