/*
 * Puts one question before the very first enemies, and on later plays calls back at once.
 * CheckTutorial waits half a second, lets AskBloodMode open the dialog and calls back without
 * waiting for the answer: the time scale of 0 is what holds the game until a button is pressed.
 */
#include "battle/tutorial/tutorialcontrol.h"
#include "app/flow/gamemanager.h"
#include "app/routines/coroutinehandler.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {
bool isVeryFirstPlay() {
    auto& days = WexaDataController::Data().Map(LevelSettingTypeEnum::Man).GetLevelsForDifficulty(LevelDifficulty::Normal);
    return days.size() == 1 && days[0]->History && days[0]->History->size() == 1;
}
}  // namespace

void TutorialControl::CheckTutorial(ICallbackReceiver& then, int methodID, const Level&) {
    if (!isVeryFirstPlay()) return then.OnCallback(methodID, 0);
    CoroutineHandler::Invoke([next = Ref<ICallbackReceiver>(&then), methodID] {
        // The receiver may have gone within the half second.
        if (!next) return;
        AskBloodMode();
        next->OnCallback(methodID, 0);
    }, 0.5f);  // until the day's banner has gone
}
void TutorialControl::AskBloodMode() {
    GameManager::AddTimeScaleModifier(TIME_ID_QUESTION, 0);
    PurchaseGUI* dialog = PurchaseGUIPool::Get(75);
    // Both buttons get their action from here, so either one ends the pause, by the same key that
    // began it.
    auto answer = [dialog](bool blood) {
        return [=] {
            dialog->Hide();
            WexaDataController::SetBloodMode(blood);
            GameManager::RemoveTimeScaleModifier(TIME_ID_QUESTION);
        };
    };
    dialog->SetCancelText(LanguageManagerGenerated::get_no());
    dialog->SetDescription(LanguageManagerGenerated::get_ask_bloodmode());
    dialog->CancelAction = answer(false);
    dialog->YesAction = answer(true);
    dialog->Draw();
}

}  // namespace Mirk
