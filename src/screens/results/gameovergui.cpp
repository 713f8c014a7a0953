#include "screens/results/gameovergui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/wexalevelsettings.h"
#include "screens/shop/bundlepromotiongui.h"

namespace Mirk {

void GameOverGUI::Show(std::shared_ptr<CompletedLevelHistory> play, const Level& level) { Instance()->begin(std::move(play), level.PostTutorial); }
ResultScreen::Ending GameOverGUI::ending() const {
    return {.WaitsForKillCam = false, .Look = Common::LEVEL_END_DELAY, .Tune = AudioManagerGenerated::Assets_Music_Game_Over_mp3, .Fireworks = false,
            .Lessons = {TutorialManager::Tutorial_Bow_ID, TutorialManager::Tutorial_Trap_ID, TutorialManager::Tutorial_NewArrow_ID}};
}
void GameOverGUI::OnMenuButton() {
    BundlePromotionGUI::ShowIfPossible(LevelSettingTypeEnum(Play().SettingID));
    ResultScreen::OnMenuButton();
}
void GameOverGUI::OnSmithButton() {
    BundlePromotionGUI::ShowIfPossible(LevelSettingTypeEnum(Play().SettingID));
    ResultScreen::OnSmithButton();
}
void GameOverGUI::describe(Types& types) { types.add<GameOverGUI, ResultScreen, ISingleton>("GameOverGUI"); }

}  // namespace Mirk
