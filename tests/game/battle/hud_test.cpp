// What is shown over a battle.
#include "app/events/eventqueue.h"
#include "app/flow/app.h"
#include "ui/effects/hpbargui.h"
#include "ui/panels/purchasegui.h"
#include "screens/level/gamegui.h"
#include "screens/results/gameovergui.h"
#include "battle/igamesequencecontrol.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/states.h"
#include "battle/tower/shooter.h"
#include "engine/ui/controls/button.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

struct HudTest : BattleTest {
    GameGUI& hud = dynamic_cast<GameGUI&>(BattleHud::Current());
    HudTest() { play(140); }
    void tap(std::string_view element) {
        tapOn(*hud.object().find(element));
    }
};

TEST_F(HudTest, APauseStopsTheGameUntilThePlayerGoesOn) {
    play(60);  // the display has come
    tap("Canvas/Display/Pause");
    play(20);
    EXPECT_TRUE(GameManager::IsPaused());
    EXPECT_EQ(time.scale, 0);
    tap("Canvas/Paused/Panel/Content/GoldButton");
    EXPECT_FALSE(GameManager::IsPaused());
    EXPECT_FALSE(hud.PausePanel->active());
}

// The level goes on after every answer, also when the gems don't suffice.
TEST_F(HudTest, AnEmptyQuiverCanBeFilledForGems) {
    play(60);
    IWeaponSystem& bow = game().Shooter->WeaponSystem();
    IngameWeaponSlot& slot = *bow.SelectedSlot();
    Profile::AddPremium(100 - Profile::Premium());
    slot.SetCurrentQuantity(1);
    press();
    play(10);
    release();
    play(30);
    ASSERT_TRUE(PurchaseGUIPool::GetLatestActive());
    EXPECT_EQ(time.scale, 0);
    int price = slot.PriceForIngameRefillToMaxQuantity();
    press();  // a finger that rests on the screen while another one answers: it neither clicks nor draws the bow
    play(2);
    auto buy = [] {
        engine::vec2 button = middleOf(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Buy"));
        engine::input().press(1, button);
        play(2);
        engine::input().release(1, button);
        play(30);
    };
    buy();
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
    EXPECT_EQ(slot.CurrentQuantity(), slot.MaxQuantity());
    EXPECT_EQ(Profile::Premium(), 100 - price);
    EXPECT_EQ(time.scale, 1);
    EXPECT_NE(bow.CurrentWeaponState(), WeaponState::Pulled);
    release();
    play(30);
    EXPECT_EQ(slot.CurrentQuantity(), slot.MaxQuantity());

    Profile::AddPremium(-Profile::Premium());
    slot.SetCurrentQuantity(0);
    bow.SelectSlot(bow.SelectedSlotIndex());
    play(30);
    buy();
    EXPECT_EQ(slot.CurrentQuantity(), 0);
    EXPECT_EQ(time.scale, 1);
}

TEST_F(HudTest, ABarRunsAfterItsValue) {
    Ref<HPBarGUI> bar = HPBarGUI::Spawn(hud.transform(), 50);
    auto shown = [&] { return bar->BarImage->rectTransform().anchorMax().x; };
    EXPECT_EQ(shown(), 1);
    bar->SetCurrentHP(20);
    play(10);
    EXPECT_GT(shown(), 0.45f);
    play(300);
    EXPECT_NEAR(shown(), 0.4f, 0.01f);
    for (float hp : {-10.f, 70.f}) {
        bar->SetCurrentHP(hp);
        play(300);
        EXPECT_EQ(shown(), hp < 0 ? 0 : 1);
    }
}

// The kill camera hides all bars, also in the middle of a fade.
TEST_F(HudTest, BarsAreWholeOrGoneAfterTheKillCamera) {
    Transform& over = hud.transform();
    Ref<HPBarGUI> stays = HPBarGUI::Spawn(over, 10), leaves = HPBarGUI::Spawn(over, 10), late = HPBarGUI::Spawn(over, 10);
    Ref<HPBarGUI> left = leaves;
    play(10);
    HPBarGUI::Despawn(leaves);
    EXPECT_FALSE(leaves);
    play(2);
    EXPECT_TRUE(left->object().active());  // it fades
    EventQueue::NotifyOnKillCamChanged(nullptr, KillCamState::OnArrow);
    HPBarGUI::Despawn(late);
    play(5);
    EXPECT_FALSE(stays->object().activeInScene());
    EventQueue::NotifyOnKillCamChanged(nullptr, KillCamState::None);
    play(1);
    EXPECT_TRUE(stays->object().activeInScene());
    EXPECT_EQ(stays->Group->alpha(), 1);
    EXPECT_EQ(left->Use(), 0);
    EXPECT_NE(HPBarGUI::Spawn(over, 10), stays.get());
    EXPECT_EQ(HPBarGUI::HPCanvas->children().size(), 3u);  // used again
}

TEST_F(HudTest, TheArchersFallIsSeenBeforeTheResult) {
    auto& archer = dynamic_cast<Shooter&>(*game().Shooter);
    game().SpawnController->StopSpawning();
    for (int lane : {1, 2, 3}) game().SpawnController->SpawnEnemy(0, lane, 0.9f);
    ASSERT_TRUE(playUntil([&] { return !game().IsPlaying(); }));
    EXPECT_EQ(archer.Status(), Shooter::CharacterStatusEnum::Normal);
    ASSERT_TRUE(playUntil([&] { return GameOverGUI::Instance()->IsActive(); }));
    EXPECT_EQ(archer.Status(), Shooter::CharacterStatusEnum::Dead);
    EXPECT_FALSE(archer.Anim->playing());
}

}  // namespace
}  // namespace Mirk
