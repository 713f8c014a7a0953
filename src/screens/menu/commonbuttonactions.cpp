/*
 * Carries out the button actions that several screens share, working on the selection and the
 * survival flag in Profile. The ways into a battle pass through IsArmed, and those that leave a
 * survival play pass through HandleSurvivalMode. The offer to play on is a pooled dialog, kept in
 * one variable so that it can be closed from anywhere.
 */
#include "screens/menu/commonbuttonactions.h"
#include "app/flow/app.h"
#include "battle/gamecontrol.h"
#include "content/pictures/images.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/payments/store.h"
#include "economy/services/pushmanager.h"
#include "economy/services/wexaads.h"
#include "economy/smith/smith.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/common.h"
#include "ui/panels/notificationgui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

namespace {
PooledRef<PurchaseGUI> offer;
void openMenu(bool atSmith) {
    if (LoadingHandler::IsLoading()) return;
    MainMenuControl::FirstScreenSmith = atSmith;
    App::LoadLevel(SCENE_MAIN_MENU);
    CommonButtonActions::HandleSurvivalMode();
}
}  // namespace

void CommonButtonActions::OnMenuButton() { openMenu(false); }
void CommonButtonActions::OnSmithButton() { openMenu(true); }
bool CommonButtonActions::IsArmed() {
    // Comes before the count, so that whatever the smith gives here is already included in it.
    Smith::ArmWhoHasNothing();
    if (Profile::Arrows().at(0)->Quantity() > 0) return true;
    NotificationGUI::DisplayText(LanguageManagerGenerated::get_no_normal_arrow(), Negative);
    return false;
}
void CommonButtonActions::OnRestartButton() {
    // IsArmed is asked last, as it may put up a notice; a press during loading must not cause one.
    if (LoadingHandler::IsLoading() || !IsArmed()) return;
    GameControl::Instance->Restart();
    HandleSurvivalMode();
}
void CommonButtonActions::HandleSurvivalMode() {
    // Outside survival this does nothing, so callers needn't check the mode first.
    if (!Profile::IsSurvivalMode) return;
    Profile::SetNewSurvivalEndTime();
    Profile::IsSurvivalMode = false;
    Profile::SetSelectedDifficulty(LevelDifficulty::Normal);
}

void CommonButtonActions::AdvanceLevel() {
    int next = Profile::SelectedLevel() + 1;
    // Levels count from 0: on a map of 10 days, 8 leads to 9, while 9 would give 10 and is left
    // alone.
    if (next < LevelsPerMap(Profile::SelectedDifficulty())) Profile::SetSelectedLevel(next);
}
void CommonButtonActions::OnNextLevelButton() {
    if (LoadingHandler::IsLoading() || Profile::IsSurvivalMode || !IsArmed()) return;
    // The next day is selected first and then tested; if it is locked, the old selection is put
    // back, so a refused press leaves no trace.
    int before = Profile::SelectedLevel();
    AdvanceLevel();
    if (Profile::IsLevelOpen(Profile::SelectedLevel())) App::LoadLevel(Profile::SceneIndex());
    else Profile::SetSelectedLevel(before);
}
void CommonButtonActions::OnStartGameButton() {
    // Survival needs no open day, only an arrow and no loading under way.
    if (LoadingHandler::IsLoading() || !(Profile::IsSurvivalMode || Profile::IsLevelOpen(Profile::SelectedLevel())) || !IsArmed()) return;
    using Lesson = TutorialManager;
    const bool knowsSmith = Lesson::IsTutorialCompleted(Lesson::Tutorial_Battle_ID) && Lesson::IsTutorialCompleted(Lesson::Tutorial_Smith_ID);
    if (knowsSmith && Smith::Arrows::Quantity() > 0) PushManager::Initialize();
    App::LoadLevel(Profile::SceneIndex());
    // Only the end time is set anew here; unlike in HandleSurvivalMode the flag stays, since the
    // survival play is just beginning.
    if (Profile::IsSurvivalMode) Profile::SetNewSurvivalEndTime();
}

void CommonButtonActions::CloseOffer() {
    if (offer) offer->Hide();
}
void CommonButtonActions::OnReplayButton(std::function<void()> onSuccess, std::string_view watchKey, std::string_view payKey) {
    CloseOffer();
    offer = PurchaseGUIPool::Get(OverlayLayer::Dialog);
    offer->SetCancelText(LanguageManagerGenerated::get_no());
    offer->CancelAction = CloseOffer;
    // A video that is ready takes precedence, and the price in gems is then never set on the
    // dialog. Otherwise the same dialog sells for ReplayPrice.
    if (WexaAds::IsRewardVideoReadyToShow()) {
        offer->SetDescription(LanguageManager::Get(watchKey));
        offer->YesAction = [=] {
            CloseOffer();
            WexaAds::ShowRewardedAds(Common::REWARD_ANALYTIC_SPEED_UP_SURVIVAL, [=](bool watched) {
                // A video that wasn't watched brings nothing, and the offer is already closed by
                // then.
                if (watched) onSuccess();
            });
        };
        return offer->Draw();
    }
    offer->SetPrice(ReplayPrice);
    offer->SetPriceSprite(Images::Instance().UIGemBundleObject);
    offer->SetDescription(LanguageManager::GetFormat(payKey, std::to_string(ReplayPrice)));
    offer->BuyAction = [onSuccess = std::move(onSuccess)] {
        auto paid = [&] {
            auto then = onSuccess;  // goes with the dialog
            // Closing comes before the action: if that opens an offer of its own, a later
            // CloseOffer would close the new one.
            CloseOffer();
            then();
        };
        Store::TryPurchase(Price{ReplayPrice, CurrencyType::Gem}, paid);
    };
    offer->Draw();
}

}  // namespace Mirk
