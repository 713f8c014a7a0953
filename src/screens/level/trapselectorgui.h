// TrapSelectorGUI: one kind of trap in the row below the battlefield, and how many of it are left. It is dragged from here to its
// place.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/events/uievent.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class TrapSelectorGUI final : public BaseBehaviour, public virtual IInitializeDrag, public virtual IBeginDrag, public virtual IDrag, public virtual IEndDrag {
public:
    Ref<RuntimeImage> TrapImage;
    Ref<Text> Quantity;
    Ref<SceneObject> Chosen;                    // its edge, while one is carried

    void Setup(int kind);
    void RefreshQuantity();
    int Kind() const { return kind_; }

    void onInitializeDrag(PointerEvent& event) override { event.useDragThreshold = false; }
    void onBeginDrag(PointerEvent& event) override;
    void onDrag(PointerEvent& event) override;
    void onEndDrag(PointerEvent& event) override;
    void onDisable() override;
    static void describe(Types&);

private:
    int available() const;                      // without the one in hand
    int kind_ = 0;
    int pointer_ = 0;                           // that carries one of them
    bool isDragged_ = false;
};

}  // namespace Mirk
