/*
 * Shows the enemies left out of all, rewritten at each change of the count.
 */
#include "screens/level/enemiesgui.h"
#include "content/pictures/images.h"
#include "foundation/text/faststring.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void EnemiesGUI::OnLevelInit() {
    // Without a fixed total the counter is switched off, and the icon isn't needed.
    if (WexaDataController::IsSurvivalMode) return object().setActive(false);  // there is no end to them
    Icon->SetTextureObj(Images::Instance().CounterImage());
}
void EnemiesGUI::OnEnemyCountChanged(int finished, int all) {
    // With 5 of 20 finished it reads 15/20.
    FastString::Write(text_, all - finished, '/', all);
    CounterText->setText(text_);
}

void EnemiesGUI::describe(Types& types) {
    auto d = types.add<EnemiesGUI, BaseBehaviour>("EnemiesGUI");
    FIELD(d, Icon);
    FIELD(d, CounterText);
}

}  // namespace Mirk
