// The archers' abilities: how they charge, what they cost, and what each does to those who come.
#include "app/events/eventqueue.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tower/shooter.h"
#include "engine/ui/controls/button.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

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
    void setUp(int64_t cooldown) {
        info.Cooldown = cooldown;
        info.PriceType = CurrencyType::Gem;
        info.Price = 8;
        slot.Initialize(archer(), &help, info, true);
    }
    PurchaseGUI* dialog() { return PurchaseGUIPool::GetLatestActive(); }
    void answer(const char* button) {
        dialog()->object().find(std::string("Panel/Content/Buttons/") + button)->get<Button>()->click();
        play(30);
    }
};

TEST_F(SlotTest, IsChargedAgainAfterItsSecondsOfTheGamesTime) {
    play(60);
    for (auto [ticks, seconds] : {std::pair(40 * ticksPerSecond, 40), {60 * ticksPerSecond, 60}, {3 * ticksPerSecond + ticksPerSecond * 9 / 10, 3}, {int64_t(1), 1}}) {
        setUp(ticks);
        slot.Use();
        EXPECT_TRUE(slot.IsOnCooldown());
        GameControl::SetTimeScale(0);
        play(120);
        EXPECT_EQ(slot.Percentage(), 0);
        GameControl::SetTimeScale(1);
        play(seconds * 60 - 30);
        EXPECT_TRUE(slot.IsOnCooldown()) << seconds;
        play(30 + seconds * 2);  // each second begins with a frame
        EXPECT_FALSE(slot.IsOnCooldown()) << seconds;
        slot.Release();
    }
    EXPECT_EQ(help.uses, 4);
}

TEST_F(SlotTest, BoughtReductionsShortenItToOneSecondAtTheLeast) {
    for (auto* id : {"man_tower_cd_reduction", "global_cd_reduction"}) Profile::PurchasedItems().Add(id);
    setUp(40 * ticksPerSecond);  // 15 and 10 percent less
    slot.Use();
    play(30 * 60 - 30);
    EXPECT_TRUE(slot.IsOnCooldown());
    play(90);
    EXPECT_FALSE(slot.IsOnCooldown());
}

TEST_F(SlotTest, ARechargeCanBeBoughtAndUsedAtOnce) {
    play(60);
    setUp(40 * ticksPerSecond);
    Profile::AddPremium(20 - Profile::Premium());
    slot.Use();
    slot.Use();
    ASSERT_TRUE(dialog());
    EXPECT_EQ(time.scale, 0);
    game().Shooter->WeaponSystem().SelectedSlot()->SetCurrentQuantity(0);
    game().Shooter->WeaponSystem().SelectSlot(0);  // the last arrow has gone: no second offer behind this one
    answer("Buy");
    EXPECT_FALSE(dialog());
    EXPECT_EQ(time.scale, 1);
    EXPECT_EQ(slot.Percentage(), 1);
    EXPECT_EQ(help.uses, 1);

    slot.Use();
    slot.Use();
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

    slot.CanBePurchased = false;
    slot.Use();
    EXPECT_FALSE(dialog());
}

}  // namespace
}  // namespace Mirk
