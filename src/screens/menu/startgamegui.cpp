#include "screens/menu/startgamegui.h"
#include "content/pictures/images.h"
#include "content/texts/languagemanager.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void StartGameGUI::Show() {
    using Profile = WexaDataController;
    const bool survival = Profile::IsSurvivalMode;
    Herp->show();
    HardImageFrame->setActive(!survival && Profile::SelectedDifficulty() == LevelDifficulty::Hard);
    if (survival) {
        StartText->setText(LanguageManager::Get(FastString::Format("survival_league_{0}", Profile::LeagueIndex)));
        LevelImage->SetTextureObj(Images::Instance().GetSpriteForSurvivalMode(Profile::LeagueIndex));
    } else {
        StartText->setText(LanguageManager::GetFormat("level_selector_day_format", LanguageManager::Get("level_selector_day"), Profile::SelectedLevel() + 1));
        LevelImage->SetTextureObj(Images::GetSpriteForLevel(int(Profile::SelectedSetting()), Profile::SelectedLevel()));
    }
    static_cast<RectTransform&>(LevelImage->transform()).setAnchoredPosition({survival ? -20 : 0, 0});
}

void StartGameGUI::describe(Types& types) {
    auto d = types.add<StartGameGUI, BaseBehaviour>("StartGameGUI");
    FIELD(d, LevelImage);
    FIELD(d, Herp);
    FIELD(d, HardImageFrame);
    FIELD(d, StartText);
}

}  // namespace Mirk
