/*
 * Spawn returns null, so callers that check their reference never reach SetCurrentHP.
 */
#include "battle/hud/hpbargui.h"

namespace Mirk {

HPBarGUI* HPBarGUI::Spawn(Transform&, float, Color) { return nullptr; }
void HPBarGUI::Despawn(Ref<HPBarGUI>& bar) { bar = nullptr; }
void HPBarGUI::SetCurrentHP(float) {}

}  // namespace Mirk
