/*
 * Gives a survival run its own ending, with kill camera, win music and fireworks, and an info
 * panel in front. Its restart button doesn't use the base's action but goes through a replay
 * request, to which it hands the restart as a callback.
 */
#include "screens/results/survivalgui.h"
#include "app/flow/loadinghandler.h"
#include "battle/gamecontrol.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/results/survivalinfogui.h"

namespace Mirk {

ResultScreen::Ending SurvivalGUI::ending() const {
    return {.WaitsForKillCam = true, .Look = Common::LEVEL_END_DELAY, .Tune = AudioManagerGenerated::Assets_Music_Win_mp3, .Fireworks = true,
            .Lessons = {TutorialManager::Tutorial_HardMode_ID, TutorialManager::Tutorial_Bow_ID, TutorialManager::Tutorial_NewArrow_ID}};
}
Ref<EndMovingPanel> SurvivalGUI::firstPanel() { return SurvivalInfoGUI::Setup(Play()); }
void SurvivalGUI::OnRestartButton() {
    if (!CommonButtonActions::IsArmed()) return;
    // The callback may run long after the tap, so it holds on to this run and tests again that it
    // exists and that nothing is loading.
    auto replay = [run = GameControl::Instance] {  // a late video begins no other battle anew
        if (run && !LoadingHandler::IsLoading()) run->Restart();
    };
    CommonButtonActions::OnReplayButton(replay, LanguageManagerGenerated::survival_watch_ask, LanguageManagerGenerated::survival_replay_ask_pay);
}
void SurvivalGUI::describe(Types& types) { types.add<SurvivalGUI, ResultScreen, ISingleton>("SurvivalGUI"); }

}  // namespace Mirk
