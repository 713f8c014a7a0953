/*
 * Starts the sounds of the main menu and leads from its play button into a battle. Until the first
 * tutorial is completed, Play goes through a question about blood, and the answer's callback loads
 * the level instead.
 */
#include "screens/mainmenucontrol.h"
#include "app/flow/app.h"
#include "screens/nextday.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanager.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

void MainMenuControl::Initialize() {
    AudioManagerGenerated::Assets_Music_Menu_Loop_wav.Play().FadeIn(1);
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_Environment_Main_Menu_wav.Play();
}
void MainMenuControl::Play() {
    if (!WexaDataController::IsFirstTutorialCompleted()) askForBlood();
    else App::LoadLevel(SelectNextDay());
}
void MainMenuControl::askForBlood() {
    // Makes the callback for either button. The flag is captured by value, since askForBlood has
    // returned by the time a button is pressed. Cancelling is an answer too: it stores false and
    // starts the battle all the same.
    auto answer = [](bool blood) {
        return [blood] {
            WexaDataController::SetBloodMode(blood);
            App::LoadLevel(SelectNextDay());
        };
    };
    PurchaseGUI* dialog = PurchaseGUIPool::Get(75);
    dialog->SetDescription(LanguageManager::Get("ask_bloodmode"));
    dialog->YesAction = answer(true);
    dialog->CancelAction = answer(false);
    dialog->Draw();
}

void MainMenuControl::describe(Types& types) {
    auto d = types.add<MainMenuControl, WexaAppControlBehaviour, IControl>("MainMenuControl");
    ACTION(d, Play);
}

}  // namespace Mirk
