/*
 * Fills the panel from a single lookup for the player's experience, so that level, numbers and bar
 * fit together.
 */
#include "screens/dialogs/experiencegui.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void ExperienceGUI::InitializeGUI() {
    auto [level, gathered, needed] = ExperienceDatabase::ProgressFor(WexaDataController::XP());
    LevelText->setText(TextPart(level + 1));
    CurrentXPText->setText(TextPart(gathered));
    NextLevelText->setText(TextPart(needed));
    // The bar shows a share of the present level, not of all experience: 30 gathered of 120 needed
    // fill a quarter.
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
