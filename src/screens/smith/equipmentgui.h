// EquipmentGUI: which special arrows shall go into an empty slot of the bow: each kind of which some are left at home.
#pragma once
#include "content/pictures/runtimeimage.h"
#include "economy/shop/equipment.h"
#include "engine/ui/text/text.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class EquipmentGUI final : public FadeableGUI<EquipmentGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/EquipmentGUI"};
    static void Show(std::shared_ptr<EquipmentSlot> slot);
    PanelLayer Layer() const override { return PanelLayer::OverMenu; }
    static void describe(Types&);

private:
    friend class EquipmentSlotItemGUI;
    void Recalculate();
    void SelectItem(int arrow);
    void Close() { hide(); }                    // pressed

    Ref<Text> InfoText;
    Ref<SceneObject> Anvil;                    // in their place, while there are none
    std::vector<Ref<SceneObject>> SlotItems;
    std::shared_ptr<EquipmentSlot> slot_;
};

class EquipmentSlotItemGUI final : public BaseBehaviour {
public:
    void Setup(const SpecialArrow& arrow);
    static void describe(Types&);

private:
    void OnClick() { EquipmentGUI::Instance()->SelectItem(arrowInternalType); }  // pressed

    Ref<RuntimeImage> ItemImage;
    Ref<Text> QuantityText;
    int arrowInternalType = 0;
};

}  // namespace Mirk
