// The archers' abilities: how they charge, what they cost, and what each does to those who come.
#include "app/events/eventqueue.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/abilities/ballista.h"
#include "battle/abilities/dwarfnontowerability.h"
#include "battle/abilities/dwarftowerability.h"
#include "battle/iingameability.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/lanes.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/states.h"
#include "battle/tower/shooter.h"
#include "battle/tower/tower.h"
#include "enemies/skeletons/skeletonbase.h"
#include "engine/ui/controls/button.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Tries out ability slots in a running battle, first with a fake ability that only counts its
// uses, then with the real ones of four levels. A slot passes a use on to its ability and then
// charges in game time; a use during that charge brings up an offer to buy the recharge instead.
// The later tests put enemies on a lane at a chosen progress, use the tower or the field slot, and
// play frames until the effect shows. Most checks depend on how many frames have passed, so the
// order of spawning, using and playing matters.
struct Help : Object, IIngameAbility {
    void Initialize(Shooter&) override {}
    bool CanActivate() const override { return useful; }
    void Activate() override { ++uses; }
    bool useful = true;
    int uses = 0;
};

struct SlotTest : BattleTest {
    Help help;
    AbilityInfo info;
    IngameAbilitySlot slot;

    Shooter& archer() { return static_cast<Shooter&>(*game().Shooter); }
    // Takes the cooldown in ticks, not seconds. The price of 8 gems is what the balances in the
    // purchase test are reckoned from.
    void setUp(int64_t cooldown) {
        info.Cooldown = cooldown;
        info.PriceType = CurrencyType::Gem;
        info.Price = 8;
        slot.Initialize(archer(), &help, info, true);
    }
    PurchaseGUI* dialog() { return PurchaseGUIPool::GetLatestActive(); }
    // Call it only while a dialog is open, because the result is used at once. The 30 frames give
    // the dialog time to act on the click and to go.
    void answer(const char* button) {
        dialog()->object().find(std::string("Panel/Content/Buttons/") + button)->get<Button>()->click();
        play(30);
    }
};

TEST_F(SlotTest, IsChargedAgainAfterItsSecondsOfTheGamesTime) {
    play(60);
    // Parts of a second are dropped, but at least one second is left: 3.9 seconds of ticks charge
    // in 3, and a single tick charges in 1.
    for (auto [ticks, seconds] : {std::pair(40 * ticksPerSecond, 40), {60 * ticksPerSecond, 60}, {3 * ticksPerSecond + ticksPerSecond * 9 / 10, 3}, {int64_t(1), 1}}) {
        setUp(ticks);
        slot.Use();
        EXPECT_TRUE(slot.IsOnCooldown());
        // With the time scale at 0, 120 frames pass and the charge stays at 0, so the slot follows
        // the game's time and not the frames.
        GameControl::SetTimeScale(0);
        play(120);
        EXPECT_EQ(slot.Percentage(), 0);
        GameControl::SetTimeScale(1);
        // Looks half a second before the end: for 40 seconds that is frame 2370, when the slot
        // must still be charging.
        play(seconds * 60 - 30);
        EXPECT_TRUE(slot.IsOnCooldown()) << seconds;
        play(30 + seconds * 2);  // each second begins with a frame
        EXPECT_FALSE(slot.IsOnCooldown()) << seconds;
        // The same slot is initialized again in the next round, so it is let go first.
        slot.Release();
    }
    EXPECT_EQ(help.uses, 4);
}

TEST_F(SlotTest, BoughtReductionsShortenItToOneSecondAtTheLeast) {
    for (auto* id : {"man_tower_cd_reduction", "global_cd_reduction"}) Profile::PurchasedItems().Add(id);
    setUp(40 * ticksPerSecond);  // 15 and 10 percent less
    slot.Use();
    // Of 40 seconds about 30 are left after both reductions, so the slot still charges at frame
    // 1770 and is ready by frame 1860.
    play(30 * 60 - 30);
    EXPECT_TRUE(slot.IsOnCooldown());
    play(90);
    EXPECT_FALSE(slot.IsOnCooldown());
}

TEST_F(SlotTest, ARechargeCanBeBoughtAndUsedAtOnce) {
    play(60);
    setUp(40 * ticksPerSecond);
    // Brings the balance to exactly 20, whatever the profile held before. Two recharges at 8 then
    // leave 4, too little for a third.
    Profile::AddPremium(20 - Profile::Premium());
    slot.Use();
    slot.Use();
    ASSERT_TRUE(dialog());
    EXPECT_EQ(time.scale, 0);
    game().Shooter->WeaponSystem().SelectedSlot()->SetCurrentQuantity(0);
    game().Shooter->WeaponSystem().SelectSlot(0);  // the last arrow has gone: no second offer behind this one
    // "Buy" only recharges the slot, so the count of uses stays at 1 and the game's time runs on
    // at its usual pace.
    answer("Buy");
    EXPECT_FALSE(dialog());
    EXPECT_EQ(time.scale, 1);
    EXPECT_EQ(slot.Percentage(), 1);
    EXPECT_EQ(help.uses, 1);

    slot.Use();
    slot.Use();
    // "Use" buys and activates in one step. The uses so far are the first one, the one after the
    // purchase and this one, which makes 3, and the slot charges once more.
    answer("Use");
    EXPECT_EQ(help.uses, 3);
    EXPECT_TRUE(slot.IsOnCooldown());
    EXPECT_EQ(Profile::Premium(), 4);

    slot.Use();
    answer("Buy");  // too dear: the offer stays
    ASSERT_TRUE(dialog());
    answer("Cancel");
    EXPECT_EQ(Profile::Premium(), 4);
    EXPECT_EQ(time.scale, 1);

    // Without the right to buy, a use during the charge does nothing at all, not even open the
    // dialog.
    slot.CanBePurchased = false;
    slot.Use();
    EXPECT_FALSE(dialog());
}

// ---- what each does, in its own level

struct AbilityTest : BattleTest {
    // The derived fixtures pass another scene, whose archer brings other abilities into the same
    // two slots.
    explicit AbilityTest(const char* scene = "Level1") : BattleTest(scene) {
        play(140);
        game().SpawnController->StopSpawning();  // before somebody comes: the view would turn to him, and time go slowly meanwhile
        play(100);
    }
    Tower& tower() { return game().Shooter->Tower(); }
    IngameAbilitySlot& onTower() { return game().Shooter->AbilitySystem().TowerAbility; }
    IngameAbilitySlot& onField() { return game().Shooter->AbilitySystem().NonTowerAbility; }
    // Progress runs from 0 at the start of the lane towards 1 at the tower, so 0.99 puts an enemy
    // just before the wall and 0.5 halfway.
    static BaseEnemy& come(int kind, float progress, int lane = middleLane) { return *game().SpawnController->SpawnEnemy(kind, lane, progress); }
    enum { Scout = 0, Orc = 8, SkeletonScout = 12, SkeletonBomber = 16 };
};
struct PeaksAbilityTest : AbilityTest { PeaksAbilityTest() : AbilityTest("Level2") {} };
struct WoodAbilityTest : AbilityTest { WoodAbilityTest() : AbilityTest("Level3") {} };
struct GraveyardAbilityTest : AbilityTest { GraveyardAbilityTest() : AbilityTest("Level4") {} };

TEST_F(AbilityTest, TarWaitsForWhoClimbsAndTakesAllWithIt) {
    // A use with nobody on the tower is refused and starts no cooldown, so the player loses
    // nothing by it.
    onTower().Use();
    EXPECT_FALSE(onTower().IsOnCooldown());  // nobody is there
    BaseEnemy& one = come(Scout, 0.99f);
    BaseEnemy& two = come(Scout, 0.98f);
    ASSERT_TRUE(playUntil([&] { return tower().EnemiesOnTower().size() == 2; }));
    onTower().Use();
    EXPECT_TRUE(onTower().IsOnCooldown());
    // Five frames after the use both still hang there: the tar takes some time to reach them.
    play(5);
    EXPECT_EQ(tower().EnemiesOnTower().size(), 2u);
    ASSERT_TRUE(playUntil([&] { return tower().EnemiesOnTower().empty(); }));
    EXPECT_FALSE(one.IsAlive() || two.IsAlive());
    // The tar is still at work, so whoever arrives now dies too and must not stay behind in the
    // tower's list.
    BaseEnemy& late = come(Scout, 0.99f);
    EXPECT_TRUE(playUntil([&] { return !late.IsAlive(); }, 100));
    EXPECT_TRUE(tower().EnemiesOnTower().empty());

    auto& ability = *game().Shooter->TowerAbilityObject();
    // Asks the ability itself, as the slot may still be charging. Once it has gone off, a single
    // climber is enough to make it ready again.
    ASSERT_TRUE(playUntil([&] { return !ability.IsOn(); }));
    come(Scout, 0.99f);
    ASSERT_TRUE(playUntil([&] { return tower().EnemiesOnTower().size() == 1; }));
    EXPECT_TRUE(ability.CanActivate());
}

TEST_F(AbilityTest, EachEnemyGetsABoltAndNoneIsLeftInTheAir) {
    BaseEnemy& first = come(Scout, 0.5f);
    BaseEnemy& gone = come(Scout, 0.3f, 1);
    BaseEnemy& last = come(Scout, 0.4f, 3);
    onField().Use();
    // The target is marked at the moment of use, before the bolt lands. With all three marked
    // there is nobody left to aim at, so the ability can't be activated again.
    EXPECT_TRUE(first.MarkedAsDead);
    EXPECT_FALSE(game().Shooter->NonTowerAbilityObject()->CanActivate());
    // This target vanishes while its bolt is on the way. That bolt must still end by itself, or it
    // would be found active at the end of the test.
    gone.OnFinished(BaseEnemy::FinishStateEnum::Disappeared);
    gone.Despawn();
    EXPECT_TRUE(playUntil([&] { return !first.IsAlive() && !last.IsAlive(); }, 200));
    play(600);
    std::vector<Ballista*> bolts;
    engine::world().findAllActive(bolts);
    EXPECT_TRUE(bolts.empty());
}

TEST_F(AbilityTest, NoHelperIsReadyAgainBehindAResult) {  // a harp would tell of it
    come(Scout, 0.5f);
    onField().Use();
    game().EndCurrentGame(LevelEndType::Win);
    // The recharge must stand still once the game has ended: 3900 frames, 65 seconds at 60 a
    // second, don't make the slot ready.
    play(65 * 60);
    EXPECT_TRUE(onField().IsOnCooldown());
}

TEST_F(AbilityTest, ABoltIsWholeAgainAfterItLayInABodyThatShrankAway) {
    // The second round may get the bolt of the first one back, so its scale has to be 1 again when
    // it flies. The refill spares the wait for the cooldown, and the 600 frames at the end clear
    // the field, so that exactly one bolt is found each time.
    for (int use = 0; use < 2; ++use) {
        come(Scout, 0.5f);
        onField().Refill();
        onField().Use();
        std::vector<Ballista*> bolts;
        engine::world().findAllActive(bolts);
        ASSERT_EQ(bolts.size(), 1u);
        EXPECT_EQ(bolts[0]->transform().scale(), vec3(1));
        play(600);
    }
}

TEST_F(PeaksAbilityTest, TheHammerStrikesAllButAnOrc) {
    come(Scout, 0.99f);
    ASSERT_TRUE(playUntil([&] { return tower().EnemiesOnTower().size() == 1; }));
    onTower().Use();
    EXPECT_TRUE(playUntil([&] { return tower().EnemiesOnTower().empty(); }, 60));
    // The hammer is still at work when this scout arrives, so he dies without a second use.
    BaseEnemy& late = come(Scout, 0.998f);
    EXPECT_TRUE(playUntil([&] { return !late.IsAlive(); }, 40));
    come(Orc, 0.998f);
    EXPECT_TRUE(playUntil([&] { return !game().IsPlaying(); }, 300));  // he doesn't run on the spot
}

TEST_F(PeaksAbilityTest, TheHammersSparksGoOutBeforeIt) {
    come(Scout, 0.99f);
    ASSERT_TRUE(playUntil([&] { return tower().EnemiesOnTower().size() == 1; }));
    onTower().Use();
    std::vector<DwarfTowerAbility*> hammers;
    engine::world().findAllActive(hammers);
    ASSERT_EQ(hammers.size(), 1u);
    auto sparkle = [&] { return hammers[0]->HammerElectric->isPlaying(); };
    EXPECT_TRUE(playUntil(sparkle, 30));
    EXPECT_TRUE(playUntil([&] { return !sparkle(); }, 80));
    EXPECT_TRUE(hammers[0]->HammerRenderer->object().active());  // it fades without them
}

TEST_F(PeaksAbilityTest, TheEyeStrikesWhoeverLives) {
    BaseEnemy& scout = come(Scout, 0.5f);
    BaseEnemy& orc = come(Orc, 0.4f, 1);
    // Taken before the strike, so that the check shows a wound: the eye kills a scout, but an orc
    // outlives it with less health.
    const int health = orc.Health();
    onField().Use();
    play(90);
    EXPECT_FALSE(scout.IsAlive());
    EXPECT_TRUE(orc.IsAlive());
    EXPECT_LT(orc.Health(), health);
}

// Who buys a recharge may use it while the first look still goes round.
TEST_F(PeaksAbilityTest, TheEyeMayBeCalledAgainWhileItStillStrikes) {
    auto enter = [&](int count) {
        // Sets the orcs one behind the other, at 0.40, 0.39, 0.38 and 0.37 for a count of four.
        for (int i = 0; i < count; ++i) come(Orc, 0.4f - 0.01f * float(i));
    };
    enter(4);
    onField().Use();
    play(16);  // it has looked at the first of them
    enter(4);
    onField().Refill();
    onField().Use();
    std::vector<DwarfNonTowerAbility*> eyes;
    engine::world().findAllActive(eyes);
    // An orc with the full health of his kind has not been struck yet. The wait below ends when
    // none of the eight is whole, those who came after the first use included.
    auto isWhole = [](auto& orc) { return orc->Health() == orc->Properties().HP; };
    EXPECT_TRUE(playUntil([&] {
        EXPECT_TRUE(eyes.at(0)->EyeRenderer->object().active());
        return std::ranges::none_of(game().SpawnController->CurrentEnemies(), isWhole);
    }, 90));
    // The cutoff of the material grows while the eye closes. A new use in the middle of that must
    // go on from the present value or below it, or the eye would jump.
    auto closed = [&] { return eyes[0]->EyeRenderer->material().number("_Cutoff"); };
    ASSERT_TRUE(playUntil([&] { return closed() > 0.2f; }, 60));
    const float before = closed();
    onField().Refill();
    onField().Use();
    EXPECT_LE(closed(), before);  // it doesn't blink
    EXPECT_TRUE(playUntil([&] { return !eyes[0]->EyeRenderer->object().active(); }, 90));
}

TEST_F(WoodAbilityTest, SlowMotionLastsItsSecondsOfThePlayersOwnTime) {
    come(Scout, 0);
    onField().Use();
    EXPECT_EQ(time.scale, 0.5f);
    EXPECT_EQ(game().SpeedUpFactor, 2);
    play(180);
    // A pause does not use up the slow motion, and the time scale afterwards returns to 0.5, not
    // to 1.
    game().PauseTime();
    play(400);
    game().RestoreTime();
    EXPECT_EQ(time.scale, 0.5f);
    onField().Refill();
    onField().Use();  // again: from now on, and only once
    // Slow at frame 280 and over by frame 310, counted from the second use. Had the first use's
    // time run on, about 120 frames would have been left and it would have ended long before.
    play(280);
    EXPECT_EQ(time.scale, 0.5f);
    play(30);
    EXPECT_EQ(time.scale, 1);
    EXPECT_EQ(game().SpeedUpFactor, 1);

    onField().Refill();
    onField().Use();
    // Switching the archer off in the middle of the slow motion must give the time back at once,
    // without another frame.
    static_cast<Shooter&>(*game().Shooter).object().setActive(false);
    EXPECT_EQ(time.scale, 1);
}

TEST_F(GraveyardAbilityTest, HolyWaterFreesTheDoorUnlessABombComesLate) {
    BaseEnemy& knocks = come(SkeletonScout, 0.99f);
    ASSERT_TRUE(playUntil([&] { return tower().EnemiesOnTower().size() == 1; }));
    onTower().Use();
    auto& late = dynamic_cast<SkeletonBase&>(come(SkeletonScout, 0.999f));
    // Counted from the use, the water strikes between frames 60 and 80: until then one skeleton
    // lives on the tower and the other beats at the door.
    play(60);
    EXPECT_TRUE(knocks.IsAlive());
    EXPECT_TRUE(late.AnimationController->AttackDoorArmEntry.IsPlaying());
    play(20);
    EXPECT_FALSE(knocks.IsAlive() || late.IsAlive());
    EXPECT_TRUE(tower().EnemiesOnTower().empty());
    // This bomber comes at frame 80 and still dies in the water. The next comes at frame 120, when
    // it no longer works, and brings the tower down to 0.
    BaseEnemy& inTime = come(SkeletonBomber, 0.999f);
    play(20);
    EXPECT_FALSE(inTime.IsAlive());
    play(20);
    come(SkeletonBomber, 0.999f);
    EXPECT_TRUE(playUntil([&] { return tower().HP() == 0; }, 60));
}

}  // namespace
}  // namespace Mirk
