/*
 * Draws one bow card from its index, the player's level and the saved state of that bow. Setup
 * gives the index, and afterwards the card redraws itself on enabling and on changes of equipment
 * or highlight. A press only moves the highlight; the equip button changes the bow in hand as
 * well.
 */
#include "screens/smith/bowitemgui.h"
#include "content/pictures/images.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/shop/equipment.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void BowItemGUI::Setup(int bow) {
    currentEquipmentIndex = bow;
    Refresh();
}
void BowItemGUI::onEnable() {
    Join();
    Refresh();
}

void BowItemGUI::Refresh() {
    // onEnable can come before Setup, while the index is still -1.
    if (currentEquipmentIndex < 0) return;
    const EquipmentData& data = EquipmentDatabase::GetEquipmentForSetting(currentEquipmentIndex, Profile::SelectedSetting());
    const EquipmentState& state = *Profile::SelectedMapSetting().Equipments->at(size_t(currentEquipmentIndex));
    const bool open = data.HasEnoughXP();
    NameText->setText(data.Name.Value());
    BowImage->SetTextureObj(data.Image.value_or(MirkBundleObject()));
    BowImage->setMaterial(state.Bought || open ? nullptr : Images::Instance().GrayscaleMaterial);
    Frame->setActive(currentEquipmentIndex == Equipment::Instance().HighlightedEquipment);
    // One of four shows: a bought bow has the equip button or the tick, one not bought has its
    // price or, below the needed level, the lock. The conditions exclude each other, so two can't
    // show together.
    EquipPanel->setActive(state.Bought && !state.Equipped);
    Tick->setActive(state.Bought && state.Equipped);
    PricePanel->setActive(!state.Bought && open);
    LockImage->setActive(!state.Bought && !open);
    PriceText->setText(TextPart(data.PriceInt()));
    LockText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::trap_level, data.LevelRequirementString()));
    GreenIcon->setActive(open && !state.Seen);
}

void BowItemGUI::OnSelect() { Equipment::Instance().SelectEquipment(currentEquipmentIndex); }
void BowItemGUI::OnEquipButton() {
    Equipment::Instance().UseEquipment(currentEquipmentIndex);
    AudioManagerGenerated::Screens_unlock.Play();
    // The highlight follows last, so a redraw that it causes comes after the change of bow.
    OnSelect();
}

void BowItemGUI::describe(Types& types) {
    auto d = types.add<BowItemGUI, BaseBehaviour>("BowItemGUI");
    FIELD(d, NameText);
    FIELD(d, PriceText);
    FIELD(d, LockText);
    FIELD(d, BowImage);
    FIELD(d, Frame);
    FIELD(d, EquipPanel);
    FIELD(d, Tick);
    FIELD(d, PricePanel);
    FIELD(d, LockImage);
    FIELD(d, GreenIcon);
    ACTION(d, OnSelect);
    ACTION(d, OnEquipButton);
}

}  // namespace Mirk
