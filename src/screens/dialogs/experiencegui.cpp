#include "screens/dialogs/experiencegui.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void ExperienceGUI::InitializeGUI() {
    const int level = WexaDataController::CurrentLevel(), needed = ExperienceDatabase::RequiredXPForLevel(level);
    const int gathered = WexaDataController::XP() - (level ? ExperienceDatabase::TotalXPForLevel(level - 1) : 0);
    LevelText->setText(WexaDataController::CurrentLevelString());
    CurrentXPText->setText(TextPart(gathered));
    NextLevelText->setText(TextPart(needed));
    ProgressBar->setFillAmount(float(gathered) / float(needed));
}

void ExperienceGUI::describe(Types& types) {
    auto d = types.add<ExperienceGUI, FadeablePanel, ISingleton>("ExperienceGUI");
    FIELD(d, LevelText);
    FIELD(d, CurrentXPText);
    FIELD(d, NextLevelText);
    FIELD(d, ProgressBar);
    ACTION(d, Close);
}

}  // namespace Mirk
