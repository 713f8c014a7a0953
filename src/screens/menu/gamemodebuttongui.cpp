/*
 * Shows the difficulty button when its panel becomes visible, and keeps its text and base in step
 * with the chosen difficulty by listening for changes.
 */
#include "screens/menu/gamemodebuttongui.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void GameModeButtonGUI::OnVisible() {
    // Whoever can't play hard days, or is on a map without any, gets no button, and it doesn't
    // listen either.
    if (!WexaDataController::EligibleForHardMode() || !HasHardDays(WexaDataController::SelectedSetting())) return;
    Join();
    // Called by hand once, because the listener hears only of later changes.
    OnDifficultyChanged(WexaDataController::SelectedDifficulty());
    get<HerpElement>()->show();
}
void GameModeButtonGUI::OnInvisible() {
    Leave();
    get<HerpElement>()->hide();
}
void GameModeButtonGUI::OnDifficultyChanged(LevelDifficulty diff) {
    const bool hard = diff == LevelDifficulty::Hard;
    get<RuntimeImage>()->SetTextureObj(hard ? RedBase : BlueBase);
    Text->setText(LanguageManager::Get(hard ? LanguageManagerGenerated::switch_to_hard_mode : LanguageManagerGenerated::switch_to_normal_mode));
}

void GameModeButtonGUI::describe(Types& types) {
    auto d = types.add<GameModeButtonGUI, BaseBehaviour, IFadeableGUIEvents>("GameModeButtonGUI");
    FIELD(d, Text);
    FIELD(d, BlueBase);
    FIELD(d, RedBase);
}

}  // namespace Mirk
