// TrapItemGUI: a kind of traps at the side of the smith's page. A press shows it.
#pragma once
#include <functional>
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "ui/panels/explanation.h"

namespace Mirk {

class TrapItemGUI final : public BaseBehaviour {
public:
    std::function<void(int kind)> OnSelect;
    void Setup(int kind);
    static void describe(Types&);

private:
    void OnClick();                         // pressed

    Ref<RuntimeImage> TrapImage;
    Ref<Text> Quantity, LockText;
    Ref<SceneObject> Lock, Off;             // over what is still locked, and its dull card
    Ref<Explanation> Closed;                // of a locked one
    int currentIndex = 0;
};

}  // namespace Mirk
