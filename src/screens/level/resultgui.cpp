/*
 * Shows the end of a level in two steps driven by callbacks. Both entry points remember their
 * banner in shown_ and the play in pay_, then poll on every update until the kill camera is done.
 * After that a delayed callback plays the music, pays and switches the banner on.
 */
#include "screens/level/resultgui.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "battle/icameracontroller.h"
#include "content/sounds/audiomanagergenerated.h"
#include "ui/effects/popsin.h"

namespace Mirk {

void ResultGUI::ShowVictory(const std::shared_ptr<CompletedLevelHistory>& play) {
    // With a StarCount of 2 and three stars, index 2 alone is changed; with 3 the loop doesn't
    // run.
    for (int i = play->StarCount; i < std::ssize(Stars); ++i) {
        Stars[size_t(i)]->setPicture(LostStar);
        // A lost star pops in without a sound. This is set while the banner is still to be
        // switched on.
        Stars[size_t(i)]->get<PopsIn>()->PopSound = {};
    }
    show(*Victory, play);
}
void ResultGUI::ShowGameOver(const std::shared_ptr<CompletedLevelHistory>& play) { show(*GameOver, play); }
void ResultGUI::show(SceneObject& banner, const std::shared_ptr<CompletedLevelHistory>& play) {
    shown_ = &banner;
    pay_.emplace(play);
    object().setActive(true);
    ShowToken = CallbackManager::OnUpdate(this, MID_WAIT_FOR_KILL_CAM);
}

void ResultGUI::pay() {
    LevelReward sum = pay_->Sum();
    pay_->Pay();
    for (auto& text : Gold) text->setText(std::to_string(sum.Gold));
    for (auto& text : XP) text->setText(std::to_string(sum.XP) + " XP");
}

void ResultGUI::OnCallback(int methodID, float) {
    if (methodID == MID_SHOW) {
        using Sounds = AudioManagerGenerated;
        (shown_ == Victory ? Sounds::Assets_Music_Win_mp3 : Sounds::Assets_Music_Game_Over_mp3).PlayOverLay(0.3f);
        // Payment is made here, as the banner appears, and not when the level ends.
        pay();
        return shown_->setActive(true);
    }
    // The poll goes on until this is false; then its token is cancelled and reused for the delayed
    // MID_SHOW.
    if (GameControl::Instance->KillCamController->IsActive()) return;
    ShowToken.Cancel();
    ShowToken = CallbackManager::DelayedCallback(this, MID_SHOW, shown_ == Victory ? Delay : IBattleHud::FallTime, GameTime);
}

void ResultGUI::describe(Types& types) {
    auto d = types.add<ResultGUI, BaseBehaviour>("ResultGUI");
    FIELD(d, Victory);
    FIELD(d, GameOver);
    FIELD(d, Stars);
    FIELD(d, LostStar);
    FIELD(d, Gold);
    FIELD(d, XP);
}

}  // namespace Mirk
