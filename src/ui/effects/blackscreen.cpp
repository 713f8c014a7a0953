#include "ui/effects/blackscreen.h"

namespace Mirk {

void BlackScreen::Show() {
    Canvas& over = OverlayCanvas::Get(OverlayLayer::BlackScreen, false, true);  // what is pressed below stays unheard
    canvas_ = CanvasUse(over);
    object().setParent(&over.object(), false);
    object().setActive(true);
}

void BlackScreen::describe(Types& types) { types.add<BlackScreen, MirkSingletonBehaviour, ISingleton>("BlackScreen"); }

}  // namespace Mirk
