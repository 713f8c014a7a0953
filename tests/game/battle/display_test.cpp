// Pieces of the display that show what only some plays have: abilities, the keeper's health, the challenges of a survival play.
#include <set>
#include "app/events/eventqueue.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/states.h"
#include "battle/survival/survivalpatternreward.h"
#include "content/tables/enemydatabase.h"
#include "content/texts/languagemanager.h"
#include "engine/render/render.h"
#include "engine/scene/template.h"
#include "game/battle/battletest.h"
#include "screens/level/benhpgui.h"
#include "screens/level/gamegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/minimapgui.h"
#include "screens/level/remainingarrowgui.h"
#include "screens/level/specialslotitemgui.h"
#include "screens/level/survivalhitgui.h"
#include "screens/level/survivalpatterngui.h"
#include "screens/level/survivalwavegui.h"
#include "screens/level/trapplacementgui.h"

namespace Mirk {
namespace {

// Sends the display the events and calls that a battle would send, plays frames so that its
// movements can finish, and reads colours, texts, places and transparency from the pieces. The
// display is bound once the base class has loaded the scene and has had 200 frames to settle.
// Tests that load a scene again must ask for the new instance, since this reference belongs to the
// first one. Those that change the window put its size back at the end.
struct DisplayTest : BattleTest {
    GameGUI& hud = *GameGUI::Instance();
    DisplayTest() { play(200); }
};

TEST_F(DisplayTest, AnAbilitysRingTellsHowFarItIsCharged) {
    auto& button = *hud.Ingame->TarAbility;
    auto& ability = game().Shooter->AbilitySystem().TowerAbility;
    EventQueue::NotifyOnAbilityStateChanged(&ability, false);
    EXPECT_FALSE(button.object().active());
    // Events name the ability they belong to. One for the field ability must not bring up the
    // tower ability's button.
    EventQueue::NotifyOnAbilityStateChanged(&game().Shooter->AbilitySystem().NonTowerAbility, true);
    EXPECT_FALSE(button.object().active());
    EventQueue::NotifyOnAbilityStateChanged(&ability, true);
    EventQueue::NotifyOnAbilityUseabilityChanged(&ability, true);
    // The ring moves to its new value over some time, so it is read only after 300 frames.
    play(300);
    auto shows = [&](float share, Color color, bool plus, bool grey) {
        EXPECT_NEAR(button.Circle->shape().fillAmount, share, 0.01f);
        EXPECT_EQ(button.Circle->color(), color);
        EXPECT_EQ(button.PlusSign->active(), plus);
        // The picture is grey when it has a material of its own, and in its usual colours without
        // one.
        EXPECT_EQ(bool(button.Picture->material()), grey);
    };
    shows(1, button.ReadyColor, false, false);
    // After the use comes the news that it can't be used, then the timer. At 0.4 the ring is two
    // fifths full, and the plus sign offers the purchase.
    EventQueue::NotifyOnAbilityUsed(&ability);
    EventQueue::NotifyOnAbilityUseabilityChanged(&ability, false);
    EventQueue::NotifyOnAbilityTimerChanged(&ability, 0.4f);
    play(300);
    shows(0.4f, button.ChargingColor, true, true);
    EventQueue::NotifyOnAbilityRefilled(&ability);
    EventQueue::NotifyOnAbilityUseabilityChanged(&ability, true);
    play(300);
    shows(1, button.ReadyColor, false, false);
}

// Its canvas has its final size from the start there, and never tells of it.
TEST_F(DisplayTest, TheChallengesStandBesideTheWaveWhereTheWindowIsAsLargeAsTheirSheet) {
    engine::input().resize(1792, 1008);
    engine::renderer().setScreen(1792, 1008);
    play(2);
    // Loaded again after the change of size, so that the canvas has this size from its first frame
    // and no change of it is ever announced.
    engine::scenes().loadOnly("Level1");
    play(5);
    auto& display = *GameGUI::Instance();
    EXPECT_EQ(static_cast<RectTransform&>(display.SurvivalHit->transform()).anchoredPosition(), display.SurvivalHitPlace);
    engine::input().resize(1280, 720);
    engine::renderer().setScreen(1280, 720);
}

// Most of all in the Graveyard: there the keeper's health stands beside a survival play's waves and challenges.
TEST_F(DisplayTest, AllOfItHasRoomInEveryWindow) {
    // Map and equipment are set before the loop, because each scene loaded in it builds its
    // display from them.
    Profile::SetSelectedSetting(LevelSettingTypeEnum::Graveyard);
    Equipment::Instance().UseEquipment(bowsPerMap - 1);
    for (vec2 window : {vec2(1080, 1920), vec2(960, 1011), vec2(1280, 1024), vec2(1280, 800), vec2(1440, 820), vec2(1280, 720)}) {
        engine::input().resize(int(window.x), int(window.y));
        engine::renderer().setScreen(int(window.x), int(window.y));
        play(2);
        engine::scenes().loadOnly("Level4");
        play(200);
        auto& display = *GameGUI::Instance();
        // A survival play's pieces are brought up by hand, so that they stand together with the
        // health and ability pieces.
        display.SurvivalWave->Show();
        display.ShowHitChallenge(1, 24, 5);
        display.ShowPatternChallenge(1, {});
        play(60);
        auto area = [](const Component& piece) {
            // Two opposite corners are enough to describe the rectangle, the first with the
            // smaller and the second with the larger values.
            auto corners = RectTransform::of(piece.object())->worldCorners();
            return std::pair(vec2(corners[0]), vec2(corners[2]));
        };
        auto apart = [&](const Component& one, const Component& other) {
            const auto [from, to] = area(one);
            const auto [begin, end] = area(other);
            // Two pieces are apart if they are clear of each other along one axis at least. Edges
            // may touch: 0 to 10 and 10 to 20 are apart.
            return to.x <= begin.x || end.x <= from.x || to.y <= begin.y || end.y <= from.y;
        };
        auto* heart = RectTransform::of(*display.BenHP->BenHPNode->object().find("Icon"));  // it stands out of its bar
        const std::vector<const Component*> pieces{heart, display.BenHP->TowerHPNode.get(), display.SurvivalWave.get(), display.SurvivalHit.get(), display.SurvivalPattern.get(),
                                                   display.MiniMap.get(), display.Ingame->TarAbility.get(), display.Ingame->SpecialAbility.get()};
        const auto [least, most] = area(display);
        for (std::string view : {"mirrored", "usual"}) {
            // The places are read without a frame in between, so the mirrored layout has to take
            // hold at once.
            Profile::SetInvertCamera(view == "mirrored");
            for (auto* piece : pieces) {
                const auto [from, to] = area(*piece);
                // Only the width of the display is held against the pieces here, not its height.
                EXPECT_TRUE(from.x >= least.x && to.x <= most.x) << piece->object().name() << " at " << window.x << ", " << view;
                for (auto* other : pieces)
                    EXPECT_TRUE(other == piece || apart(*piece, *other)) << piece->object().name() << " and " << other->object().name() << " at " << window.x << ", " << view;
            }
        }
        // The trap selector brings in one more button, which must stay clear of the map.
        display.OnTrapSelector(true);
        EXPECT_TRUE(apart(TrapPlacementGUI::Instance()->Free->transform(), *display.MiniMap)) << window.x;
    }
    engine::input().resize(1280, 720);
    engine::renderer().setScreen(1280, 720);
}

// The kill camera catches a bar in the middle of its way. After the end nothing lies over the result.
TEST_F(DisplayTest, TheKeepersHealthIsThereFromTheFirstWoundToTheEnd) {
    CanvasGroup& bar = *hud.BenHP->BenHPNode;
    // Full health is no wound, so the bar stays hidden.
    hud.OnBenHPChanged(100, 100);
    play(60);
    EXPECT_EQ(bar.alpha(), 0);
    hud.OnBenHPChanged(60, 100);
    play(10);
    EXPECT_GT(bar.alpha(), 0);
    // Switched off ten frames into its way, the bar must not count as fully shown. Back on, the
    // next wound has to bring it all the way to 1.
    hud.BenHP->object().setActive(false);
    play(10);
    EXPECT_LT(bar.alpha(), 1);
    hud.BenHP->object().setActive(true);
    hud.OnBenHPChanged(50, 100);
    play(40);
    EXPECT_EQ(bar.alpha(), 1);
    EXPECT_EQ(hud.BenHP->BenHP->shape().fillAmount, 0.5f);
    EventQueue::NotifyOnLevelEnded(LevelEndType::Win);
    play(40);
    // A wound that comes after the end of the level must not bring the bar back.
    hud.OnBenHPChanged(40, 100);
    play(40);
    EXPECT_EQ(bar.alpha(), 0);
    EXPECT_EQ(hud.BenHP->TowerHPNode->alpha(), 0);
}

TEST_F(DisplayTest, AWonChallengePaysItsPrizeAndLeaves) {
    auto& card = *hud.SurvivalHit;
    card.Initialize(1, 24, 5);
    card.Refresh(2, 5);
    // The time is rounded up to whole seconds, so 3.2 reads as 4 and the card doesn't show 0 while
    // some time is left.
    card.OnTimeChanged(3.2f);
    play(30);
    EXPECT_EQ(card.Description->text(), "Stop 5 goblin warriors");
    EXPECT_EQ(card.NumberText->text() + " " + card.TimeText->text() + " " + card.QuantityText->text(), "2/5 4 24");
    card.StartCountdown();
    card.DelayedHide();
    // The prize runs down over about 30 frames: 24 has become 12 after 15 of them and is 0 by
    // frame 35. The card goes a while later.
    play(15);
    EXPECT_EQ(card.QuantityText->text(), "12");
    play(20);
    EXPECT_EQ(card.QuantityText->text(), "0");
    EXPECT_TRUE(card.Herp->isVisible());
    play(50);
    EXPECT_FALSE(card.object().active());
    // A kind of -1 keeps the task of the last one, so the description stays while the prize
    // changes to 8.
    card.Initialize(-1, 8, 3);  // of the same kind
    EXPECT_EQ(card.QuantityText->text(), "8");
    EXPECT_EQ(card.Description->text(), "Stop 5 goblin warriors");
    // Just below zero the time has run out, and the sign of the prize is hidden.
    card.OnTimeChanged(-0.01f);
    EXPECT_FALSE(card.Herp->isVisible());
}

TEST_F(DisplayTest, EveryTaskHasRoomOnItsCardInEveryLanguage) {
    // The table may name a language more than once; the set tries each a single time.
    std::set<int> languages;
    for (auto& entry : LanguageManager::Instance().Entries) languages.insert(entry.LanguageID);
    for (int language : languages) {
        LanguageManager::SetLanguage(language);
        for (int kind = 0; kind < EnemyDatabase::kinds; ++kind) {
            // Large numbers for prize and count, so that the card is checked with wide texts. The
            // frame after it lets the text be laid out before it is measured.
            hud.SurvivalHit->Initialize(kind, 100, 50);
            play(1);
            EXPECT_TRUE(hud.SurvivalHit->Description->fits()) << hud.SurvivalHit->Description->text();
        }
    }
    LanguageManager::SetLanguage(LanguageManager::DefaultLanguageID);
}

TEST_F(DisplayTest, APatternShowsTheNextTargetAndWhatWasHit) {
    auto& card = *hud.SurvivalPattern;
    auto colors = [&] { return std::vector{card.Head->color(), card.Chest->color(), card.Leg->color()}; };
    // Target 1 is the chest, which is coloured as the next to hit. A refill with a quantity of 0
    // has no number to show, so its plate is hidden.
    card.Initialize(1, {SurvivalPatternRewardType::HPRefill, 0, {"icons/heart"}});
    EXPECT_FALSE(card.QuantityBgr->active());
    EXPECT_EQ(colors(), (std::vector{card.Default, card.Success, card.Default}));
    // The number here is the place in the pattern, while the one given to ColorizeTarget is the
    // part of the body: 0 the head, 1 the chest, 2 the leg.
    card.MarkSuccess(0);
    card.ColorizeTarget(2, true);
    EXPECT_EQ(card.DotBgrs[0]->color(), card.Success);
    card.MarkFail(1);
    card.ColorizeTarget(0, false);
    EXPECT_EQ(colors(), (std::vector{card.Fail, card.Default, card.Default}));
    EXPECT_EQ(card.Signals[1]->picture(), card.Missed);
    // After a miss the card goes away by itself, within 90 frames.
    play(90);
    EXPECT_FALSE(card.object().active());
    // The card is used again, so the colour of the second dot and the mark of the miss must be
    // gone from it.
    card.Initialize(0, {SurvivalPatternRewardType::NormalArrow, 7, {"icons/arrow"}});
    EXPECT_TRUE(card.QuantityBgr->active());
    EXPECT_EQ(card.DotBgrs[1]->color(), card.DotBgrColor);
    EXPECT_FALSE(card.Signals[1]->object().active());
}

TEST_F(DisplayTest, ASurvivalPlayCountsWavesAndKills) {
    auto& wave = *hud.SurvivalWave;
    // A kill before the display is shown doesn't count, so it begins with 0.
    EventQueue::NotifyOnEnemyKilled(nullptr, {});
    wave.Show();
    EXPECT_EQ(wave.WaveText->text() + ", " + wave.KillText->text(), "Wave 1, 0");
    // Waves are counted from 0 and shown from 1, so 9 reads as "Wave 10".
    wave.OnWaveChanged(9);
    auto plate = [&] { return RectTransform::of(*wave.KillText->object().parent())->size().x; };
    play(1);
    // Measured after a frame, with one digit on the plate. It must be wider once ten kills need
    // two.
    float width = plate();
    for (int i = 0; i < 10; ++i) EventQueue::NotifyOnEnemyKilled(nullptr, {});
    play(1);
    EXPECT_EQ(wave.WaveText->text() + ", " + wave.KillText->text(), "Wave 10, 10");
    EXPECT_GT(plate(), width);
}

TEST_F(DisplayTest, WhatIsLeftOfAnArrowFollowsItsRefills) {
    auto& row = Resources::load<Template>("Battle/RemainingArrow")->make(&hud.object());
    auto& entry = *row.get<RemainingArrowGUI>();
    auto slot = game().Shooter->WeaponSystem().Slots()[0];
    slot->SetCurrentQuantity(5);
    entry.MapArrow(slot);
    play(200);
    EXPECT_EQ(entry.Quantity->text(), "5");
    // Changed on the slot alone: the entry follows the slot it was mapped to and isn't mapped
    // again.
    slot->SetCurrentQuantity(9);
    play(200);
    EXPECT_EQ(entry.Quantity->text(), "9");
    // Without a slot there is nothing to show, and the row switches itself off at once.
    entry.MapArrow(nullptr);
    EXPECT_FALSE(row.active());
}

}  // namespace
}  // namespace Mirk
