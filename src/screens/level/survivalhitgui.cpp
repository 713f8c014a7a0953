/*
 * Fills the shared card for a kill challenge: the base resets prize and tokens, then the count,
 * portrait and words are set.
 */
#include "screens/level/survivalhitgui.h"
#include "content/tables/enemydatabase.h"
#include "content/texts/languagemanager.h"

namespace Mirk {

void SurvivalHitGUI::Initialize(int enemyType, int rewardQuantity, int max) {
    begin(rewardQuantity);
    Refresh(0, max);
    // Prize and count are already renewed by now; a negative type just keeps the portrait and the
    // words.
    if (enemyType < 0) return;
    const EnemyData& enemy = EnemyDatabase::Instance().Get(enemyType);
    PortraitImage->SetTextureObj(enemy.PortraitObject.value_or(MirkBundleObject()));
    // The enemy's key is added to the prefix to find its sentence, and max is put into it.
    Description->setText(LanguageManager::GetFormat("mission_kill_" + enemy.LanguageKey.value_or(""), max));
}
void SurvivalHitGUI::Refresh(int current, int max) { NumberText->setText(std::to_string(current) + "/" + std::to_string(max)); }

void SurvivalHitGUI::describe(Types& types) {
    auto d = types.add<SurvivalHitGUI, SurvivalChallengeGUI>("SurvivalHitGUI");
    FIELD(d, PortraitImage);
    FIELD(d, NumberText);
    FIELD(d, Description);
}

}  // namespace Mirk
