// The keeper's spades, and the wolf who fetches them.
#include "app/events/listens.h"
#include "battle/abilities/graveyardnontowerability.h"
#include "battle/abilities/wolf.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/lanes.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tower/ben.h"
#include "battle/tower/chosenbow.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Counts what arrows strike while a test runs. The conditional picks the counter itself, so a
// collision of a type other than Enemy adds to ground.
struct Blows : Object, Listens<IArrowCollisionListener> {
    int enemies = 0, ground = 0;
    Blows() { Join(); }
    ~Blows() override { Leave(); }
    void OnArrowCollision(Arrow*, ArrowCollisionType type) override { ++(type == ArrowCollisionType::Enemy ? enemies : ground); }
};

struct Spades : BattleTest {
    Spades() : BattleTest("Level4") {
        Profile::SetSelectedSetting(LevelSettingTypeEnum::Graveyard);
        play(140);
        // Without this the level's own enemies could step into a spade's way and spoil the counts
        // in blows.
        game().SpawnController->StopSpawning();
        game().Shooter->WeaponSystem().SetupSlots(Equipment::Instance().Slots());
    }
    IngameWeaponSlot& slot() { return *game().Shooter->WeaponSystem().Slots()[0]; }
    // The cast is unchecked and holds only because the type asked for is Spade. Tests keep the
    // reference after the wolf has taken the spade, to see that its object went inactive.
    Spade& throwFrom(vec3 place, vec3 force = {-14, 0, 0}) { return static_cast<Spade&>(*Arrow::Spawn(place, ArrowType::Spade, force, middleLane)); }
    // These references are bound after the base is built but before the constructor's body, so
    // BattleTest("Level4") alone must already have put the wolf and the shooter in place.
    Wolf& wolf = *Wolf::Instance;
    IIngameAbility& call = *game().Shooter->NonTowerAbilityObject();
    Blows blows;
};

TEST_F(Spades, GoThroughThreeEnemiesAndTheWolfBringsThemBack) {
    ASSERT_EQ(slot().InternalType(), ArrowType::Spade);
    EXPECT_FALSE(call.CanActivate());  // none lies on the ground
    for (float progress : {0.6f, 0.64f, 0.68f}) game().SpawnController->SpawnEnemy(0, middleLane, progress);
    play(2);
    // Emptied so that the refill shows: the slot stays at 0 while the wolf carries the spade and
    // jumps to its maximum when he hands it over. One spade fetched fills the whole slot.
    slot().SetCurrentQuantity(0);
    Spade& spade = throwFrom({-6, 1.9f, 0}, {-40, 0, 0});
    ASSERT_TRUE(playUntil([&] { return call.CanActivate(); }));
    EXPECT_EQ(blows.enemies, 3);       // each of them once
    EXPECT_EQ(blows.ground, 1);
    play(400);
    EXPECT_TRUE(spade.Body->activeInScene());  // it lies and waits

    call.Activate();
    EXPECT_FALSE(call.CanActivate());  // he runs already
    // SpadeObject is the spade in the wolf's keeping. It appears as the thrown one vanishes, and
    // its own vanishing marks the delivery.
    ASSERT_TRUE(playUntil([&] { return wolf.SpadeObject->activeInScene(); }));
    EXPECT_FALSE(spade.object().activeInScene());
    EXPECT_EQ(slot().CurrentQuantity(), 0);
    ASSERT_TRUE(playUntil([&] { return !wolf.SpadeObject->activeInScene(); }));
    EXPECT_EQ(slot().CurrentQuantity(), slot().MaxQuantity());
}

TEST_F(Spades, LeaveTheHandsThatHoldThem) {
    auto& keeper = dynamic_cast<Ben&>(*game().Shooter);
    IWeaponSystem& weapons = keeper.WeaponSystem();
    weapons.EnableShoot(LevelNotRunning);
    weapons.SelectSlot(0);
    press();
    play(10);
    release();
    play(5);
    EXPECT_NE(weapons.SelectedSlotIndex(), 0);  // his bow comes next
    EXPECT_TRUE(keeper.Anim->playing(keeper.SecondaryShootAnimName));
}

TEST_F(Spades, LookTheSameInHisHandsAndInFlight) {
    auto& keeper = dynamic_cast<Ben&>(*game().Shooter);
    Profile::AddXP(2'000'000);
    Profile::AddGold(100'000);
    ASSERT_TRUE(Equipment::Instance().TryPurchaseEquipment(4));
    ShowChosenBow(keeper.Anim->object(), LevelSettingTypeEnum::Graveyard);
    SceneObject& onBack = *keeper.Anim->object().find("Hips/Waist/Chest/OnBack");
    // The bow bought has index 4, so of the children Spade1 to Spade5 only Spade5 may be active,
    // on his back, on the string and on a spade thrown after the purchase.
    for (SceneObject* spade : {&onBack, keeper.SpadeOnString.get(), throwFrom({-6, 2, 0}).Body.get()})
        for (int i = 1; i <= 5; ++i) EXPECT_EQ(spade->find("Spade" + std::to_string(i))->active(), i == 5) << spade->name() << i;
}

TEST_F(Spades, AreFetchedTheNearestFirstAlsoThoseThatLandMeanwhile) {
    Spade &far = throwFrom({-14, 1, 0}), &near = throwFrom({-8, 1, 0});
    ASSERT_TRUE(playUntil([&] { return blows.ground == 2; }));
    // Both spades must lie on the ground before he starts. The third is thrown only afterwards,
    // and he must take it up on the same run: near goes first, far is still there then, and by the
    // time late is gone far is gone too.
    wolf.StartPickup();
    Spade& late = throwFrom({-18, 1, 0});
    ASSERT_TRUE(playUntil([&] { return !near.object().activeInScene(); }));
    EXPECT_TRUE(far.object().activeInScene());
    ASSERT_TRUE(playUntil([&] { return !late.object().activeInScene(); }));
    EXPECT_FALSE(far.object().activeInScene());
    EXPECT_FALSE(wolf.CanCollect());
}

TEST_F(Spades, ThatMeetNothingGoBackToTheirPool) {
    Spade& spade = throwFrom({-4, -3, 0});  // below the ground
    // With nothing to hit, only the spade's own end can switch it off, so the wait gets a limit of
    // 900. It must not be left among those the wolf could collect either.
    EXPECT_TRUE(playUntil([&] { return !spade.object().activeInScene(); }, 900));
    EXPECT_FALSE(wolf.CanCollect());
}

TEST_F(Spades, TheWolfRunsRoundTheTower) {
    for (int lane : {0, 4}) Arrow::Spawn(LaneRotation(lane) * vec3(-3, 1, 0), ArrowType::Spade, {-10, 0, 0}, lane);
    ASSERT_TRUE(playUntil([&] { return blows.ground == 2; }));
    wolf.StartPickup();
    float nearest = 100;
    slot().SetCurrentQuantity(0);
    // The condition also does the measuring: each time it is asked it keeps the smallest distance
    // from the origin, until the delivery into the emptied slot ends the run. The 0.01 below
    // leaves room for rounding.
    ASSERT_TRUE(playUntil([&] {
        nearest = std::min(nearest, glm::length(wolf.transform().position()));
        return slot().CurrentQuantity() > 0;
    }));
    EXPECT_GT(nearest, WolfMover::TowerRadius - 0.01f);
}

}  // namespace
}  // namespace Mirk
