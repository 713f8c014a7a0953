/*
 * Asks late in each frame whether its own object is selected while the keys lead, and passes the
 * answer on to the materials of its renderers.
 */
#include "ui/effects/uihighlightsetting.h"
#include "engine/ui/events/eventsystem.h"

namespace Mirk {

void UIHighlightSetting::onLate() {
    auto* system = EventSystem::current();
    outline(system && system->keysLead() && system->selected() == &object());
}
void UIHighlightSetting::outline(bool on) {
    // Materials are written only when the answer changes, so a new OutlineColor shows at the next
    // change, not at once.
    if (std::exchange(outlined_, on) == on) return;
    for (auto& renderer : CustomRenderers) {
        if (!renderer) continue;
        renderer->material().set("_Outline", on ? Outline : 0);
        renderer->material().set("_OutlineColor", OutlineColor);
    }
}
void UIHighlightSetting::describe(Types& types) {
    auto d = types.add<UIHighlightSetting, BaseBehaviour, IFocusTarget>("UIHighlightSetting");
    FIELD(d, Image);
    FIELD(d, CustomRenderers);
    FIELD(d, OutlineColor);
}

}  // namespace Mirk
