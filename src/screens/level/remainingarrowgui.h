// RemainingArrowGUI: one kind of arrow in the row below a result: its picture, and how many are left. Its number runs after every
// refill.
//
//   entry->MapArrow(slot);      entry->MapArrow(nullptr);   // there is none: it isn't shown
#pragma once
#include <memory>
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/motion/tween.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class RemainingArrowGUI final : public BaseBehaviour, public Listens<ISlotQuantityListener> {
public:
    Ref<RuntimeImage> ArrowImage;
    Ref<Text> Quantity;

    void MapArrow(std::shared_ptr<IngameWeaponSlot> slot);
    void OnSlotQuantityChanged(IngameWeaponSlot* slot, int quantity) override;
    void onDisable() override;
    static void describe(Types&);

private:
    std::shared_ptr<IngameWeaponSlot> arrow;
    Pooled<IntTween> tween;
};

}  // namespace Mirk
