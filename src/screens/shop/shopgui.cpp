/*
 * Runs all pages of the shop in one panel. Every way to a page goes through Setup, which gathers
 * the goods, fills the cards and reports whether there was anything to show. CurrentType and
 * LastCurrentType remember where the player is and came from, which lets hide step back instead of
 * closing. Repaints wait for the next frame, so several requests before it cost only one.
 */
#include "screens/shop/shopgui.h"
#include "content/tables/wexasettings.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/rewards/chestreward.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/services/wexaads.h"
#include "economy/shop/specialdealcontroller.h"
#include "engine/core/random.h"
#include "ui/panels/notificationgui.h"

namespace Mirk {

using enum PurchaseCategoryType;

void ShopGUI::OnSingletonInitComplete() {
    ShopPanel::OnSingletonInitComplete();
    Join();
    goodsArrived_ = IAPStoreProxy::OnGoodsArrived.add([this] {
        NotificationGUI::DisplayText(LanguageManagerGenerated::get_store_thanks(), Positive);
        RequestRepaint();
    });
}

void ShopGUI::ShowPanel(PurchaseCategoryType page) {
    // Read before Setup overwrites CurrentType. A closed shop counts as None, so a page opened
    // from outside has nothing to go back to. If Setup fails, LastCurrentType stays as it was.
    const auto before = IsActive() ? CurrentType : None;
    if (!Setup(page)) return;
    LastCurrentType = before;
    if (!show(nullptr, Common::ID_NONE)) object().setSiblingIndex(INT32_MAX);  // before a bundle that couldn't be paid
}
bool ShopGUI::hide() {
    if (LastCurrentType != PowerUps || CurrentType == PowerUps) return ShopPanel::hide();
    // Cleared before going back, so the next hide closes the shop: from useful things to gems, the
    // first hide returns to the things and the second closes.
    LastCurrentType = None;
    object().setSiblingIndex(0);  // that bundle still waits there
    return Setup(PowerUps);
}
void ShopGUI::RequestRepaint() {
    if (IsActive() && !NextFrameToken.IsRunning()) NextFrameToken = CallbackManager::CallNextFrame(this, MID_NEXT_FRAME);
}

// What a video pays depends on the player. A copy says so: the table's own item stays as it is.
static void fillVideo(std::shared_ptr<PurchaseItem>& gems) {
    gems = DeepCopy(*gems);
    gems->Reward = Prepare(WexaSettings::Instance().RewardItems.at(1), ChestTypeEnum::Rewarded)->Reward;
}

bool ShopGUI::Setup(PurchaseCategoryType page) {
    if (page == PowerUps) SpecialDealController::Update();
    auto items = PurchaseItemDatabase::GetAvailableItems(page);
    if (items.empty()) return false;
    // Stable, so goods with the same order stay as the table lists them.
    std::ranges::stable_sort(items, {}, [](auto& item) { return item->OrderInShop; });
    for (auto& item : items)
        if (page == Gem && item->PriceType == CurrencyType::Advert) fillVideo(item);
    // Just one is taken out, by chance and near the front. Of seven goods six remain; of eight
    // seven remain, and the sheet leaves out the last.
    if (std::ssize(items) > CardSheet::Places) items.erase(items.begin() + random.range(0, 4));

    const bool removesAds = page == Gem && WexaAds::CanBeRemoved() && IAPStoreProxy::GetProduct("gem_pack_1");
    for (auto& label : RemoveAds) label->setActive(removesAds);

    CurrentType = page;
    auto* category = PurchaseItemDatabase::GetCategory(page);
    LabelText->setText(category->FlagText.Value());
    FlagEnds->setColor(category->Color);
    for (int i = 0, n = Sheet->Lay(int(items.size())); i < n; ++i) Sheet->Card<ShopItemGUI>(i).Setup(items[size_t(i)]);
    return true;
}

void ShopGUI::OnPurchaseFinished(bool success, Price* price) {
    // The price is looked at only after a failure. Missing gold or gems lead to their page, with a
    // message if there are no gems to be had; other currencies change nothing.
    if (success) return RequestRepaint();
    if (price->Type == CurrencyType::Gold) ShowPanel(Gold);
    if (price->Type != CurrencyType::Gem) return;
    if (HasGoods(Gem)) ShowPanel(Gem);
    else NotificationGUI::DisplayText(LanguageManagerGenerated::get_purchase_failed_gem(), Negative);
}

void ShopGUI::describe(Types& types) {
    auto d = types.add<ShopGUI, ShopPanel, ISingleton>("ShopGUI");
    FIELD(d, Sheet);
    FIELD(d, LabelText);
    FIELD(d, FlagEnds);
    FIELD(d, RemoveAds);
}

}  // namespace Mirk
