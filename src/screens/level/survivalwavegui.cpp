/*
 * Keeps a kill count of its own, raised by each enemy event between Show and the disabling of the
 * object, and prints it beside the wave.
 */
#include "screens/level/survivalwavegui.h"
#include "content/texts/languagemanagergenerated.h"

namespace Mirk {

void SurvivalWaveGUI::Show() {
    object().setActive(true);
    Join();
    // Goes through the handler so that the stored count starts at 0 again, too.
    OnKillCountChanged(0);
    OnWaveChanged(0);
}
// The counter 0 is shown as wave 1.
void SurvivalWaveGUI::OnWaveChanged(int waveCounter) { WaveText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::survival_wave_flag, waveCounter + 1)); }
void SurvivalWaveGUI::OnKillCountChanged(int count) {
    currentKillCount = count;
    KillText->setText(std::to_string(count));
}

void SurvivalWaveGUI::describe(Types& types) {
    auto d = types.add<SurvivalWaveGUI, BaseBehaviour>("SurvivalWaveGUI");
    FIELD(d, WaveText);
    FIELD(d, KillText);
}

}  // namespace Mirk
