#include "devtools/overlay/debuguilayout.h"
#include "app/pools/prefabpool.h"
#include "devtools/overlay/debugui.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

Ref<ButtonInfo> DebugUILayout::Button(Object* parent, int width, int height, std::string_view label, std::function<void()> onClick) {
    ButtonInfo& button = *DebugUI::Instance()->Column->get<PrefabPool>()->Take().get<ButtonInfo>();
    button.Parent = parent;
    button.Text->setText(label);
    static_cast<RectTransform&>(button.transform()).setSizeDelta(vec2(width, height));
    button.OnClick = button.Button->clicked.add(std::move(onClick));
    return &button;
}
void DebugUILayout::ReleaseButton(ButtonInfo& button) {
    button.OnClick.end();
    button.object().setActive(false);
}

void ButtonInfo::onFrame() {
    if (!Parent) DebugUILayout::ReleaseButton(*this);
}
void ButtonInfo::describe(Types& types) {
    auto d = types.add<ButtonInfo, Component>("ButtonInfo");
    FIELD(d, Button);
    FIELD(d, Text);
}

}  // namespace Mirk
