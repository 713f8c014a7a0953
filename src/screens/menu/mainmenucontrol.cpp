#include "screens/menu/mainmenucontrol.h"
#include "app/flow/app.h"
#include "screens/nextday.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanager.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menustatgui.h"
#include "ui/effects/uiblur.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

void MainMenuControl::Initialize() {
    Current = this;
    AudioManagerGenerated::Assets_Music_Menu_Loop_wav.Play().FadeIn(1);
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_Environment_Main_Menu_wav.Play();
}
void MainMenuControl::Enable() {
    MenuStatGUI::Instance()->Show(true);
    MenuGUI::Instance()->Show(FirstScreenSmith);
}

void MainMenuControl::OpenStory(LevelSettingTypeEnum type) {
    if (type == LevelSettingTypeEnum::Man) Play();
}
void MainMenuControl::CloseStory() { StopBlurEffect(); }
void MainMenuControl::GotoSmith() {
    MenuStatGUI::Instance()->HideLeft();
    MenuGUI::Instance()->ShowSmith();
}
void MainMenuControl::GotoCharacters() {
    MenuStatGUI::Instance()->ShowLeft(true);
    MenuGUI::Instance()->ShowMenu();
}
void MainMenuControl::OpenSmith() { MenuGUI::Instance()->ShowStartGame(); }
void MainMenuControl::StartBlurEffect() { UIBlur::Instance()->StartBlur(); }
void MainMenuControl::StopBlurEffect() {
    ReactivateBaseUIs();
    UIBlur::Instance()->StopBlur();
}
void MainMenuControl::ReactivateBaseUIs() { MenuGUI::Instance()->ShowAll(); }

void MainMenuControl::Play() {
    if (!WexaDataController::IsFirstTutorialCompleted()) askForBlood();
    else App::LoadLevel(SelectNextDay());
}
void MainMenuControl::askForBlood() {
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
