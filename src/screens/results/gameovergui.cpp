/*
 * Puts a lost battle into the common course of a result screen: it picks the figures for the map,
 * hands the history to begin, and from there the base runs and asks ending for what differs. The
 * menu and smith buttons pass through a bundle offer first.
 */
#include "screens/results/gameovergui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/wexalevelsettings.h"
#include "screens/shop/bundlepromotiongui.h"

namespace Mirk {

void GameOverGUI::Show(std::shared_ptr<CompletedLevelHistory> play, const Level& level) {
    auto screen = Instance();
    // SettingID has to be read before play is moved into begin, which leaves this pointer empty.
    const bool isAmongGraves = LevelSettingTypeEnum(play->SettingID) == LevelSettingTypeEnum::Graveyard;
    screen->Goblins->setActive(!isAmongGraves);
    screen->Dead->setActive(isAmongGraves);
    screen->begin(std::move(play), level.PostTutorial);
}
ResultScreen::Ending GameOverGUI::ending() const {
    // No kill camera is awaited here, and a due bow lesson goes before a trap or new arrow lesson.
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
void GameOverGUI::describe(Types& types) {
    auto d = types.add<GameOverGUI, ResultScreen, ISingleton>("GameOverGUI");
    FIELD(d, Goblins);
    FIELD(d, Dead);
}

}  // namespace Mirk
