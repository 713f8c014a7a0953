// What comes along into the next battle: the slots of the bow in hand, and how full each of them will be. A press empties a slot of
// special arrows, and asks what shall go into an empty one.
#pragma once
#include "app/events/listens.h"
#include "content/pictures/runtimeimage.h"
#include "economy/shop/equipment.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class SmithSlotItemGUI final : public BaseBehaviour {
public:
    void Setup(std::shared_ptr<EquipmentSlot> slot);
    static void describe(Types&);

private:
    void OnClick();                             // pressed

    Ref<RuntimeImage> ItemImage;
    Ref<Text> QuantityText;
    Ref<SceneObject> Empty, CanBeEmptied;
    Color NoneColor = white;                    // of the number
    std::shared_ptr<EquipmentSlot> equipmentSlot;
};

class SmithSlotGroupGUI final : public BaseBehaviour, public Listens<IEquipmentListener, ISpecialArrowQuantityListener> {
public:
    void Refresh();
    void OnEquipmentChanged() override { Refresh(); }
    void OnSpecialArrowQuantityChanged(SpecialArrow*, int) override { Refresh(); }
    void onEnable() override;
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    std::vector<Ref<SmithSlotItemGUI>> SlotItems;
    Ref<RuntimeImage> BowImage;
};

}  // namespace Mirk
