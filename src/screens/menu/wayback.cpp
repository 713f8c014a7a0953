/*
 * Keeps a shared count of open signs and has the stat panel adjust whenever it changes.
 */
#include "screens/menu/wayback.h"
#include "screens/menu/menustatgui.h"

namespace Mirk {

void WayBack::take(bool corner) {
    // Repeats are dropped: OnInvisible followed by onDestroy lowers the count once.
    if (std::exchange(taken_, corner) == corner) return;
    open_ += corner ? 1 : -1;
    if (MenuStatGUI::Initialized()) MenuStatGUI::Instance()->MakeRoom();
}

void WayBack::describe(Types& types) { types.add<WayBack, BaseBehaviour, IFadeableGUIEvents>("WayBack"); }

}  // namespace Mirk
