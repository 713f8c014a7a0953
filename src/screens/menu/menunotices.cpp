/*
 * Lets the menu's own notices come one by one, as a single routine. ShowAll() tries the bundle
 * poster first, then walks a table of functions, each of which may open something or do nothing.
 * Before each step it waits until IsQuiet() holds, so a notice that has opened holds back the next
 * until it is gone.
 */
#include "screens/menu/menunotices.h"
#include "economy/services/ratingprompt.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dialogs/compensationgui.h"
#include "screens/dialogs/nativedialoggui.h"
#include "screens/dialogs/updategui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/moregamesgui.h"
#include "screens/shop/bundlepromotiongui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/common.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

bool compensate() {
    const Compensation* due = Compensation::Due();
    if (due) CompensationGUI::Instance()->Draw(*due);
    return due;
}
bool askForRating() {
    constexpr size_t tenDays = 10;             // who has come so far knows what he would rate
    auto& days = WexaDataController::Data().Map(LevelSettingTypeEnum::Man).GetLevelsForDifficulty(LevelDifficulty::Normal);
    // Ten entries are not enough, the eleventh is; until then TryToFire() is not even called.
    return days.size() > tenDays && RatingPrompt::TryToFire();
}
// Initialized() is asked first, so Instance() is reached only for a panel that is already there.
template <class Panel> bool isOpen() { return Panel::Initialized() && Panel::Instance()->IsActive(); }

}  // namespace

bool MenuNotices::IsOpen() { return isOpen<MoreGamesGUI>() || isOpen<NativeDialogGUI>() || isOpen<CompensationGUI>(); }
bool MenuNotices::IsQuiet() {
    // Without a current menu the answer is no, so ShowAll() goes on waiting.
    auto menu = MainMenuControl::Current;
    return menu && !menu->IsBlurred() && !Common::UITransitionCount() && !PurchaseGUIPool::GetLatestActive() && !BundlePromotionGUI::IsVisible() && !IsOpen();
}
Routine MenuNotices::ShowAll() {
    if (!TutorialManager::HasActiveTutorial()) BundlePromotionGUI::TryShow();  // it comes with the yard
    UpdateGUI::Ask();
    static constexpr bool (*others[])() = {UpdateGUI::TryShow, compensate, askForRating, UpdateGUI::TryShow};  // a server may take its time
    for (size_t i = 0; i < std::size(others); ++i) {
        co_await seconds(0.5);
        co_await until([] { return IsQuiet(); });
        // Asked after the wait, since a lesson may have begun meanwhile. It ends the whole
        // routine: the remaining notices are dropped, not put off.
        if (TutorialManager::HasActiveTutorial()) co_return;
        others[i]();
    }
}

}  // namespace Mirk
