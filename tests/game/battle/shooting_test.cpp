// From the finger to the arrow: how a pull aims, when a bow shoots, what the quiver holds, and what all that costs.
#include "allocations.h"
#include <barrier>
#include "app/events/eventqueue.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/shooting/physicssystem.h"
#include "battle/tower/shooter.h"
#include "battle/traps/basetrap.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/trapdatabase.h"
#include "enemies/fields/basefieldeffect.h"
#include "engine/core/background.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Follows a shot from the pointer through the aim to the bow's state, the arrows in flight and the
// stock they come from. The constructor plays 140 frames and stops the spawner, so enemies don't
// get in the way. pull() leaves the pointer down and returns its place for the release, while
// shoot() does a whole shot and waits 20 frames, long enough for the bow to be ready again. The
// destructor gives back held pointers and the screen's size; a test that changes Time::frameLength
// has to restore that itself.
struct ShootingTest : BattleTest {
    IWeaponSystem& bow = game().Shooter->WeaponSystem();
    ShootingTest() {
        play(140);
        game().SpawnController->StopSpawning();
    }
    ~ShootingTest() override {
        input().letGo();
        input().resize(1280, 720);
    }
    static float angle() { return game().PhysicsSystem->Force().y; }

    // Presses in the middle of the screen and moves by these parts of its height, one in each frame.
    vec2 pull(int64_t pointer, std::initializer_list<float> moves) {
        vec2 place = input().screenSize() / 2.f;
        input().press(pointer, place);
        play(2);
        for (float way : moves) {
            // Goes by the height, so that a pull is the same on each screen: 0.05 is 36 pixels of
            // 720 and 54 of 1080.
            place.y += way * float(input().height());
            input().move(pointer, place);
            play(1);
        }
        return place;
    }
    void shoot() {
        press();
        play(8);
        release();
        play(20);
    }
};

// ---- the aim

TEST_F(ShootingTest, MouseAndFingerAimAlikeOnEveryScreen) {
    struct {
        int64_t pointer;
        int width, height;
    } players[] = {{Input::mouse, 1280, 720}, {7, 1280, 720}, {Input::mouse, 2400, 1080}, {7, 2400, 1080}};
    constexpr float expected = -0.3397f;
    for (auto [pointer, width, height] : players) {
        input().resize(width, height);
        vec2 place = pull(pointer, {-0.05f, -0.03f, -0.02f, -0.02f, 0.01f});  // down: the arrow shall fly up
        play(6);
        EXPECT_NEAR(angle(), expected, 0.001f) << width << " " << pointer;
        input().release(pointer, place);
        play(20);
        EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Prepared);
    }
    // With the control inverted, the same way with its signs turned has to give the same angle.
    Profile::SetInvertControl(true);
    pull(Input::mouse, {0.05f, 0.03f, 0.02f, 0.02f, -0.01f});
    play(6);
    EXPECT_NEAR(angle(), expected, 0.001f);
}

// The finger's way counts by its square: by frames, a display of 120 Hz would halve the aim.
TEST_F(ShootingTest, TheSamePullIsTheSameShotOnEveryDisplay) {
    for (int rate : {60, 75, 120, 144, 165, 240}) {
        Time::frameLength = 1.f / float(rate);
        const vec2 from = input().screenSize() / 2.f;
        auto at = [&](float second) { return from - vec2(0, 0.2f * float(input().height()) * smoothStep(0, 1, second / 0.4f)); };
        input().press(Input::mouse, from);
        play(2);
        const double begin = time.unscaledNow;
        while (time.unscaledNow < begin + 0.6) {
            // Rounds down to steps of 1/125 second: 0.013 seconds are 1.625 steps, and the place
            // at 0.008 is reported. At 240 Hz many frames therefore bring no new place, while at
            // 60 Hz each one does, and the aim must come out the same.
            const double reported = std::floor((time.unscaledNow - begin) * 125) / 125;  // as mice do
            input().move(Input::mouse, at(float(reported)));
            play(1);
        }
        EXPECT_NEAR(angle(), -0.528f, 0.01f) << rate;
        input().release(Input::mouse, at(1));
        play(rate / 2);
    }
    // The frame length is shared by the whole program, and without this line the tests that follow
    // would run at 240 Hz.
    Time::frameLength = 1.f / Time::steadyRate;
}

TEST_F(ShootingTest, EachPullBeginsNearlyLevelAndHasItsLimits) {
    for (float way : {-0.1f, 0.1f}) {
        vec2 place = pull(Input::mouse, {way, way, way, way, way});
        play(10);
        float steep = angle();
        EXPECT_NEAR(steep, way < 0 ? PhysicsSystem::MIN_RADIAN : PhysicsSystem::MAX_RADIAN, 0.001f);
        input().release(Input::mouse, place);
        play(20);
        EXPECT_EQ(angle(), steep);
        input().press(Input::mouse, place);
        play(1);
        // A new pull keeps 0.15 of the last angle after its first frame and loses that within the
        // next ten: -0.5 becomes -0.075 and then 0. The angle is judged with the pointer at rest,
        // so the place of the press adds nothing.
        EXPECT_NEAR(angle(), steep * 0.15f, 0.001f);
        play(10);
        EXPECT_NEAR(angle(), 0, 0.001f);
        input().release(Input::mouse, place);
        play(20);
    }
}

TEST_F(ShootingTest, OnlyTheFirstFingerAimsAndShoots) {
    pull(3, {-0.05f, -0.03f});
    play(10);
    float before = angle();
    // Moves against the first finger and lets go. If it counted, the angle would turn back or an
    // arrow would fly, and the bow would no longer be pulled.
    vec2 second = pull(4, {0.05f, 0.05f, 0.05f});
    input().release(4, second);
    play(5);
    EXPECT_EQ(angle(), before);
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Pulled);
    input().release(3, vec2(0));
    play(1);
    EXPECT_EQ(ArrowManager::InUsedArrows().size(), 1u);
}

TEST_F(ShootingTest, AnotherBowStillHitsTheSamePlace) {
    // The last point of the calculated path, where the arrow ends. The test compares these places
    // and not the angles, because with another force the old angle would lead elsewhere.
    auto goal = [] {
        vec3 path[PhysicsSystem::CalculationDensity];
        int count = PhysicsSystem::CalculateArrowPath(path, game().Shooter->ProjectileStartPosition(), LaneRotation(2), game().PhysicsSystem->Force());
        return path[count - 1];
    };
    pull(Input::mouse, {-0.05f, -0.03f});
    play(6);
    vec3 before = goal();
    Weapon stronger{.Force = -30};
    EventQueue::NotifyOnWeaponChanged(&stronger);
    play(2);
    EXPECT_EQ(game().PhysicsSystem->Force().x, -30);
    EXPECT_LT(glm::distance(goal(), before), 0.3f);
}

// ---- the quiver

TEST_F(ShootingTest, AFingerOnAButtonEasesTheBowWhenItIsLifted) {
    const int arrows = bow.SelectedSlot()->CurrentQuantity();
    const vec2 slot{float(input().width()) * 0.95f, float(input().height()) * 0.07f};
    input().press(Input::mouse, slot);
    play(5);
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Pulled);
    // Lifted over the button, the finger eases the bow without a shot. The count below proves it:
    // only the one real shot is missing.
    input().release(Input::mouse, slot);
    play(5);
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Prepared);
    EXPECT_EQ(static_cast<Shooter&>(*game().Shooter).Status(), Shooter::CharacterStatusEnum::Normal);
    shoot();
    EXPECT_EQ(bow.SelectedSlot()->CurrentQuantity(), arrows - 1);
}

TEST_F(ShootingTest, SpecialArrowsAreShotOneByOne) {
    constexpr int piercing = int(ArrowType::ArmorPiercing);
    Weapon weapon = *bow.SelectedWeapon();
    std::vector<std::shared_ptr<EquipmentSlot>> places;
    auto normal = std::make_shared<SpecialArrow>(SpecialArrow{.m_Quantity = 15}), special = std::make_shared<SpecialArrow>(SpecialArrow{piercing, 2});
    // Four places become two slots. The first two share one stock and are joined, so their maxima
    // of 10 add up to 20; the last has no arrows and gets no slot.
    for (auto& stock : {normal, normal, special, std::shared_ptr<SpecialArrow>()}) {
        places.push_back(std::make_shared<EquipmentSlot>(weapon, WeaponSlot{10, {}}, int(places.size()), int(places.size())));
        places.back()->SerializedArrow = stock;
    }
    bow.SetupSlots(places);
    shoot();
    EXPECT_EQ(normal->Quantity(), 15);  // the level doesn't run
    bow.EnableShoot(LevelNotRunning);
    ASSERT_EQ(bow.Slots().size(), 2u);  // neighbours of one kind are one
    IngameWeaponSlot &first = *bow.Slots()[0], &second = *bow.Slots()[1];
    EXPECT_EQ(std::tuple(first.CurrentQuantity(), first.MaxQuantity()), std::tuple(15, 20));

    bow.SelectSlot(1);
    shoot();
    ASSERT_EQ(ArrowManager::InUsedArrows().size(), 1u);
    EXPECT_EQ(ArrowManager::InUsedArrows()[0]->Type(), ArrowType::ArmorPiercing);
    // After one special arrow the choice falls back to slot 0, although another is left. The shot
    // is taken from the slot and from the stock alike.
    EXPECT_EQ(std::tuple(bow.SelectedSlotIndex(), second.CurrentQuantity(), special->Quantity()), std::tuple(0, 1, 1));

    first.SetCurrentQuantity(3);
    EXPECT_FALSE(first.IsInDangerZone());
    shoot();
    EXPECT_TRUE(first.IsInDangerZone());
    EXPECT_FALSE(second.IsInDangerZone());
    EXPECT_TRUE(second.CanShowRewardToRefill());
    // The shot before left 2 in the slot and 14 in the stock. Thirty more make 32 and 44, and the
    // slot's maximum of 20 rises to 32 instead of cutting the reward short.
    first.AddRewardUnchecked(30);
    EXPECT_EQ(std::tuple(first.CurrentQuantity(), first.MaxQuantity(), normal->Quantity()), std::tuple(32, 32, 44));

    Profile::AddPremium(bow.EndGameRefillArrowPrice());
    bow.PurchaseEndGameArrowsRefill();
    EXPECT_TRUE(bow.AllSlotsAreFull());

    bow.SetCanBePurchased(false);  // as in a survival play: a challenge brings the next ones
    first.SetCurrentQuantity(0);
    bow.SelectSlot(1);
    second.SetCurrentQuantity(1);
    shoot();
    EXPECT_TRUE(bow.IsOutOfArrows());
    bow.RefillNormalSlotFromReward(5);
    shoot();
    EXPECT_EQ(first.CurrentQuantity(), 4);

    normal->SetQuantity(0);  // more at hand than at home: the stock doesn't fall below nothing
    shoot();
    EXPECT_EQ(normal->Quantity(), 0);
}

TEST_F(ShootingTest, TheBowNeedsAQuarterOfASecond) {
    press();
    play(4);
    release();
    play(1);
    ASSERT_EQ(ArrowManager::InUsedArrows().size(), 1u);
    // With the frame before, 15 frames have passed since the release, a quarter of a second at 60
    // a second. The bow is still busy then and ready three frames later.
    play(14);
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Released);
    play(3);
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Prepared);
}

// Who shoots fast presses before the bow is ready, or with another finger while the first one lets go.
TEST_F(ShootingTest, APullThatComesTooEarlyCountsAsSoonAsTheBowIsReady) {
    const auto way = {-0.05f, -0.03f};
    vec2 place = pull(1, way);
    play(10);
    const float expected = angle();
    input().release(1, place);
    input().press(2, input().screenSize() / 2.f);
    play(2);
    input().release(2, vec2(0));  // it has gone again
    play(2);
    place = pull(2, way);
    // Only 8 frames have passed since the first shot: 2, 2 and the 4 inside pull(). The finger is
    // down, but the bow isn't ready, and the pull has to wait for it.
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Released);
    play(20);
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Pulled);
    EXPECT_NEAR(angle(), expected, 0.001f);
    input().release(2, place);
    play(5);
    EXPECT_EQ(ArrowManager::InUsedArrows().size(), 2u);
    // Pressed 5 frames after the shot and lifted after 10, still before the bow is ready. Such a
    // pull must be forgotten, or the bow would stay drawn with no finger on it.
    input().press(2, input().screenSize() / 2.f);
    play(5);
    input().release(2, vec2(0));
    play(20);
    EXPECT_EQ(bow.CurrentWeaponState(), WeaponState::Prepared);
}

// Pictures that other threads unpack come late on a busy machine, and take memory then.
static void waitForPictures() {
    // Each job stays in the barrier until as many have come as there are background threads. So
    // they hold the threads all at once, and none can still be busy with a picture. The waiting at
    // the end also keeps the barrier alive until the jobs have left it.
    std::barrier all(backgroundThreads);
    std::vector<std::future<void>> idle;
    for (int i = 0; i < backgroundThreads; ++i) idle.push_back(inBackground([&] { all.arrive_and_wait(); }));
    for (auto& thread : idle) thread.wait();
}

TEST_F(ShootingTest, AShotCostsNoMemory) {
    waitForPictures();
    for (int i = 0; i < 25; ++i) shoot();  // until the first arrows have come back
    long before = allocations;
    for (int i = 0; i < 10; ++i) shoot();
    EXPECT_EQ(allocations, before);
}

TEST_F(ShootingTest, FieldsCostNoMemory) {
    waitForPictures();
    auto lie = [] {
        for (ArrowType arrow : {ArrowType::Electric, ArrowType::Frozen, ArrowType::Fire}) BaseFieldEffect::Spawn(arrow, {-15, 1, 0}, 2);
        play(400);
    };
    // Three rounds come before the count, so that what is made once and then used again is there
    // already. The fourth may ask for nothing new.
    for (int i = 0; i < 3; ++i) lie();
    long before = allocations;
    lie();
    EXPECT_EQ(allocations, before);
}

TEST_F(ShootingTest, CannonAndSentryCostNoMemory) {
    waitForPictures();
    constexpr float place = 0.7f;
    for (int kind : {TrapDatabase::CANNON_TRAP, TrapDatabase::SENTRY}) {
        auto slot = std::make_shared<TrapSceneData>(TrapSceneData{.ID = kind, .Path = middleLane, .DeltaTime = place});
        auto* trap = PoolManagement::ObjectPool::Instantiate<BaseTrap>(*TrapDatabase::Instance().Traps[size_t(kind)].ResourcePath,
                                                                       Interpolation(game().PathController->Path(middleLane), place));
        trap->Reset(slot);
    }
    BaseEnemy& orc = *game().SpawnController->SpawnEnemy(EnemyDatabase::ORC_ELIT, middleLane, 0.45f);
    auto fight = [&](int frames) {
        // Sets the orc back before each frame, so that it stays in front of the traps however long
        // the fight lasts.
        for (; frames; --frames, engine::frame()) orc.SetPosition(0.45f);
    };
    fight(620);
    const long before = allocations;
    const int health = orc.Health();
    fight(640);
    EXPECT_EQ(allocations, before);
    // Without lost health the count would prove little, as nothing might have been shot in that
    // time. The orc also has to live, or part of the fight would have had no target.
    EXPECT_LT(orc.Health(), health);
    EXPECT_TRUE(orc.IsAlive());
}

}  // namespace
}  // namespace Mirk
