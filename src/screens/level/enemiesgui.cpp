#include "screens/level/enemiesgui.h"
#include "foundation/text/faststring.h"

namespace Mirk {

void EnemiesGUI::onEnable() { Join(); }
void EnemiesGUI::onDisable() { Leave(); }

void EnemiesGUI::OnEnemyCountChanged(int finished, int all) {
    FastString::Write(text_, all - finished, '/', all);
    CounterText->setText(text_);
}
void EnemiesGUI::OnTowerEnemyCountChanged(int count) {
    FastString::Write(text_, count, '/', TowerLimit);
    TowerText->setText(text_);
    if (count == TowerLimit - 1) TowerPlate->setActive(false);  // one more, and all is lost: it jumps in again, with its horn
    TowerPlate->setActive(count > 0);
}

void EnemiesGUI::describe(Types& types) {
    auto d = types.add<EnemiesGUI, BaseBehaviour>("EnemiesGUI");
    FIELD(d, CounterText);
    FIELD(d, TowerText);
    FIELD(d, TowerPlate);
    FIELD(d, TowerLimit);
}

}  // namespace Mirk
