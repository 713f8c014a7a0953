/*
 * Runs the end of a level as one chain of coroutines: begin stores the history and starts
 * sequence, which waits, blurs, prepares and opens, then plays the panels, the closing page and
 * OnFinish in turn. Derived screens steer it through ending, firstPanel and the other virtual
 * methods, which are asked anew at each point of use. Lessons are chosen by one rule, the first
 * due one in the Ending's list, and both the buttons and OnFinish follow it.
 */
#include "screens/results/resultscreen.h"
#include "battle/gamecontrol.h"
#include "battle/icameracontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/traps/trapcontroller.h"
#include "economy/rewards/dailymissionmanager.h"
#include "economy/services/wexaads.h"
#include "economy/shop/equipment.h"
#include "economy/smith/smith.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/menustatgui.h"
#include "screens/results/arrowrewardgui.h"
#include "screens/results/enemiesdefeatedgui.h"
#include "screens/results/levelupgui.h"
#include "screens/results/trapgroupgui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/effects/guifirework.h"
#include "ui/effects/uiblur.h"

namespace Mirk {

void ResultScreen::begin(std::shared_ptr<CompletedLevelHistory> play, int postTutorial) {
    postTutorial_ = postTutorial;
    play_ = std::move(play);
    // The pay is built from play_, so that has to be set first; both must stand before sequence
    // runs, for panels read them through Play and Pay.
    pay_.emplace(play_);
    object().setActive(true);
    startRoutine(sequence());
}

Routine ResultScreen::sequence() {
    // Screens that don't wait for the kill camera never ask for it, as the left side is tested
    // first.
    while (ending().WaitsForKillCam && GameControl::Instance->KillCamController->IsActive()) {
        co_await nextFrame();
    }
    co_await realSeconds(ending().Look);
    UIBlur::Instance()->StartBlur();
    co_await realSeconds(0.6);
    preparePanels();  // while the picture stands still: the first time this takes some frames
    co_await realSeconds(0.4);
    open();
    co_await panels();
    co_await end();
    co_await until([this] { return !IsCovered(); });  // who couldn't pay for arrows is in the shop: a lesson would hold him there
    OnFinish();
}

void ResultScreen::preparePanels() {
    // The first panel may be null; pass skips it.
    panels_ = {firstPanel(), EnemiesDefeatedGUI::Setup(*this)};
    LevelUpGUI::Init();
    ArrowRewardGUI::Init();
    GUIFireWork::Init();
}
void ResultScreen::open() {
    MenuStatGUI::Instance()->Show(false);
    auto next = RemainingArrows.begin();
    // Weapons hidden in the shop take up no display. With 5 displays and 3 visible slots, the last
    // 2 are mapped to null; slots beyond the last display are left out.
    for (auto& slot : weapons().Slots())
        if (slot->Weapon().IsVisibleInShop && next != RemainingArrows.end()) (*next++)->MapArrow(slot);
    for (; next != RemainingArrows.end(); ++next) (*next)->MapArrow(nullptr);
    ending().Tune.PlayOverLay(0.3f);
    show(nullptr, Common::ID_NONE);
}

// The first element is the frame: the panels come as soon as it hangs.
Routine ResultScreen::panels() {
    float unit = Herps.front()->Duration;
    // If the frame takes 1 second, the fireworks go off at 0.66 and 0.99.
    co_await seconds(unit * 0.66f);
    if (ending().Fireworks) GUIFireWork::PopRandom(2);
    co_await seconds(unit * 0.33f);
    if (ending().Fireworks) GUIFireWork::PopRandom(1);

    for (size_t i = 0; i < panels_.size(); ++i) {
        co_await pass(panels_[i]);
    }
    // Asked after the panels, because the reward panel makes its payment while it passes.
    if (GameControl::Instance->DidLevelUpWithLastWin) {  // by this pay, perhaps
        Ref<LevelUpGUI> levelUp = LevelUpGUI::Instance();
        co_await levelUp->ShowEnumerator();
    }
    // Null if no trap was lost, and then pass returns at once.
    Ref<EndMovingPanel> traps = TrapGroupGUI::Setup(GameControl::Instance->TrapController->CalculateLostTraps());
    co_await pass(traps);
}
Routine ResultScreen::pass(Ref<EndMovingPanel> panel) {
    if (!panel) co_return;
    // The panel has to hang under Pages before it moves. Waiting for its transition keeps the next
    // one back until this one is through.
    panel->Reparent(*Pages);
    co_await panel->Transition();
}

Routine ResultScreen::end() {
    if (GameControl::Instance->DidLevelUpWithLastWin) {
        Ref<ArrowRewardGUI> arrows = ArrowRewardGUI::Instance();
        arrows->Reparent(*Pages);
        arrows->SetGUI(pay_->ForNewLevel());
        co_await arrows->Show();
    }
    Smith::Settle();
    // Refilled before the test below, so that arrows are offered just for what is still missing
    // afterwards.
    weapons().RefillSlots();
    // This must come before PrepareButtons: the victory screen's OffersArrows looks at the next
    // level button, which PrepareButtons may switch off.
    bool refill = OffersArrows() && !weapons().AllSlotsAreFull();
    if (refill) RefillHerp->show();
    else Words->setActive(true);
    // No message while the smith's lesson is due, since that lesson leads to him anyway.
    SmithMessage->setActive(GameControl::Instance->HasNewContent && !isSmithLessonDue());
    MenuGreenIcon->setActive(DailyMissionManager::HasClaimableDailMission());
    PrepareButtons(dueLesson() >= 0);
    RoutineHandle shown = BottomHerp->showCoroutine();
    co_await shown;
}

// A lesson begins at the button that leads to it, and goes on in the menu.
void ResultScreen::OnFinish() {
    using Lesson = TutorialManager;
    // A due lesson takes the place of both the stat bar and the interstitial. The new arrow's
    // index is stored before Begin, so the lesson finds it from its first step.
    if (const int due = dueLesson(); due >= 0) {
        if (due == Lesson::Tutorial_NewArrow_ID) Lesson::NewArrow = GameControl::Instance->NewArrowIndex;
        Lesson::Begin(due, 0, true);
        return Lesson::PauseAdvance();
    }
    MenuStatGUI::Instance()->Show(true);
    WexaAds::ShowInterstitial();
}
int ResultScreen::dueLesson() const {
    // The list is kept in a local, as ending returns a fresh one and the iterators must not
    // outlive it.
    const auto lessons = ending().Lessons;
    const auto due = std::ranges::find_if(lessons, [this](int lesson) { return isDue(lesson); });
    return due == lessons.end() ? -1 : *due;
}
bool ResultScreen::isDue(int lesson) const {
    using Lesson = TutorialManager;
    // An id without a case here is never due, even if an Ending lists it.
    switch (lesson) {
    case Lesson::Tutorial_Smith_ID: return isSmithLessonDue();
    case Lesson::Tutorial_Trap_ID: return Lesson::NeedToShowTrapTutorial();
    case Lesson::Tutorial_HardMode_ID: return Lesson::NeedToShowHardModeTutorial();
    case Lesson::Tutorial_Bow_ID: return GameControl::Instance->PlaySpecialArrowTutorial;
    case Lesson::Tutorial_NewArrow_ID: return GameControl::Instance->NewArrowIndex >= 0;
    default: return false;
    }
}
bool ResultScreen::isSmithLessonDue() const {
    // A screen begun without a postTutorial has 0 here.
    return postTutorial_ == TutorialManager::Tutorial_Smith_ID && !TutorialManager::IsTutorialCompleted(postTutorial_);
}

// ---- buttons

void ResultScreen::OnMenuButton() { CommonButtonActions::OnMenuButton(); }
void ResultScreen::OnSmithButton() { CommonButtonActions::OnSmithButton(); }
void ResultScreen::OnRestartButton() { CommonButtonActions::OnRestartButton(); }

// The three button actions are registered here; the screens that override them don't register them
// again.
void ResultScreen::describe(Types& types) {
    auto d = types.add<ResultScreen, FadeablePanel>("ResultScreen");
    FIELD(d, Pages);
    FIELD(d, Words);
    FIELD(d, RefillHerp);
    FIELD(d, RemainingArrows);
    FIELD(d, BottomHerp);
    FIELD(d, SmithMessage);
    FIELD(d, MenuGreenIcon);
    ACTION(d, OnMenuButton);
    ACTION(d, OnSmithButton);
    ACTION(d, OnRestartButton);
}

}  // namespace Mirk
