/*
 * Picks one bundle at random from those on offer and shows it as a poster. ShowIfPossible only
 * notes a wish in static state; TryShow later tests it, and takes it back once a poster is really
 * shown. From the poster the player either closes it, which lowers the chance of later ones, or
 * goes on to where the bundle is sold.
 */
#include "screens/shop/bundlepromotiongui.h"
#include "content/pictures/images.h"
#include "content/tables/purchaseitemdatabase.h"
#include "economy/services/iapstoreproxy.h"
#include "foundation/lists/pick.h"
#include "foundation/random/randomextension.h"
#include "screens/shop/contentgui.h"
#include "screens/shop/shopgui.h"

namespace Mirk {

void BundlePromotionGUI::ShowIfPossible(LevelSettingTypeEnum map) {
    requestedSetting = map;
    CanShowGUI = true;
}
bool BundlePromotionGUI::TryShow() {
    if (!CanShowGUI) return false;
    auto bundles = availableBundles(requestedSetting);
    if (bundles.empty()) return false;
    // Without a map there is no roll, so the first poster after a start is certain if a bundle is
    // there. A failed roll leaves CanShowGUI set, and the next call rolls again.
    if (requestedSetting != LevelSettingTypeEnum::None && !RandomExtension::Percentage(CurrentPercentage)) return false;
    CanShowGUI = false;
    Instance()->present(bundles[size_t(RandomIndex(bundles))]);
    return true;
}

// Those of the map's archer, or of all, and the one for all abilities; as far as they can be had here.
Records<PurchaseItem> BundlePromotionGUI::availableBundles(LevelSettingTypeEnum map) {
    Records<PurchaseItem> found;
    for (auto& item : PurchaseItemDatabase::Instance().Items) {
        // The distance from BundleAdam is compared with the map's number, so both enums must keep
        // the heroes in the same order: the type two after BundleAdam belongs to map 2.
        const int hero = int(item->RewardType) - int(CurrencyType::BundleAdam);
        const bool isHero = hero >= 0 && hero < mapCount && (map == LevelSettingTypeEnum::None || int(map) == hero);
        const bool sold = item->PriceType != CurrencyType::RealMoney || IAPStoreProxy::GetProduct(item->ID);
        if ((isHero || item->RewardType == CurrencyType::GlobalCDReduction) && sold && item->IsAvailable()) found.push_back(item);
    }
    return found;
}

void BundlePromotionGUI::present(std::shared_ptr<PurchaseItem> bundle) {
    SelectedBundle = std::move(bundle);
    const bool isHero = SelectedBundle->RewardType != CurrencyType::GlobalCDReduction, first = RandomExtension::Boolean();
    // One draw settles both pattern and background, so that they match: Pattern1 with picture 1,
    // Pattern2 with picture 2. The bundle for all abilities has Pattern3 and picture 1.
    BundlePattern& chosen = !isHero ? *Pattern3 : first ? *Pattern1 : *Pattern2;
    for (auto& pattern : {Pattern1, Pattern2, Pattern3}) pattern->object().setActive(pattern.get() == &chosen);
    chosen.Setup(*SelectedBundle);
    BundleNameText->setText(SelectedBundle->Name.Value());
    BackgroundImage->SetTextureObj(Images::Instance().GetPromoBackgroundImage(*SelectedBundle, !isHero || first ? 1 : 2));
    show(nullptr, Common::ID_NONE);
}

void BundlePromotionGUI::OnCloseButton() {
    // Counts only if the panel really closed: the chance goes from 50 to 45, then to 40.5.
    if (hide()) CurrentPercentage *= 0.9f;
}
void BundlePromotionGUI::OnGoToShopButton() {
    if (!hide()) return;
    if (SelectedBundle->RewardType == CurrencyType::GlobalCDReduction) ShopGUI::ShowSpecialOffer();
    else ContentGUI::Instance()->Show(SelectedBundle);
}

void BundlePromotionGUI::describe(Types& types) {
    BundlePattern::describe(types);
    auto d = types.add<BundlePromotionGUI, FadeablePanel, ISingleton>("BundlePromotionGUI");
    FIELD(d, BackgroundImage);
    FIELD(d, BundleNameText);
    FIELD(d, Pattern1);
    FIELD(d, Pattern2);
    FIELD(d, Pattern3);
    ACTION(d, OnCloseButton);
    ACTION(d, OnGoToShopButton);
}

}  // namespace Mirk
