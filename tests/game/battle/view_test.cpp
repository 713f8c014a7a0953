// What the player sees of a battle: the lane on any screen, and the arrow that the view follows after a good shot.
#include "app/events/eventqueue.h"
#include "battle/camera/camerarotator.h"
#include "battle/camera/safeframe.h"
#include "battle/camera/terraininfo.h"
#include "battle/icameracontroller.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/arrow.h"
#include "battle/tables.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"
#include "engine/render/skinnedrenderer.h"
#include "engine/render/spriterenderer.h"
#include "engine/scene/template.h"
#include "engine/scene/world.h"
#include "engine/ui/controls/button.h"
#include "game/battle/battletest.h"
#include "screens/level/gamegui.h"

namespace Mirk {
namespace {

// Follows the kill camera through its states and checks what cameras show on screens of various
// shapes. The fixture plays until the battle runs and then stops the spawner, so the tests choose
// who is on the lanes. In most of the kill camera tests blood mode is switched on, ForceShowNext
// is called before the shot, and shootAtHead() sets up the hit. The Ear records each change of
// state and the arrow it came with, which the tests then wait for.
struct KillCamTest : BattleTest {
    struct Ear : Object, IKillCamListener {
        std::vector<KillCamState> heard;
        Ref<Arrow> arrow;
        Ear() { EventQueue::KillCamListeners.Add(this); }
        void OnKillCamChanged(Arrow* followed, KillCamState state) override {
            heard.push_back(state);
            arrow = followed;
        }
    } ear;
    ICameraController& killCam = *game().KillCamController;
    KillCamTest() {
        play(140);
        game().SpawnController->StopSpawning();
    }

    // The next arrow meets the head of a goblin, as far as anybody can foresee.
    static void shootAtHead() {
        BaseEnemy& scout = *game().SpawnController->SpawnEnemy(0, 2, 0.35f);
        play(20);
        press();
        play(10);
        // The head is taken relative to the enemy, because he is moved two lines below.
        vec3 head = scout.transform().toLocal(scout.GetCollider(HitTypeEnum::Head)->bounds().center);
        // A free fall from height 9: half of 9.81 is 4.905. A head at 1.5 is reached after
        // sqrt(7.5 / 4.905), about 1.24 seconds, in which the arrow flies 18 * 1.24, about 22
        // units. The enemy's own position lies head.x away from that.
        float time = std::sqrt((9 - head.y) / 4.905f), away = 18 * time + head.x;
        // He goes on running while the arrow flies, so he is set back by the way he covers in that
        // time and a little more.
        scout.SetPosition(progressAt(scout, away) - (time + 0.03f) * 0.01f * scout.Speed());
        release();
    }
};

TEST_F(KillCamTest, RidesWithTheArrowAndCirclesTheHit) {
    Profile::SetBloodMode(true);
    Transform& camera = CameraRotator::Instance()->MainCamera->transform();
    // A copy, since the camera moves and has to return to exactly this place.
    vec3 before = camera.localPosition();
    killCam.ForceShowNext();
    shootAtHead();
    ASSERT_TRUE(playUntil([&] { return killCam.IsActive(); }, 30));
    // The battle's own camera is off while another one rides with the arrow, and the arrow's trail
    // is hidden.
    EXPECT_FALSE(camera.object().active() || ear.arrow->Trail->enabled());
    EXPECT_TRUE(Camera::main());
    EXPECT_FLOAT_EQ(time.scale, 0.5f);
    ASSERT_TRUE(playUntil([&] { return ear.heard.back() == KillCamState::OnEnemy; }, 400));
    EXPECT_TRUE(camera.object().active());
    EXPECT_NEAR(camera.position().y, CameraRotator::KillCameraY, 0.01f);
    game().SpawnController->SpawnEnemy(0, 4, 0.1f);  // the only one that is left: the view turns to it afterwards
    // The new enemy on lane 4 must not turn the view while the film is running, so the lane is
    // still 2.
    play(190);
    ASSERT_TRUE(killCam.IsActive());
    EXPECT_EQ(game().PathController->CurrentPathIndex(), 2);
    // In the camera's own space x and y are the distance from the middle of the picture, and z is
    // how far away the arrow is.
    vec3 fallen = camera.toLocal(ear.arrow->transform().position());  // with the goblin, and still in the middle of the picture
    EXPECT_LT(glm::length(vec2(fallen)), 0.5f);
    EXPECT_NEAR(fallen.z, CameraRotator::FlightRadius, 0.5f);
    ASSERT_TRUE(playUntil([&] { return !killCam.IsActive(); }, 400));
    EXPECT_LT(glm::distance(camera.localPosition(), before), 0.001f);
    // Time returns to full speed by degrees, after the camera has already come back.
    EXPECT_TRUE(playUntil([&] { return time.scale == 1; }, 40));
    EXPECT_EQ(game().PathController->CurrentPathIndex(), 4);
}

// A press never ends it before half a second.
TEST_F(KillCamTest, EndsByItsSignOrByAnyPressWhichThenPullsTheBow) {
    Profile::SetBloodMode(true);
    auto& hud = dynamic_cast<GameGUI&>(BattleHud::Current());
    game().SpawnController->SpawnEnemy(0, 2, 0);  // while he comes the battle goes on
    // The order counts: from EarlyPull on, the button stays pressed, which is what the check of
    // the weapon's state relies on.
    enum { Sign, EarlyTap, EarlyPull, Pull };
    for (int how : {Sign, EarlyTap, EarlyPull, Pull}) {
        killCam.ForceShowNext();
        shootAtHead();
        ASSERT_TRUE(playUntil([&] { return killCam.IsActive(); }, 30)) << how;
        // 15 frames lie before the half second, 60 after it.
        play(how == Pull ? 60 : 15);
        if (how == Sign) hud.KillCamGUI->find("Faster")->get<Button>()->click();
        else press();
        play(2);
        // The sign and a late press end it at once. An early press is remembered and takes effect
        // within the next 25 frames.
        EXPECT_EQ(killCam.IsActive(), how == EarlyTap || how == EarlyPull);
        if (how == EarlyTap) release();
        play(25);
        EXPECT_FALSE(killCam.IsActive());
        // A press that is still held goes over to the bow; a tap that was released in time leaves
        // it only prepared.
        EXPECT_EQ(game().Shooter->WeaponSystem().CurrentWeaponState(), how >= EarlyPull ? WeaponState::Pulled : WeaponState::Prepared) << how;
        // Lets go of the bow, so that the next round can press again.
        release();
        play(110);  // until that arrow has landed, too; it may have a film of its own
        playUntil([&] { return !killCam.IsActive(); });
    }
}

// He would run over the fallen one, or into the lens.
TEST_F(KillCamTest, WhoRunsBesideTheFallenOneIsNotInThePicture) {
    Profile::SetBloodMode(true);
    killCam.ForceShowNext();
    shootAtHead();
    ASSERT_TRUE(playUntil([&] { return killCam.IsActive(); }, 30));
    // Taken before the second one is spawned, while the struck one is alone on the list.
    BaseEnemy& struck = *game().SpawnController->CurrentEnemies()[0];
    // On the same lane and close behind, so he would run into the picture.
    BaseEnemy& other = *game().SpawnController->SpawnEnemy(0, 2, struck.TimeDelta() - 0.05f);
    // He is hidden by switching off his renderer; the enemy himself stays in the battle.
    auto isSeen = [](BaseEnemy& enemy) { return enemy.object().getInChildren<SkinnedRenderer>()->enabled(); };
    ASSERT_TRUE(playUntil([&] { return ear.heard.back() == KillCamState::OnEnemy; }, 400));
    EXPECT_TRUE(isSeen(struck));
    EXPECT_FALSE(isSeen(other));
    killCam.StopKillCam();
    // No frame is played in between: stopping the film has to show him again itself.
    EXPECT_TRUE(isSeen(other));
}

// The ground and the goblin are gone, so that it meets nothing.
TEST_F(KillCamTest, EndsWithAnArrowThatHitsNothing) {
    Profile::SetBloodMode(true);
    killCam.ForceShowNext();
    shootAtHead();
    ASSERT_TRUE(playUntil([&] { return killCam.IsActive(); }, 30));
    // The arrow is already in flight with the camera on it, so switching off all colliders leaves
    // it nothing to strike.
    std::vector<Collider*> all;
    world().findAllActive(all);
    for (Collider* collider : all) collider->enable(false);
    ASSERT_TRUE(playUntil([&] { return !killCam.IsActive(); }, 600));
    // It goes from the arrow straight to the end, without ever showing an enemy.
    EXPECT_EQ(ear.heard, (std::vector{KillCamState::OnArrow, KillCamState::None}));
}

TEST_F(KillCamTest, KeepsOutOfSlowMotion) {
    Profile::SetBloodMode(true);
    game().SpeedUpFactor = 2;
    killCam.ForceShowNext();
    shootAtHead();
    // Far longer than the 30 frames within which the other tests see it begin.
    play(120);
    EXPECT_TRUE(ear.heard.empty());
}

TEST_F(KillCamTest, IsForThoseWhoWantToSeeBloodAndInLessonsOnlyWhenAskedFor) {
    killCam.ForceShowNext();
    shootAtHead();
    play(120);
    EXPECT_TRUE(ear.heard.empty());
    Profile::SetBloodMode(true);
    // From here a lesson is running, and the film is still shown because it was asked for.
    EventQueue::NotifyOnTutorialStarted(0);
    killCam.ForceShowNext();
    shootAtHead();
    play(120);
    EXPECT_FALSE(ear.heard.empty());
}

// Also after many changes, and when it changes while the camera is away.
TEST_F(KillCamTest, NarrowScreensShowAsMuchOfTheLane) {
    Camera& camera = *CameraRotator::Instance()->MainCamera;
    vec3 usual = camera.transform().localPosition();
    const float field = camera.fieldOfView;
    // The first size comes again at the end, to show that changes do not add up.
    for (auto [width, height] : {std::pair(1024, 768), {600, 800}, {2400, 1080}, {1024, 768}}) {
        input().resize(width, height);
        play(1);
        // 1024x768 gives 1.33 for both, so moving back is enough. 600x800 gives a ratio of 2.37,
        // but the camera stops at 1.66 and the field of view has to make up for the rest.
        // 2400x1080 gives 0.8, which is raised to 1.
        float ratio = std::max(16.f / 9 * float(height) / float(width), 1.f), back = std::min(ratio, 1.66f);  // farther back stand trees
        EXPECT_LT(glm::distance(camera.transform().localPosition(), vec3(usual.x, usual.y, usual.z * back)), 0.001f);
        // What is seen at the lane grows with distance and with the tangent of half the field, so
        // their product has to follow the ratio.
        EXPECT_NEAR(std::tan(camera.fieldOfView * radians / 2) * back, std::tan(field * radians / 2) * ratio, 0.001f);
    }
    Profile::SetBloodMode(true);
    killCam.ForceShowNext();
    shootAtHead();
    ASSERT_TRUE(playUntil([&] { return !ear.heard.empty() && ear.heard.back() == KillCamState::OnEnemy; }, 400));
    // The battle's camera is away at this moment. The new size is 16:9, so it has to come back to
    // its usual place and not to the one it left.
    input().resize(1280, 720);
    ASSERT_TRUE(playUntil([&] { return !killCam.IsActive(); }, 400));
    EXPECT_LT(glm::distance(camera.transform().localPosition(), usual), 0.001f);
}

TEST_F(KillCamTest, FlatPicturesKeepTheirWidthAndOthersMayComeCloser) {
    auto made = Template::parse(R"(<object name="Eye" position="0 0 10"><Camera orthographic="true"/>
        <SafeFrame BaseDistance="8" AdditionalCameras="Second"/><object name="Second"><Camera orthographic="true"/></object></object>)", "eye.xml");
    input().resize(1000, 500);
    SceneObject& eye = made->make();
    // The picture is twice as wide as high, and a half width of 8 makes a half height of 4. The
    // additional camera gets the same.
    for (SceneObject* camera : {&eye, eye.find("Second")}) EXPECT_EQ(camera->get<Camera>()->orthographicSize, 4);

    eye.get<Camera>()->orthographic = false;
    eye.get<SafeFrame>()->EnableRatioClamp = false;
    input().resize(3200, 900);
    // 3200x900 is twice as wide as 16:9, a ratio of 0.5. With the clamp off it may fall below 1,
    // so the distance goes from 10 to 5.
    EXPECT_FLOAT_EQ(eye.transform().localPosition().z, 5);
}

TEST_F(KillCamTest, MistIsClearBeforeTheLens) {
    SceneObject& land = Template::parse(R"(<object name="Land"><FogManager FogTransforms="Far;Near;Behind"/>
        <object name="Far"><SpriteRenderer color="#ffffff80"/></object><object name="Near"><SpriteRenderer/></object>
        <object name="Behind"><SpriteRenderer/></object></object>)", "mist.xml")->make();
    Transform& camera = Camera::main()->transform();
    const std::pair<const char*, float> banks[] = {{"Far", 40.f}, {"Near", 3.f}, {"Behind", -2.f}};
    // Measured along the camera's view; a negative distance lies behind it.
    for (auto [name, away] : banks) land.find(name)->transform().setPosition(camera.position() + camera.forward() * away);
    play(1);
    auto thick = [&](const char* name) { return land.find(name)->get<SpriteRenderer>()->color.a; };
    // Far away the bank keeps its own alpha, 0x80 of 0xff.
    EXPECT_NEAR(thick("Far"), 0.5f, 0.01f);
    EXPECT_NEAR(thick("Near"), 0.2f, 0.001f);
    EXPECT_EQ(thick("Behind"), 0);
}

TEST_F(KillCamTest, AFlightPassesAllPointsOnce) {
    SceneObject& flight = Template::parse(R"(<object name="Flight"><TerrainInfo ControlObject="Eye" Points="0 0 0;3 0 0;6 3 0"/><object name="Eye"/></object>)", "flight.xml")->make();
    vec3 place(0);
    flight.call("StartMove");
    float nearest = 9;
    play(58);
    EXPECT_TRUE(flight.get<TerrainInfo>()->enabled());
    playUntil([&] {
        // Noted before asking whether the flight is over, so it ends up holding the place where
        // the flight stopped.
        place = flight.find("Eye")->transform().position();
        nearest = std::min(nearest, glm::distance(place, vec3(3, 0, 0)));
        return !flight.get<TerrainInfo>()->enabled();
    });
    EXPECT_EQ(place, vec3(6, 3, 0));
}

// And not much later: else shield bearers would come running into the picture, and nobody shot at whom he sees.
TEST_F(BattleTest, EnemiesBecomeVisibleAsTheyComeIntoThePicture) {
    play(140);
    game().SpawnController->StopSpawning();
    for (int lane : {2, 0, 1, 3, 4}) {
        BaseEnemy& scout = *game().SpawnController->SpawnEnemy(0, lane, 0);
        scout.StopMovement();
        play(60);  // the view turns to it
        // Puts the head at a point of the lane and returns where it appears across the picture: 0
        // to 1 is inside, more than 1 is beyond the right edge.
        auto headAt = [&](float progress) {
            scout.SetPosition(progress);
            play(1);
            return CameraRotator::Instance()->MainCamera->worldToViewport(scout.GetCollider(HitTypeEnum::Head)->bounds().center).x;
        };
        float seen = game().PathController->CurrentPathways().OffScreenPoints[size_t(lane)];
        for (auto [width, height] : {std::pair(1280, 720), {1024, 768}, {2400, 1080}}) {
            input().resize(width, height);
            // The point has to be inside the picture on all three shapes of screen, with a little
            // room to the edge.
            EXPECT_LT(headAt(seen), 0.98f) << "lane " << lane << " at " << width << "x" << height;
        }
        input().resize(1280, 720);
        // Just 0.04 earlier he is still outside at 16:9, so the point is not much later than
        // needed.
        EXPECT_GT(headAt(seen - 0.04f), 1) << "lane " << lane;
        // Clears the field, so that the view can turn to the next lane's enemy.
        scout.Die(LetsArrowsPass);
    }
}

}  // namespace
}  // namespace Mirk
