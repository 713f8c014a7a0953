/*
 * Keeps a two-sided bar of counters on an overlay canvas and decides when each side is in sight.
 * Screens call Show() and Hide(); a counter that begins to run calls onChanged(), which brings its
 * side in by itself, and onTweenFinished() later starts the timer that takes it away. Both ways
 * share sides_, where visible is what is wanted and shownByEvent tells whether a counter wanted
 * it. The canvas is taken in bring() and given back in OnCallback() once nothing shows or moves.
 */
#include "screens/menu/menustatgui.h"
#include <algorithm>
#include "battle/gamecontrol.h"
#include "engine/ui/controls/button.h"
#include "screens/dialogs/experiencegui.h"
#include "screens/dialogs/statgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menunotices.h"
#include "screens/shop/bundlepromotiongui.h"
#include "screens/shop/shopgui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

void MenuStatGUI::OnSingletonInitComplete() {
    object().setParent(&OverlayCanvas::Get(Layer).object(), false);
    // The index is the value of StatSide, 0 for Left and 1 for Right; Show(), Hide() and the timer
    // convert between the two.
    sides_[0].herp = Left;
    sides_[1].herp = Right;
    for (int side : {0, 1}) {
        std::vector<MenuStatSection*> found;
        sides_[size_t(side)].herp->object().getAllInChildren(found, true);
        for (MenuStatSection* section : found) {
            // The first function holds the numbers still while either side slides, so the counting
            // is not lost on a bar that is still coming in.
            section->Initialize([this] { return !IsTransitioning(); }, [this, side] { onChanged(side); }, [this] { onTweenFinished(); });
            sections_.emplace_back(section);
        }
        sides_[size_t(side)].herp->forceHide();
    }
    Join();
}

void MenuStatGUI::Show(bool interactable) {
    if (TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_FirstDay_ID)) Show(StatSide::Both, interactable);
}
void MenuStatGUI::Show(StatSide which, bool interactable) {
    // A timer left from a counter must not take away what a screen now asks for; clearing
    // shownByEvent below serves the same end.
    OnAnimationFinishedDelayedToken.Cancel();
    for (int i : {0, 1}) {
        if (which != StatSide::Both && int(which) != i) continue;
        Side& side = sides_[size_t(i)];
        side.visible = true;
        side.shownByEvent = false;
        std::vector<Selectable*> buttons;
        side.herp->object().getAllInChildren(buttons, true);
        for (Selectable* button : buttons)
            button->setInteractable(interactable && (button != Gems.get() || ShopGUI::HasGoods(PurchaseCategoryType::Gem)));
        // While a way back is in the corner, the left side is only marked as visible; MakeRoom()
        // brings it in later.
        if (i == 1 || LeftVisible()) bring(i);
    }
}
void MenuStatGUI::bring(int side) {
    canvas_ = CanvasUse(OverlayCanvas::Get(Layer));
    sides_[size_t(side)].herp->show();
}
void MenuStatGUI::Hide(StatSide which) {
    OnAnimationFinishedDelayedToken.Cancel();
    for (int i : {0, 1}) {
        if (which != StatSide::Both && int(which) != i) continue;
        sides_[size_t(i)].visible = false;
        sides_[size_t(i)].herp->hide(this, MID_ON_HIDE_FINISHED);
    }
}
// Leaves visible untouched, so the wish to see the left side outlasts the way back and is met when
// that goes.
void MenuStatGUI::MakeRoom() {
    if (LeftVisible()) bring(0);
    else Left->hide(this, MID_ON_HIDE_FINISHED);
}

// ---- counters that change while nobody looks

static bool isInLevel() { return bool(GameControl::Instance); }  // whose own display has their place; its results bring them in
void MenuStatGUI::onChanged(bool right) {
    // Cancelled even if the side is already in sight, so a new change puts off the leaving of a
    // side that an earlier one brought in.
    OnAnimationFinishedDelayedToken.Cancel();
    if (sides_[right].visible || isInLevel()) return;
    Show(right ? StatSide::Right : StatSide::Left, false);
    // Must follow Show(), which clears the mark.
    sides_[right].shownByEvent = true;
}
void MenuStatGUI::onTweenFinished() {
    OnAnimationFinishedDelayedToken.Cancel();
    // Counters of both sides are asked, so the second of waiting begins only when the last of them
    // has arrived.
    if (std::ranges::all_of(sections_, [](auto& section) { return section->IsTweenFinished(); }))
        OnAnimationFinishedDelayedToken = CallbackManager::DelayedCallback(this, MID_ON_ANIMATION_FINISHED_DELAYED, 1, RealTime, Persistent);
}

void MenuStatGUI::OnCallback(int methodID, float) {
    switch (methodID) {
    case MID_ON_HIDE_FINISHED:
        // Comes once for each side that has gone; the canvas must stay while the other is wanted
        // or still moves.
        if (!LeftVisible() && !RightVisible() && !IsTransitioning()) canvas_.Release();
        break;
    case MID_ON_ANIMATION_FINISHED_DELAYED:
        for (int i : {0, 1})
            if (std::exchange(sides_[size_t(i)].shownByEvent, false)) Hide(StatSide(i));
        break;
    case MID_ON_PANEL_HIDE: return Show(true);  // the rest comes back with the yard
    }
}

// ---- its buttons

void MenuStatGUI::openPanel(bool (*show)(Ref<ICallbackReceiver>, int)) {
    if (IsTransitioning() || PurchaseGUIPool::GetLatestActive() || MenuNotices::IsOpen()) return;  // it would open below them
    Hide();
    if (MainMenuControl::Current) {  // else it is a result, which stays below
        BundlePromotionGUI::Hide();  // it would lie over the panel
        MenuGUI::Instance()->HideAll();
    }
    // When the panel closes, MID_ON_PANEL_HIDE comes back to OnCallback(), which shows both sides
    // again.
    show(this, MID_ON_PANEL_HIDE);
}
void MenuStatGUI::ShowExperience() { openPanel(ExperienceGUI::Show); }
void MenuStatGUI::ShowStatistic() { openPanel(StatGUI::Show); }

void MenuStatGUI::ShowGold() { ShopGUI::ShowGold(); }
void MenuStatGUI::ShowGems() { ShopGUI::ShowGem(); }

void MenuStatGUI::describe(Types& types) {
    MenuStatSection::describe(types);
    auto d = types.add<MenuStatGUI, MirkSingletonBehaviour, ISingleton>("MenuStatGUI");
    FIELD(d, Left);
    FIELD(d, Right);
    FIELD(d, Gems);
    FIELD(d, GoldPicture);
    FIELD(d, GemPicture);
    ACTION(d, ShowExperience);
    ACTION(d, ShowStatistic);
    ACTION(d, ShowGold);
    ACTION(d, ShowGems);
}

}  // namespace Mirk
