/*
 * Fills one card of a bundle with the name, picture and reward of its item.
 */
#include "screens/shop/contentitemgui.h"
#include "economy/payments/store.h"
#include "foundation/text/faststring.h"

namespace Mirk {

void ContentItemGUI::Setup(const PurchaseItem& item) {
    Label->setText(item.Name.Value());
    ItemImage->SetTextureObj(item.Image.value_or(MirkBundleObject()));
    ItemImage->transform().setLocalScale(item.ImageScale);
    AdditionalBonus->setActive(item.AdditionalBonusFlag);
    // The key is optional, so its presence is tested before its text. A description serves as the
    // format for the reward's number; without one the store words the reward.
    const bool described = item.Description.key && !item.Description.key->empty();
    RewardText->setText(described ? FastString::Format(item.Description.Value(), item.RewardInt()) : Store::RewardString(item));
}

void ContentItemGUI::describe(Types& types) {
    auto d = types.add<ContentItemGUI, BaseBehaviour>("ContentItemGUI");
    FIELD(d, Label);
    FIELD(d, RewardText);
    FIELD(d, ItemImage);
    FIELD(d, AdditionalBonus);
}

}  // namespace Mirk
