/*
 * Fills the card from the profile when it is shown: with the current league in survival mode, else
 * with the selected day. LeagueImage may be absent; then LevelImage serves both modes.
 */
#include "screens/menu/startgamegui.h"
#include "content/pictures/images.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dayname.h"

namespace Mirk {

void StartGameGUI::Show() {
    const bool survival = Profile::IsSurvivalMode;
    RuntimeImage& image = survival && LeagueImage ? *LeagueImage : *LevelImage;
    Herp->show();
    // A league never gets the frame, whatever difficulty is still selected in the profile.
    HardImageFrame->setActive(!survival && Profile::SelectedDifficulty() == LevelDifficulty::Hard);
    if (survival) {
        StartText->setText(LanguageManager::Get(FastString::Format("survival_league_{0}", Profile::LeagueIndex)));
        image.SetTextureObj(Images::Instance().GetSpriteForSurvivalMode(Profile::LeagueIndex));
    } else {
        StartText->setText(DayName(Profile::SelectedLevel()));
        image.SetTextureObj(Images::GetSpriteForLevel(int(Profile::SelectedSetting()), Profile::SelectedLevel()));
    }
    // The 0 matters as much as the -20: an image that serves both modes must go back after a
    // league.
    static_cast<RectTransform&>(image.transform()).setAnchoredPosition({survival ? -20 : 0, 0});
    if (!LeagueImage) return;
    LevelImage->object().setActive(!survival);
    LeagueImage->object().setActive(survival);
}

void StartGameGUI::describe(Types& types) {
    auto d = types.add<StartGameGUI, BaseBehaviour>("StartGameGUI");
    FIELD(d, LevelImage);
    FIELD(d, LeagueImage);
    FIELD(d, Herp);
    FIELD(d, HardImageFrame);
    FIELD(d, StartText);
}

}  // namespace Mirk
