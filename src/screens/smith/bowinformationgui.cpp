/*
 * Fills the panel for the highlighted bow and sells it. The highlight in Equipment is the shared
 * state: LookAtNext sets it, and looksAt reads it anew for each use, so nothing here keeps an
 * index. Changes of equipment or highlight redraw everything through Refresh, while a change of
 * gold redraws only the requirements. Listening lasts from onEnable to onDisable.
 */
#include "screens/smith/bowinformationgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/shop/equipment.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/effects/guifirework.h"

namespace Mirk {

namespace {
int looksAt() { return Equipment::Instance().HighlightedEquipment; }
EquipmentData& bow() { return EquipmentDatabase::GetEquipmentForSetting(looksAt(), Profile::SelectedSetting()); }
std::string specialArrows(const Weapon& weapon) {
    const int slots = weapon.SpecialSlotCount();
    // 3 slots of 10 give "3 × 10"; a bow without slots gives a plain "0" instead of a product.
    return slots ? FastString::Format("{0} × {1}", slots, weapon.SpecialGroupQuantity()) : "0";
}
}  // namespace

void BowInformationGUI::LookAtNext() {
    // FindIndex gives the first bow not bought: with the first two bought and the third not, that
    // is 2. A negative result means that he has them all, and the one in hand is taken.
    const int next = FindIndex(*Profile::SelectedMapSetting().Equipments, [](auto& state) { return !state->Bought; });
    Equipment::Instance().SelectEquipment(next < 0 ? EquipmentDatabase::EquipmentIndexBySetting(Profile::SelectedSetting()) : next);
}
void BowInformationGUI::onEnable() {
    Join();
    Refresh();
}

void BowInformationGUI::Refresh() {
    const Weapon &weapon = bow().VisibleWeapon(), &inHand = EquipmentDatabase::CurrentSettingEquipment().VisibleWeapon();
    ArrowName->setText(bow().Name.Value());
    BowImage->SetTextureObj(bow().Image.value_or(MirkBundleObject()));
    ArrowSpeedInfo->setText(bow().ForceText.Value());
    NormalArrowInfo->setText(TextPart(weapon.NormalGroupQuantity()));
    SpecialArrowInfo->setText(specialArrows(weapon));
    NormalArrowInHand->setText(TextPart(inHand.NormalGroupQuantity()));
    SpecialArrowInHand->setText(specialArrows(inHand));
    // Addresses are compared, not quantities: another bow shows the comparison even if its numbers
    // are equal.
    for (auto& part : Comparison) part->setActive(&weapon != &inHand);
    RefreshRequirement();
}
void BowInformationGUI::RefreshRequirement() {
    // This needs a valid highlight: a negative one would become a huge size_t, and at() would
    // throw.
    const bool bought = Profile::SelectedMapSetting().Equipments->at(size_t(looksAt()))->Bought;
    RequirementPanel->setActive(!bought);
    BowImage->object().setActive(bought);
    // A bought bow hides the panel, so the labels in it may keep their old text.
    if (bought) return;
    const EquipmentData& data = bow();
    BuyButton->setInteractable(data.CanBeBought());
    BuyText->setText(TextPart(data.PriceInt()));
    LevelFulfillment->SetIsOn(data.HasEnoughXP());
    LevelRequirementText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::trap_level, data.LevelRequirementString()));
    CurrentLevelText->setText(Profile::CurrentLevelString());
    CurrentLevelText->setColor(data.HasEnoughXP() ? EnoughColor : MissingColor);
    PriceFulfillment->SetIsOn(data.HasEnoughGold());
    PriceRequirementText->setText(TextPart(data.PriceInt()));
    CurrentMoneyText->setText(TextPart(Profile::Gold()));
    CurrentMoneyText->setColor(data.HasEnoughGold() ? EnoughColor : MissingColor);
}

void BowInformationGUI::Buy() {
    // A refused purchase ends without sound or firework. Redrawing is left to the listeners.
    if (!Equipment::Instance().TryPurchaseEquipment(looksAt())) return;
    AudioManagerGenerated::Screens_buy.Play();
    GUIFireWork::PopRandom(2);
}

void BowInformationGUI::describe(Types& types) {
    auto d = types.add<BowInformationGUI, BaseBehaviour>("BowInformationGUI");
    FIELD(d, ArrowName);
    FIELD(d, ArrowSpeedInfo);
    FIELD(d, NormalArrowInfo);
    FIELD(d, SpecialArrowInfo);
    FIELD(d, NormalArrowInHand);
    FIELD(d, SpecialArrowInHand);
    FIELD(d, Comparison);
    FIELD(d, RequirementPanel);
    FIELD(d, BowImage);
    FIELD(d, BuyButton);
    FIELD(d, LevelFulfillment);
    FIELD(d, PriceFulfillment);
    FIELD(d, LevelRequirementText);
    FIELD(d, CurrentLevelText);
    FIELD(d, PriceRequirementText);
    FIELD(d, CurrentMoneyText);
    FIELD(d, BuyText);
    FIELD(d, EnoughColor);
    FIELD(d, MissingColor);
    ACTION(d, Buy);
}

}  // namespace Mirk
