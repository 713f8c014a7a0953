#include "ui/effects/uihighlightsetting.h"

namespace Mirk {

void UIHighlightSetting::outline(float width) {
    for (auto& renderer : CustomRenderers) {
        if (!renderer) continue;
        renderer->material().set("_Outline", width);
        renderer->material().set("_OutlineColor", OutlineColor);
    }
}
void UIHighlightSetting::describe(Types& types) {
    auto d = types.add<UIHighlightSetting, BaseBehaviour, IFocusTarget, ISelect, IDeselect>("UIHighlightSetting");
    FIELD(d, Image);
    FIELD(d, CustomRenderers);
    FIELD(d, OutlineColor);
}

}  // namespace Mirk
