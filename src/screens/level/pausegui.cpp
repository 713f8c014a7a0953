/*
 * Shows the pause panel and answers its buttons. Menu, smith and restart ask for confirmation
 * first, while options open directly. Closing goes through GamePauseGUI, which resumes the game,
 * hides this panel and tells the listeners; hiding the panel alone would leave the game paused.
 */
#include "screens/level/pausegui.h"
#include "battle/gamecontrol.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dialogs/optionsgui.h"
#include "screens/level/gamepausegui.h"
#include "screens/menu/commonbuttonactions.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

bool PauseGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    if (!FadeableGUI::show(told, methodID)) return false;
    Smith->setActive(WexaDataController::IsLevelFinished(0, LevelSettingTypeEnum::Man));  // before that there is nothing to do at his place
    Restart->setActive(!WexaDataController::IsSurvivalMode);
    // Read after both buttons are set, as it depends on them: 40 if both are there, otherwise 30.
    Horizontal->setSpacing(Smith->active() && Restart->active() ? 40 : 30);
    return true;
}

// The actions are set before Draw. Yes hides the dialog before it runs yesAction, which may leave
// the level.
void PauseGUI::SetupConfirmation(std::function<void()> yesAction) {
    PurchaseGUI* dialog = PurchaseGUIPool::Get(OverlayLayer::PauseDialog);
    dialog->AlwaysActive = true;               // also in a lesson
    dialog->SetDescription(LanguageManagerGenerated::get_exit_confirmation());
    dialog->YesLoses = true;
    dialog->CancelAction = [dialog] { dialog->Hide(); };
    dialog->YesAction = [dialog, yesAction = std::move(yesAction)] {
        dialog->Hide();
        yesAction();
    };
    dialog->Draw();
}

void PauseGUI::OnMenuButton() {
    SetupConfirmation([] { GameControl::Instance->Menu(); });
}
void PauseGUI::OnSmithButton() {
    SetupConfirmation([] { GameControl::Instance->Smith(); });
}
void PauseGUI::OnRestartButton() {
    SetupConfirmation([] {
        // Asked when yes is pressed, not when the dialog opens; if it is false, the dialog closes
        // and the level goes on as it was.
        if (CommonButtonActions::IsArmed()) GameControl::Instance->Restart();
    });
}
void PauseGUI::OnOptionsButton() { OptionsGUI::Show(); }
void PauseGUI::OnCloseButton() { GamePauseGUI::Instance()->OnPauseButtonPressed(); }

void PauseGUI::describe(Types& types) {
    auto d = types.add<PauseGUI, FadeablePanel, ISingleton>("PauseGUI");
    FIELD(d, Horizontal);
    FIELD(d, Smith);
    FIELD(d, Restart);
    ACTION(d, OnMenuButton);
    ACTION(d, OnRestartButton);
    ACTION(d, OnSmithButton);
    ACTION(d, OnOptionsButton);
    ACTION(d, OnCloseButton);
}

}  // namespace Mirk
