#include "screens/smith/trapgui.h"

namespace Mirk {

void TrapGUI::Show() {
    for (auto& block : TrapHerps) block->show();
    Refresh();
}
void TrapGUI::Hide() {
    for (auto& block : TrapHerps) block->hide();
}

void TrapGUI::describe(Types& types) {
    auto d = types.add<TrapGUI, BaseBehaviour>("TrapGUI");
    FIELD(d, TrapHerps);
}

}  // namespace Mirk
