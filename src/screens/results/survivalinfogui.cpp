/*
 * Turns the history of a survival run into the texts of one panel. Setup copies what it needs and
 * keeps no reference to the run, then returns the panel ready to be passed through the frame.
 */
#include "screens/results/survivalinfogui.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/records/levels.h"

namespace Mirk {

Ref<EndMovingPanel> SurvivalInfoGUI::Setup(const CompletedLevelHistory& run) {
    auto panel = Instance();
    // The count starts from 0: a MaxWaveCount of 6 reads as wave 7.
    panel->FlagText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::survival_wave_flag, run.MaxWaveCount + 1));  // as the fight has shown it
    panel->WaveInfoText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::survival_wave_duration, run.Duration));
    panel->CurrentText->setText(std::to_string(run.Current));
    panel->BestText->setText(std::to_string(run.OldBest));
    // Both lists are set either way, so nothing stays from an earlier run; a part belongs in one
    // list, not in both.
    for (auto& part : panel->HideIfHasBest) part->setActive(!run.HasNewRecord());
    for (auto& part : panel->ShowIfHasBest) part->setActive(run.HasNewRecord());
    return panel;
}
void SurvivalInfoGUI::describe(Types& types) {
    auto d = types.add<SurvivalInfoGUI, EndMovingPanel, ISingleton>("SurvivalInfoGUI");
    FIELD(d, FlagText);
    FIELD(d, WaveInfoText);
    FIELD(d, CurrentText);
    FIELD(d, BestText);
    FIELD(d, HideIfHasBest);
    FIELD(d, ShowIfHasBest);
}

}  // namespace Mirk
