/*
 * Shows the equipment's slots on a row of cards, beside the picture of the current bow. The group
 * hands each card a slot, or null if there are more cards than slots, and does so again when it
 * hears of a change in equipment or special arrows. A card keeps its slot for the press, which
 * opens the choice for an empty one and unequips special arrows.
 */
#include "screens/smith/smithslotgroupgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/arrowdatabase.h"
#include "foundation/text/faststring.h"
#include "screens/smith/equipmentgui.h"

namespace Mirk {

void SmithSlotItemGUI::Setup(std::shared_ptr<EquipmentSlot> slot) {
    equipmentSlot = std::move(slot);
    object().setActive(bool(equipmentSlot));
    if (!equipmentSlot) return;
    const bool empty = equipmentSlot->IsEmpty();
    Empty->setActive(empty);
    ItemImage->object().setActive(!empty);
    QuantityText->object().setActive(!empty);
    CanBeEmptied->setActive(!empty && equipmentSlot->Slot.ArrowGroupID == ArrowGroupType::Special);
    if (empty) return;
    // A count below 0 is shown as 0, and 0 takes NoneColor below.
    const int quantity = std::max(0, Equipment::Instance().EquippedQuantityByWeapon(*equipmentSlot));
    ItemImage->SetTextureObj(ArrowDatabase::Instance().Get(equipmentSlot->InternalType()).Image.value_or(MirkBundleObject()));
    QuantityText->setText(FastString::Format("{0}/{1}", quantity, equipmentSlot->Slot.MaxQuantity));
    QuantityText->setColor(quantity ? white : NoneColor);
}
void SmithSlotItemGUI::OnClick() {
    if (equipmentSlot->IsEmpty()) return EquipmentGUI::Show(equipmentSlot);
    // The same condition decides on CanBeEmptied in Setup, so the two must change together.
    if (equipmentSlot->Slot.ArrowGroupID != ArrowGroupType::Special) return;
    AudioManagerGenerated::Screens_release.Play();
    Equipment::Instance().UnEquip(*equipmentSlot);
}
void SmithSlotItemGUI::describe(Types& types) {
    auto d = types.add<SmithSlotItemGUI, BaseBehaviour>("SmithSlotItemGUI");
    FIELD(d, ItemImage);
    FIELD(d, QuantityText);
    FIELD(d, Empty);
    FIELD(d, CanBeEmptied);
    FIELD(d, NoneColor);
    ACTION(d, OnClick);
}

void SmithSlotGroupGUI::onEnable() {
    // Changes went unheard while the group was disabled, so it reads everything anew after
    // joining.
    Join();
    Refresh();
}
void SmithSlotGroupGUI::Refresh() {
    auto slots = Equipment::Instance().Slots();
    std::erase_if(slots, [](auto& slot) { return !slot->Weapon.IsVisibleInShop; });
    // Drops slots that have no card and fills up with null: 3 slots for 5 cards leave the last two
    // null, and Setup hides those cards. The list is a copy, so the equipment keeps its own order
    // and length.
    slots.resize(SlotItems.size());
    for (size_t i = 0; i < slots.size(); ++i) SlotItems[i]->Setup(slots[i]);
    BowImage->SetTextureObj(EquipmentDatabase::CurrentSettingEquipment().Image.value_or(MirkBundleObject()));
}
void SmithSlotGroupGUI::describe(Types& types) {
    auto d = types.add<SmithSlotGroupGUI, BaseBehaviour>("SmithSlotGroupGUI");
    FIELD(d, SlotItems);
    FIELD(d, BowImage);
}

}  // namespace Mirk
