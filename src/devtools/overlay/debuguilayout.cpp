/*
 * Takes buttons from the pool on the overlay's column and ties them to the object that asked. A
 * button looks at its Parent in each frame and gives itself back once that is gone. Needs
 * DebugUI's instance with its Column.
 */
#include "devtools/overlay/debuguilayout.h"
#include "app/pools/prefabpool.h"
#include "devtools/overlay/debugui.h"
#include "engine/core/palette.h"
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
    // The subscription ends first, so that the next user of this button does not set off the old
    // action.
    button.OnClick.end();
    button.object().setActive(false);
}
void DebugUILayout::Switch(SceneObject& tool) {
    auto button = Button(&tool, 240, 64, tool.name(), {});
    // The action needs the button's own text, so the button is made with an empty one, which this
    // replaces. The color changes at a press, after the tool has been switched.
    button->OnClick = button->Button->clicked.add([&tool, text = button->Text] {
        tool.setActive(!tool.active());
        text->setColor(*parseColor(tool.active() ? "Gold" : "Bone"));
    });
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
