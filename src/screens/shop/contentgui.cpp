/*
 * Shows what a bundle holds, with its price and the time left, and buys it as a whole. Show fills
 * the panel and then opens it, while a refresh only fills the open panel again. ParentItem is the
 * bundle on display, and an answer from the store is compared with it before the panel reacts. The
 * wait state keeps a second purchase out while one for real money is under way.
 */
#include "screens/shop/contentgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/shop/bundles.h"
#include "economy/shop/specialdealcontroller.h"
#include "engine/core/time.h"
#include "foundation/lists/search.h"
#include "screens/shop/shopgui.h"
#include "ui/effects/guifirework.h"

namespace Mirk {

void ContentGUI::Show(std::shared_ptr<PurchaseItem> bundle) {
    Setup(std::move(bundle));
    show(nullptr, Common::ID_NONE);
}

void ContentGUI::Setup(std::shared_ptr<PurchaseItem> bundle) {
    ParentItem = std::move(bundle);
    const PurchaseItem& it = *ParentItem;
    auto items = BundleItems(it);
    for (int i = 0, n = Sheet->Lay(int(items.size())); i < n; ++i) Sheet->Card<ContentItemGUI>(i).Setup(*items[size_t(i)]);

    LabelText->setText(it.Name.Value());
    ParentImage->SetTextureObj(it.Image.value_or(MirkBundleObject()));
    const bool realMoney = it.PriceType == CurrencyType::RealMoney;  // its text names the currency, and needs the whole plate
    PriceText->setText(Store::PriceString(it));
    auto& price = static_cast<RectTransform&>(PriceText->transform());
    price.setAnchoredPosition({realMoney ? 0 : 24, 0});
    price.setSizeDelta({realMoney ? -16 : -72, 0});
    PriceImage->object().setActive(!realMoney);
    PriceImage->SetTextureObj(Store::PriceSprite(it));

    const bool isPersonal = it.ID == PurchaseItem::SpecialOfferID;
    RefreshButton->setActive(isPersonal);
    RefreshText->setText(TextPart(SpecialDealController::RefreshPrice));
    auto* offer = SpecialDealController::GetItemStart(it.ID);
    TimePanel->setActive(offer);
    // The end date is copied into the countdown, so it doesn't depend on the offer's record
    // staying where it is.
    if (offer) TimeText->Run([end = offer->EndDate] { return end - utcNow(); }, [this] { hide(); });
}

void ContentGUI::OnPurchaseButton() {
    if (wait_.IsOpen() || !IsActive()) return;
    if (ParentItem->PriceType == CurrencyType::RealMoney) wait_.Begin();
    // The lambda holds its own pointer to the bundle, because ParentItem may be another one when
    // the answer comes. The wait ends before that test; otherwise an answer for a bundle no longer
    // shown would leave the button blocked.
    TryPurchaseBundle(ParentItem, [this, bundle = ParentItem] {
        wait_.End();
        if (!IsActive() || ParentItem != bundle) return;  // he didn't wait for it
        AudioManagerGenerated::Screens_gem.Play();
        GUIFireWork::PopRandom(3);
        hide();
    }, [this] { wait_.End(); });
}
void ContentGUI::OnPanelClick() {  // the store asks again; gold and gems would be gone at once
    if (ParentItem->PriceType == CurrencyType::RealMoney) OnPurchaseButton();
}
void ContentGUI::OnRefreshContent() {
    // The time is tested first, so a quick second press never reaches the refresh and its price.
    // It is noted only after a success, so a failed try can be repeated at once.
    if (time.unscaledNow < renewed_ + Common::DoublePress || !SpecialDealController::TryRefreshOffer()) return;
    renewed_ = time.unscaledNow;
    // The list is read only after the refresh, so that the panel is filled from the renewed offer
    // and not from the item it held before.
    auto items = PurchaseItemDatabase::GetAvailableItems(PurchaseCategoryType::PowerUps);
    Setup(First(items, [](auto& item) { return item->ID == PurchaseItem::SpecialOfferID; }));
}

void ContentGUI::describe(Types& types) {
    ContentItemGUI::describe(types);
    auto d = types.add<ContentGUI, ShopPanel, ISingleton>("ContentGUI");
    FIELD(d, Sheet);
    FIELD(d, LabelText);
    FIELD(d, PriceText);
    FIELD(d, RefreshText);
    FIELD(d, ParentImage);
    FIELD(d, PriceImage);
    FIELD(d, RefreshButton);
    FIELD(d, TimePanel);
    FIELD(d, TimeText);
    ACTION(d, OnPurchaseButton);
    ACTION(d, OnPanelClick);
    ACTION(d, OnRefreshContent);
}

}  // namespace Mirk
