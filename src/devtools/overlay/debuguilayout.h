// DebugUILayout: buttons in the overlay's column, for whoever wants to be pressed while the game runs.
//
//   DebugUILayout::Button(this, 240, 64, "Next wave", [this] { ... });
//
// A button goes with the object that asked for it, or by ReleaseButton; the next one that is asked for takes its place.
#pragma once
#include <functional>
#include <string_view>
#include "engine/scene/component.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/text/text.h"
#include "foundation/mirk.h"

namespace Mirk {

class ButtonInfo final : public Component {
public:
    Ref<Object> Parent;                          // who asked for it
    Ref<engine::Button> Button;
    Ref<engine::Text> Text;
    Subscription OnClick;
    void onFrame() override;
    static void describe(Types&);
};

namespace DebugUILayout {
Ref<ButtonInfo> Button(Object* parent, int width, int height, std::string_view label, std::function<void()> onClick);
void ReleaseButton(ButtonInfo& button);
void Switch(SceneObject& tool);                  // a button with its name: golden while it is on
}  // namespace DebugUILayout

}  // namespace Mirk
