/*
 * Shows a banner with a title and a message and hides it after a delay. Show fills the texts,
 * opens the panel and starts the timer, whose callback hides it.
 */
#include "screens/level/dayhintgui.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dayname.h"

namespace Mirk {

void DayHintGUI::Show(Ref<ICallbackReceiver> told, int methodID) { Show(DayName(WexaDataController::SelectedLevel()), "", told, methodID); }
void DayHintGUI::Show(std::string_view title, std::string_view message, Ref<ICallbackReceiver> told, int methodID) {
    auto banner = Instance();
    banner->DayText->setText(std::string(title));
    banner->DayHint->setText(std::string(message));
    banner->show(told, methodID);
    // A second Show within the delay starts the two seconds afresh; the old timer would hide the
    // new text too early.
    banner->DelayedHideToken.Cancel();
    banner->DelayedHideToken = CallbackManager::DelayedCallback(banner.get(), MID_DELAYED_HIDE, TextDelay, GameTime);
}
void DayHintGUI::onDisable() {
    // A timer still running must not call a panel that is already gone.
    DelayedHideToken.Cancel();
    FadeableGUI::onDisable();
}

void DayHintGUI::describe(Types& types) {
    auto d = types.add<DayHintGUI, FadeablePanel, ISingleton>("DayHintGUI");
    FIELD(d, DayText);
    FIELD(d, DayHint);
}

}  // namespace Mirk
