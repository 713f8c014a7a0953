/*
 * Shows one of a trap's two upgradable properties and sells its next level for gems. property()
 * gathers the fields of the first or the second into one view, so that the rest needn't tell them
 * apart. Setup draws that view; Purchase opens the panel, pay() raises the level once the Store
 * reports success, and OnUpgraded lets the owner redraw.
 */
#include "screens/smith/trappropertygui.h"
#include "content/pictures/images.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/trapdatabase.h"
#include "economy/payments/store.h"
#include "engine/core/format.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {

// The table and the player's record keep both properties side by side.
struct Property {
    // A reference into the player's record, so raising it changes the record itself.
    int32_t& Level;
    const std::vector<float>& Values;
    const std::vector<int32_t>& Prices;
    const LanguageKey &Name, &ValueName, &Question;
    std::string Value(int level) const { return format(Culture::device(), "{0}", Values.at(size_t(level))); }
    // The price at index Level pays for the step to Level + 1: at level 0 the first entry applies.
    int Price() const { return Prices.at(size_t(Level)); }
    bool IsBest() const { return Level >= TrapUpgradeData::MaxLevel; }
};
Property property(int trap, bool second) {
    const TrapData& data = TrapDatabase::Instance().Traps.at(size_t(trap));
    TrapUpgradeData& own = *WexaDataController::TrapUpgrades().at(size_t(trap));
    if (second) return {own.PropertyLevel2, data.PropertyValue2, data.PropertyPrice2, data.PropertyName2, data.PropertyValueName2, data.PropertyUpgradeText2};
    return {own.PropertyLevel1, data.PropertyValue1, data.PropertyPrice1, data.PropertyName1, data.PropertyValueName1, data.PropertyUpgradeText1};
}

}  // namespace

void TrapPropertyGUI::Setup(int trap) {
    trap_ = trap;
    const Property p = property(trap, Second);
    const Color color = TrapDatabase::Instance().PropertyColors.at(size_t(p.Level));
    // Level 0 already colours one step, and level 2 colours the steps 0, 1 and 2.
    for (int i = 0; i < std::ssize(Steps); ++i) Steps[size_t(i)]->setColor(i <= p.Level ? color : EmptyColor);
    NameText->setText(p.Name.Value());
    ValueText->setText(FastString::Format(p.ValueName.Value(), p.Value(p.Level)));
    for (auto& object : UpgradeObjects) object->setActive(!p.IsBest());
    // At the last level there is no next value, and at() would throw on reading one.
    if (p.IsBest()) return;
    NextText->setText(FastString::Format(p.ValueName.Value(), p.Value(p.Level + 1)));
    PriceText->setText(TextPart(p.Price()));
}

void TrapPropertyGUI::Purchase() {
    const Property p = property(trap_, Second);
    // The level is checked here as well, since the question below needs the value of the next one.
    if (currentPurchaseGUI || p.IsBest()) return;
    currentPurchaseGUI = PurchaseGUIPool::Get(OverlayLayer::Dialog);
    currentPurchaseGUI->SetPrice(p.Price());
    currentPurchaseGUI->SetPriceSprite(Images::Instance().UIGemBundleObject);
    currentPurchaseGUI->SetDescription(FastString::Format(p.Question.Value(), p.Value(p.Level), p.Value(p.Level + 1)));
    currentPurchaseGUI->CancelAction = [this] { dismiss(); };
    currentPurchaseGUI->BuyAction = [this] { pay(); };
    currentPurchaseGUI->Draw();
}
void TrapPropertyGUI::pay() {
    // The property is looked up anew here and in the callback, because the view made in Purchase
    // is gone by then.
    Store::TryPurchase(Price{property(trap_, Second).Price(), CurrencyType::Gem}, [this] {
        dismiss();
        ++property(trap_, Second).Level;
        AudioManagerGenerated::Screens_buy.Play();
        // The level has to be raised before this call, as TrapGUI answers it by running Setup
        // again.
        OnUpgraded();
    });
}
void TrapPropertyGUI::dismiss() {
    // Cancelling, paying and disabling all end here, the last of them perhaps with no panel open.
    if (currentPurchaseGUI) currentPurchaseGUI->Hide();
}

void TrapPropertyGUI::describe(Types& types) {
    auto d = types.add<TrapPropertyGUI, BaseBehaviour>("TrapPropertyGUI");
    FIELD(d, Second);
    FIELD(d, NameText);
    FIELD(d, ValueText);
    FIELD(d, NextText);
    FIELD(d, PriceText);
    FIELD(d, Steps);
    FIELD(d, UpgradeObjects);
    FIELD(d, EmptyColor);
    ACTION(d, Purchase);
}

}  // namespace Mirk
