/*
 * Shows one item of the shop as a card and handles its press. A press renews a personal offer
 * already bought, opens the contents of a bundle, or asks in a dialog whose buy button leads
 * through pay to the store. All of this reads cachedItem, which Setup replaces when the card is
 * used for another item, so an open dialog must not outlive that change. Items paid with an advert
 * are also checked again and again for a video.
 */
#include "screens/shop/shopitemgui.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/payments/store.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/services/wexaads.h"
#include "economy/shop/specialdealcontroller.h"
#include "engine/core/clock.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/shop/contentgui.h"
#include "screens/shop/shopgui.h"

namespace Mirk {
namespace {

// Health packs follow on one another: the name says which one it is.
std::string nameOf(const PurchaseItem& item) {
    std::string name(item.Name.Value());
    if (item.RewardType != CurrencyType::HPRegen) return name;
    int bought = 0;
    for (auto& id : WexaDataController::PurchasedItems()) bought += id.find("health_pack") != std::string::npos;
    // None bought gives I/III, one gives II/III; from two on it stays at III/III.
    return name + ' ' + std::string(size_t(std::min(bought, 2) + 1), 'I') + "/III";
}
bool isBoughtOffer(const PurchaseItem& item) {
    return item.ID == PurchaseItem::SpecialOfferID && WexaDataController::PurchasedItems().Contains(item.ID);
}

}  // namespace

void ShopItemGUI::Setup(std::shared_ptr<PurchaseItem> item) {
    // A repaint with the same item leaves the dialog open.
    if (cachedItem && cachedItem->ID != item->ID) close();  // it would pay for the new one
    cachedItem = std::move(item);
    const PurchaseItem& it = *cachedItem;
    Label->setText(nameOf(it));
    ItemImage->SetTextureObj(it.Image.value_or(MirkBundleObject()));

    auto* offer = it.LimitedTimeOnly() ? SpecialDealController::GetItemStart(it.ID) : nullptr;
    // An item whose reward is practically zero has no amount to show, so the time left can take
    // that place. The two texts are never shown together.
    const bool pays = std::abs(it.Reward) > 0.1f;
    TimeText->object().setActive(offer && !pays);
    if (offer) TimeText->Run([end = offer->EndDate] { return end - utcNow(); }, [] { ShopGUI::Instance()->RequestRepaint(); });
    RewardText->object().setActive(pays);
    RewardText->setText(Store::RewardString(it));

    const std::string& own = it.CustomFlagText.value_or("");
    LimitedTimeOnly->setActive(it.LimitedTimeOnly() || it.OneTimeOnly || !own.empty());
    // The item's own text wins, then one time only, then limited time: an item that is both says
    // one time only. The text is set even when the flag stays hidden.
    FlagText->setText(!own.empty() ? own : LanguageManager::Get(it.OneTimeOnly ? LanguageManagerGenerated::one_time_only : LanguageManagerGenerated::limited_time_only));
    Next->setActive(it.ID == PurchaseItem::SpecialOfferID);
    setPrice();
}
void ShopItemGUI::setPrice() {
    const PurchaseItem& item = *cachedItem;
    // Real money needs a product from the store. Until there is one the card can't be pressed, and
    // ClosedText stands in place of the price.
    const bool known = item.PriceType != CurrencyType::RealMoney || IAPStoreProxy::GetProduct(item.ID);
    PriceText->setText(isBoughtOffer(item) ? LanguageManager::GetFormat(LanguageManagerGenerated::offer_refresh, SpecialDealController::RefreshPrice) : Store::PriceString(item));
    MirkBundleObject currency = Store::GetImage(item.PriceType);
    PriceImage->object().setActive(currency.GUID.has_value());
    PriceImage->SetTextureObj(currency);
    OnClickHandler->setInteractable(known);
    PriceObject->setActive(known);
    ClosedText->object().setActive(!known);

    // The card may have shown an advert item before. If its check went on, it would overwrite the
    // state of the button just set for the new item.
    OnUpdateToken.Cancel();
    if (item.PriceType != CurrencyType::Advert) return;
    OnUpdateToken = CallbackManager::RepeatCallback(this, 0, 0.5f);
    // Called once by hand, so the card is right at once and not only after the first interval.
    OnUpdate();
}
void ShopItemGUI::OnUpdate() {
    const bool ready = WexaAds::IsRewardVideoReadyToShow();
    OnClickHandler->setInteractable(ready);
    PriceObject->setActive(ready);
    ClosedText->object().setActive(!ready);
}

// ---- pressed

void ShopItemGUI::Click() {
    // Must come before the test for contents, since a bought offer that still lists some would
    // otherwise open its contents instead of being renewed.
    if (isBoughtOffer(*cachedItem)) {
        if (SpecialDealController::TryRefreshOffer()) ShopGUI::Instance()->RequestRepaint();
    } else if (!cachedItem->BundleContent.empty()) {
        ContentGUI::Instance()->Show(cachedItem);
    } else {
        ask();
    }
}
void ShopItemGUI::ask() {
    // dialog_ is overwritten next, and a dialog still open would then be out of this card's reach.
    close();
    dialog_ = PurchaseGUIPool::Get(ShopGUI::DialogLayer);
    const PurchaseItem& item = *cachedItem;
    dialog_->SetImageSprite(item.Image.value_or(MirkBundleObject()));
    if (item.PriceType == CurrencyType::Advert) {
        dialog_->SetBuyText(LanguageManagerGenerated::get_inapp_advert());
        dialog_->SetDescription(LanguageManager::GetFormat(LanguageManagerGenerated::purchase_advert_confirmation, item.RewardInt()));
    } else {
        dialog_->SetPrice(Store::PriceString(item));
        dialog_->SetPriceSprite(Store::PriceSprite(item));
        // The description can use {0} for the reward and {1} for the price.
        dialog_->SetDescription(FastString::Format(item.Description.Value(), item.RewardInt(), Store::PriceString(item)));
    }
    dialog_->CancelAction = [this] { close(); };
    // The action reads cachedItem only when it is pressed, not when the dialog is drawn.
    dialog_->BuyAction = [this] { pay(); };
    dialog_->Draw();
}
void ShopItemGUI::pay() {
    close();
    if (cachedItem->PriceType == CurrencyType::RealMoney) wait_.Begin();
    // The answer may come when the card is gone, so the reference is tested first. The captured
    // item stays alive until then, even if the card has moved on to another. Success and failure
    // end alike here; the shop does the repaint when it hears of the purchase.
    auto end = [me = Ref(this), item = cachedItem] { if (me) me->wait_.End(); };
    Store::TryPurchase(*cachedItem, end, end);
}
void ShopItemGUI::close() {
    if (dialog_) dialog_->Hide();
}

void ShopItemGUI::describe(Types& types) {
    auto d = types.add<ShopItemGUI, BaseBehaviour>("ShopItemGUI");
    FIELD(d, Label);
    FIELD(d, RewardText);
    FIELD(d, PriceText);
    FIELD(d, FlagText);
    FIELD(d, ClosedText);
    FIELD(d, ItemImage);
    FIELD(d, PriceImage);
    FIELD(d, TimeText);
    FIELD(d, PriceObject);
    FIELD(d, LimitedTimeOnly);
    FIELD(d, Next);
    FIELD(d, OnClickHandler);
    ACTION(d, Click);
}

}  // namespace Mirk
