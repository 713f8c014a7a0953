#include "screens/mainmenucontrol.h"
#include "app/flow/app.h"
#include "screens/nextday.h"
#include "content/sounds/audiomanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void MainMenuControl::Initialize() {
    AudioManagerGenerated::Assets_Music_Menu_Loop_wav.Play().FadeIn(1);
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_Environment_Main_Menu_wav.Play();
}
void MainMenuControl::Play() {
    if (!WexaDataController::IsFirstTutorialCompleted()) BloodQuestion->setActive(true);
    else App::LoadLevel(SelectNextDay());
}
void MainMenuControl::start(bool blood) {
    WexaDataController::SetBloodMode(blood);
    App::LoadLevel(SelectNextDay());
}

void MainMenuControl::describe(Types& types) {
    auto d = types.add<MainMenuControl, WexaAppControlBehaviour, IControl>("MainMenuControl");
    FIELD(d, BloodQuestion);
    ACTION(d, Play);
    ACTION(d, PlayWithBlood);
    ACTION(d, PlayWithoutBlood);
}

}  // namespace Mirk
