/*
 * Offers the arrows that can fill one slot and passes the choice to Equipment. Show stores the
 * slot and fills the items before the panel opens; a pressed item then calls SelectItem with its
 * own kind. The list is built once for each opening and isn't redrawn while it stands.
 */
#include "screens/smith/equipmentgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/arrowdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/smith/arrowstacks.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void EquipmentGUI::Show(std::shared_ptr<EquipmentSlot> slot) {
    Instance()->slot_ = std::move(slot);
    Instance()->Recalculate();
    Instance()->show(nullptr, Common::ID_NONE);
}
void EquipmentGUI::Recalculate() {
    size_t count = 0;
    for (int kind : ArrowDatabase::ARROWS_IN_SHOP_ORDER) {
        const SpecialArrow& stack = *WexaDataController::Arrows().at(size_t(kind));
        if (kind == int(ArrowType::Normal) || !IsEnabled(stack) || RemainingQuantityAfterEquip(stack) <= 0) continue;
        // An accepted kind takes the next free item, so there are no gaps: three kinds light items
        // 0 to 2. at() throws if more kinds qualify than there are items.
        SlotItems.at(count)->setActive(true);
        SlotItems[count++]->get<EquipmentSlotItemGUI>()->Setup(stack);
    }
    // The count must be read here, before the loop below runs it up to the size of SlotItems.
    InfoText->setText(LanguageManager::Get(count ? LanguageManagerGenerated::equip_pick : LanguageManagerGenerated::equip_empty));
    Anvil->setActive(!count);
    while (count < SlotItems.size()) SlotItems[count++]->setActive(false);
}
void EquipmentGUI::SelectItem(int arrow) {
    if (!hide()) return;                        // one choice for each opening
    AudioManagerGenerated::Screens_unlock.Play();
    Equipment::Instance().Equip(*slot_, arrow);
}
void EquipmentGUI::describe(Types& types) {
    auto d = types.add<EquipmentGUI, FadeablePanel, ISingleton>("EquipmentGUI");
    FIELD(d, InfoText);
    FIELD(d, Anvil);
    FIELD(d, SlotItems);
    ACTION(d, Close);
}

void EquipmentSlotItemGUI::Setup(const SpecialArrow& arrow) {
    arrowInternalType = arrow.InternalType;
    ItemImage->SetTextureObj(ArrowDatabase::Instance().Get(arrowInternalType).Image.value_or(MirkBundleObject()));
    // The number is what equipping leaves over, not the whole stack.
    QuantityText->setText(TextPart(RemainingQuantityAfterEquip(arrow)));
}
void EquipmentSlotItemGUI::describe(Types& types) {
    auto d = types.add<EquipmentSlotItemGUI, BaseBehaviour>("EquipmentSlotItemGUI");
    FIELD(d, ItemImage);
    FIELD(d, QuantityText);
    ACTION(d, OnClick);
}

}  // namespace Mirk
