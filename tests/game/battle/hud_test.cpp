// What is shown over a battle.
#include "app/events/eventqueue.h"
#include "app/flow/app.h"
#include "battle/igamesequencecontrol.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/states.h"
#include "battle/tower/shooter.h"
#include "content/tables/levelrewards.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/focusmark.h"
#include "game/battle/battletest.h"
#include "screens/level/gamegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/ingamerewardchestgui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/minimapgui.h"
#include "screens/level/pausegui.h"
#include "screens/menu/menustatgui.h"
#include "screens/results/gameovergui.h"
#include "ui/effects/hpbargui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

// The display is bound before the constructor's body runs, so the base must already have built it.
// tap needs an element that exists, as the result of the search isn't checked.
struct HudTest : BattleTest {
    GameGUI& hud = dynamic_cast<GameGUI&>(BattleHud::Current());
    HudTest() { play(140); }
    static void tap(std::string_view element) {
        tapOn(*world().find(element));
    }
};

// It writes down each change in order. It leaves in its destructor so that no event reaches an
// object that is gone.
struct PauseEar : Object, Listens<IGamePauseStateChangedListener> {
    std::vector<bool> heard;
    PauseEar() { Join(); }
    ~PauseEar() override { Leave(); }
    void OnGamePauseStateChanged(bool isPaused) override { heard.push_back(isPaused); }
};

TEST_F(HudTest, APauseLastsUntilThePlayerGoesOnOrHasLeft) {
    PauseEar ear;
    const std::string buttons = "PauseGUI/Pause/Background/Buttons/";
    play(60);  // the display has come
    // The panel is left in two ways: by its own button, and, for the empty name, by a second tap
    // on the pause button.
    for (const char* goOn : {"CloseButton", ""}) {
        tap("GamePauseGUI/Debug/Pause");
        EXPECT_EQ(time.scale, 0);
        play(20);
        EXPECT_TRUE(PauseGUI::Instance()->IsActive());
        tap(*goOn ? buttons + goOn : "GamePauseGUI/Debug/Pause");
        EXPECT_EQ(time.scale, 1);
        play(20);
        EXPECT_FALSE(PauseGUI::Instance()->IsActive());
    }
    tap("GamePauseGUI/Debug/Pause");
    // The question is asked twice. After "Cancel" the pause must still hold, so that the menu
    // button can be tapped again for "Yes".
    for (const char* answer : {"Cancel", "Yes"}) {
        play(20);
        EXPECT_EQ(time.scale, 0);
        tap(buttons + "MenuButton");
        play(20);
        tap(std::string("PurchaseGUI/Panel/Content/Buttons/") + answer);
    }
    EXPECT_FALSE(game().IsPlaying());
    EXPECT_EQ(App::NextSceneIndex, SCENE_MAIN_MENU);
    // The scene is taken down first, so that whatever it still announces is heard too. The three
    // pairs are the two pauses that were closed and the one that ended by leaving.
    scenes().clear();
    EXPECT_EQ(ear.heard, (std::vector<bool>{true, false, true, false, true, false}));
}

TEST_F(HudTest, NoPauseHoldsAResult) {
    play(60);
    tap("GamePauseGUI/Debug/Pause");           // in the very frame of the last hit
    // No frame lies between the tap and the end, so the panel is caught while it is still on its
    // way in.
    game().EndCurrentGame(LevelEndType::Win);
    EXPECT_EQ(time.scale, 1);
    play(20);
    EXPECT_FALSE(PauseGUI::Instance()->IsActive());
}

// Lightning strikes the last enemy also while the offer has stopped time.
TEST_F(HudTest, NoOfferHoldsAResult) {
    play(60);
    IWeaponSystem& bow = game().Shooter->WeaponSystem();
    bow.SelectedSlot()->SetCurrentQuantity(0);
    // Choosing the slot that is already chosen brings up the offer, as it has just been emptied;
    // no shot is needed.
    bow.SelectSlot(bow.SelectedSlotIndex());
    ASSERT_TRUE(PurchaseGUIPool::GetLatestActive());
    game().EndCurrentGame(LevelEndType::Win);
    play(20);
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
    EXPECT_EQ(time.scale, 1);
}

TEST_F(HudTest, APauseOffersOnlyWaysThatLeadSomewhere) {
    auto& panel = *PauseGUI::Instance();
    // The panel decides about its buttons when it is shown, so each case shows it anew and hides
    // it at once. The gaps go with the number of buttons: 40 when smith and restart are both
    // there, 30 when one is missing.
    auto shows = [&](bool smith, bool restart, float spacing) {
        panel.show(nullptr, Common::ID_NONE);
        EXPECT_EQ(panel.Smith->active(), smith);
        EXPECT_EQ(panel.Restart->active(), restart);
        EXPECT_EQ(panel.Horizontal->spacing(), spacing);
        panel.forcehide();
    };
    shows(false, true, 30);  // the first day was begun, and not yet won
    Profile::LevelCompleted(LevelRewards(), 1, *Profile::StartNewLevel());
    shows(true, true, 40);
    Profile::IsSurvivalMode = true;
    shows(true, false, 30);
    // The mode is kept outside the panel and would otherwise reach into later tests.
    Profile::IsSurvivalMode = false;
}

// The level goes on after every answer, also when the gems don't suffice.
TEST_F(HudTest, AnEmptyQuiverCanBeFilledForGems) {
    play(60);
    IWeaponSystem& bow = game().Shooter->WeaponSystem();
    IngameWeaponSlot& slot = *bow.SelectedSlot();
    // AddPremium takes a difference, so this brings any balance to exactly 100: from 40 it adds
    // 60.
    Profile::AddPremium(100 - Profile::Premium());
    // With one arrow left, the shot that follows empties the slot, and the offer comes from
    // shooting and not from a choice of slot.
    slot.SetCurrentQuantity(1);
    press();
    play(10);
    release();
    play(30);
    ASSERT_TRUE(PurchaseGUIPool::GetLatestActive());
    EXPECT_TRUE(MenuStatGUI::Instance()->RightVisible());  // what the player has
    EXPECT_EQ(time.scale, 0);
    // The price has to be read while the slot is empty, since the purchase fills it.
    int price = slot.PriceForIngameRefillToMaxQuantity();
    press();  // a finger that rests on the screen while another one answers: it neither clicks nor draws the bow
    play(2);
    // The button is looked up at each call, because the second purchase is made in another offer.
    // It is pressed by a finger of its own while the first one may still be down.
    auto buy = [] {
        engine::vec2 button = middleOf(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Buy"));
        engine::input().press(1, button);
        play(2);
        engine::input().release(1, button);
        play(30);
    };
    buy();
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
    EXPECT_FALSE(MenuStatGUI::Instance()->RightVisible());
    EXPECT_EQ(slot.CurrentQuantity(), slot.MaxQuantity());
    EXPECT_EQ(Profile::Premium(), 100 - price);
    EXPECT_EQ(time.scale, 1);
    EXPECT_NE(bow.CurrentWeaponState(), WeaponState::Pulled);
    // Lifting the resting finger must not shoot either, so the quiver has to be as full as before.
    release();
    play(30);
    EXPECT_EQ(slot.CurrentQuantity(), slot.MaxQuantity());

    // Now nothing is left to pay with. The purchase must fail without filling the slot, and the
    // offer stays open until it is cancelled.
    Profile::AddPremium(-Profile::Premium());
    slot.SetCurrentQuantity(0);
    bow.SelectSlot(bow.SelectedSlotIndex());
    play(30);
    buy();
    EXPECT_EQ(slot.CurrentQuantity(), 0);
    EXPECT_EQ(time.scale, 0);  // he is still asked
    tapOn(*PurchaseGUIPool::GetLatestActive()->object().find("Panel/Content/Buttons/Cancel"));
    play(30);
    EXPECT_EQ(time.scale, 1);
}

TEST_F(HudTest, ABarRunsAfterItsValue) {
    Ref<HPBarGUI> bar = HPBarGUI::Spawn(hud.transform(), 50);
    // The bar's right anchor is the share of health that it shows: 20 of 50 gives 0.4. After 10
    // frames it is still above 0.45, as it glides to its value.
    auto shown = [&] { return bar->BarImage->rectTransform().anchorMax().x; };
    EXPECT_EQ(shown(), 1);
    bar->SetCurrentHP(20);
    play(10);
    EXPECT_GT(shown(), 0.45f);
    play(300);
    EXPECT_NEAR(shown(), 0.4f, 0.01f);
    // Values outside the range are held at its ends: -10 of 50 shows an empty bar, 70 of 50 a full
    // one.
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
    // Despawn clears the reference that it is given, so a second one is kept to watch the bar
    // fade.
    Ref<HPBarGUI> left = leaves;
    play(10);
    HPBarGUI::Despawn(leaves);
    EXPECT_FALSE(leaves);
    play(2);
    EXPECT_TRUE(left->object().active());  // it fades
    EventQueue::NotifyOnKillCamChanged(nullptr, KillCamState::OnArrow);
    // This bar is given back when the kill camera is already on, the other one just before it, in
    // the middle of its fade.
    HPBarGUI::Despawn(late);
    play(5);
    EXPECT_FALSE(stays->object().activeInScene());
    EventQueue::NotifyOnKillCamChanged(nullptr, KillCamState::None);
    play(1);
    EXPECT_TRUE(stays->object().activeInScene());
    EXPECT_EQ(stays->Group->alpha(), 1);
    EXPECT_EQ(left->Use(), 0);
    EXPECT_NE(HPBarGUI::Spawn(over, 10), stays.get());
    // Three bars were made at first. The fourth request has to take one of the two that were given
    // back, so the canvas still has three children.
    EXPECT_EQ(HPBarGUI::HPCanvas->children().size(), 3u);  // used again
}

// Also when the last arrow's film goes on after the end.
TEST_F(HudTest, NoBarLiesOverTheResult) {
    Ref<HPBarGUI> bar = HPBarGUI::Spawn(hud.transform(), 10);
    play(40);
    EventQueue::NotifyOnKillCamChanged(nullptr, KillCamState::OnArrow);
    game().EndCurrentGame(LevelEndType::Win);
    // The end of the kill camera normally brings the bars back. After the level's end it must not.
    EventQueue::NotifyOnKillCamChanged(nullptr, KillCamState::None);
    play(40);
    EXPECT_FALSE(bar->object().activeInScene());
}

TEST_F(HudTest, TheKeysMarkGoesWithTheArrowsThatTheyHaveChosen) {
    play(60);
    input().pressKey(Key::Right);
    play(2);
    // The mark is searched among the active ones each time, so it has to fade by its alpha and
    // stay active even when nobody sees it.
    auto shown = [] { return world().findActive<FocusMark>()->get<Graphic>()->canvasRenderer().alpha(); };
    EXPECT_EQ(shown(), 1);
    game().EndCurrentGame(LevelEndType::Defeat);
    play(40);
    EXPECT_EQ(shown(), 0);
}

TEST_F(HudTest, TheArchersFallIsSeenBeforeTheResult) {
    auto& archer = dynamic_cast<Shooter&>(*game().Shooter);
    game().SpawnController->StopSpawning();
    // Three enemies close to the tower, and no others, bring about the defeat quickly.
    for (int lane : {1, 2, 3}) game().SpawnController->SpawnEnemy(0, lane, 0.9f);
    ASSERT_TRUE(playUntil([&] { return !game().IsPlaying(); }));
    // The game is already over, but the archer hasn't fallen yet. By the time the result is shown
    // he must be dead and his clip finished.
    EXPECT_EQ(archer.Status(), Shooter::CharacterStatusEnum::Normal);
    ASSERT_TRUE(playUntil([&] { return GameOverGUI::Instance()->IsActive(); }));
    EXPECT_EQ(archer.Status(), Shooter::CharacterStatusEnum::Dead);
    EXPECT_FALSE(archer.Anim->playing());
}

TEST_F(HudTest, SlotsStandInARowFromTheCornerOnTheTowersFarSide) {
    auto slots = std::vector(game().Shooter->WeaponSystem().Slots());
    auto& row = hud.Ingame->Slots;
    vec2 corner = hud.Ingame->SlotStartPosition, step = hud.Ingame->SlotDiff;
    for (bool mirrored : {false, true}) {
        // The side is set before Setup, and the position is read right after it. Mirroring negates
        // x and moves the anchor from the right edge (1) to the left (0).
        Profile::SetInvertCamera(mirrored);
        for (int i = 0; i < 3; ++i) {
            // The first slot lies two steps from the corner and the third right in it. All three
            // show the same weapon, since only their places matter here.
            row[size_t(i)]->Setup(i, slots[0], corner + step * float(2 - i));
            auto& rect = *RectTransform::of(row[size_t(i)]->object());
            EXPECT_EQ(rect.anchoredPosition(), (corner + step * float(2 - i)) * vec2(mirrored ? -1 : 1, 1));
            EXPECT_EQ(rect.anchorMin().x, mirrored ? 0 : 1);
        }
    }
    Profile::SetInvertCamera(false);
}

// Unlike HudTest it plays no frames in advance, so a test begins before the level does.
struct BeforeTheLevelTest : BattleTest {};

// The small map is needed by then; what would be in the traps' way comes back later.
TEST_F(BeforeTheLevelTest, TheBattleLiesInTheDarkWhileTrapsArePlaced) {
    GameGUI& hud = *GameGUI::Instance();
    SceneObject& weapons = *hud.Ingame->object().find("Weapons");
    play(30);
    GameManager::Pause();
    EXPECT_EQ(hud.Group->alpha(), 0);
    hud.OnTrapSelector(true);
    EXPECT_FALSE(weapons.active());
    play(5);
    // The display is forced back while the darkening is under way. That must make it visible at
    // once without stopping the fade, which reaches a third 30 frames after it began.
    hud.ForceShow();
    EXPECT_EQ(hud.Group->alpha(), 1);
    play(25);
    EXPECT_NEAR(hud.BackFade->color().a, 1 / 3.f, 0.001f);
    hud.OnTrapSelector(false);
    play(30);
    EXPECT_TRUE(weapons.active());
    EXPECT_FALSE(hud.BackFade->object().active());
    GameGUI::Hide();
    EXPECT_TRUE(hud.IsActive()) << "it leaves with the level's end alone";
}

TEST_F(HudTest, AnEnemysSignComesAlongItsLane) {
    int sign = hud.ShowEnemy(2, white);
    hud.MoveEnemy(sign, 0.25f);
    auto* node = hud.MiniMap->Paths[2]->getInChildren<EnemyNode>();
    ASSERT_TRUE(node);
    EXPECT_EQ(node->transform().localPosition().z, 0) << "beside the canvas nobody sees it";
    // A quarter of the way is 90 units along the lane's own x axis, with no shift to the side.
    EXPECT_EQ(RectTransform::of(node->object())->anchoredPosition(), vec2(90, 0));
}

TEST_F(HudTest, AChestFliesToItsPlaceOnWhicheverSideThatIs) {
    auto& chest = *hud.Ingame->Chest;
    EventQueue::NotifyOnRewardChanged(nullptr, {10, 0, 0});
    play(5);
    // The chest's place is the zero of its local position, so the length is what it still has to
    // fly.
    EXPECT_GT(glm::length(vec2(chest.Body->localPosition())), 300);
    // The side changes in mid-flight. The chest must still end at its own zero, which now lies
    // near the left edge of the screen.
    Profile::SetInvertCamera(true);
    play(70);
    EXPECT_EQ(vec2(chest.Body->localPosition()), vec2(0));
    EXPECT_LT(middleOf(chest.Body->object()).x, 100);
    Profile::SetInvertCamera(false);
}
TEST_F(HudTest, AChestArrivesAlsoWhenItsDisplayGoesAwayMeanwhile) {
    auto& chest = *hud.Ingame->Chest;
    EventQueue::NotifyOnRewardChanged(nullptr, {10, 0, 0});
    play(5);
    // Turning the parent off and on again can break off a running movement. The chest must
    // nevertheless reach its place and nearly its full size, and not stay hanging halfway.
    chest.object().parent()->setActive(false);
    chest.object().parent()->setActive(true);
    play(70);
    EXPECT_EQ(vec2(chest.Body->localPosition()), vec2(0));
    EXPECT_GT(chest.Body->localScale().x, 0.9f);
}

}  // namespace
}  // namespace Mirk
