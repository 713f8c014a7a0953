/*
 * Shows the final banner in steps: show remembers which one and polls on updates until the kill
 * camera is inactive, then a delayed callback plays the sound and switches the banner on.
 * ShowToken holds whichever of the two jobs is waiting.
 */
#include "battle/hud/resultgui.h"
#include "battle/gamecontrol.h"
#include "battle/icameracontroller.h"
#include "content/sounds/audiomanagergenerated.h"
#include "ui/popsin.h"

namespace Mirk {

void ResultGUI::ShowVictory(int stars) {
    // With 2 stars and three entries only index 2 changes: it gets the lost picture and pops
    // without a sound.
    for (int i = stars; i < std::ssize(Stars); ++i) {
        Stars[size_t(i)]->setPicture(LostStar);
        Stars[size_t(i)]->get<PopsIn>()->PopSound = {};
    }
    show(*Victory);
}
void ResultGUI::ShowGameOver() { show(*GameOver); }
void ResultGUI::show(SceneObject& banner) {
    shown_ = &banner;
    object().setActive(true);
    ShowToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_KILL_CAM);
}

void ResultGUI::OnCallback(int methodID, float) {
    if (methodID == MID_SHOW) {
        using Sounds = AudioManagerGenerated;
        (shown_ == Victory ? Sounds::Assets_Music_Win_mp3 : Sounds::Assets_Music_Game_Over_mp3).PlayOverLay(0.3f);
        return shown_->setActive(true);
    }
    if (GameControl::Instance->KillCamController->IsActive()) return;
    // The polling must stop here, or each further update would schedule the banner anew.
    ShowToken.Cancel();
    ShowToken = CallbackManager::DelayedCallback(this, MID_SHOW, Delay);
}

void ResultGUI::describe(Types& types) {
    auto d = types.add<ResultGUI, BaseBehaviour>("ResultGUI");
    FIELD(d, Victory);
    FIELD(d, GameOver);
    FIELD(d, Stars);
    FIELD(d, LostStar);
}

}  // namespace Mirk
