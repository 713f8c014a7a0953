// ShopGUI: the shop, one page at a time: gold, gems, and useful things. It opens by itself where somebody can't pay, whatever he was
// about to buy.
//
//   ShopGUI::ShowSpecialOffer();
#pragma once
#include "app/events/listens.h"
#include "content/tables/purchaseitemdatabase.h"
#include "screens/shop/cardsheet.h"
#include "screens/shop/shopitemgui.h"
#include "screens/shop/shoppanel.h"

namespace Mirk {

class ShopGUI final : public FadeableGUI<ShopGUI, ShopPanel>, public Listens<IPurchaseFinishedListener> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "GUI/ShopGUI"};
    static constexpr OverlayLayer DialogLayer = OverlayLayer::ShopDialog;

    static void ShowGold() { Instance()->ShowPanel(PurchaseCategoryType::Gold); }
    static void ShowGem() { Instance()->ShowPanel(PurchaseCategoryType::Gem); }
    static void ShowSpecialOffer() { Instance()->ShowPanel(PurchaseCategoryType::PowerUps); }
    static bool HasGoods(PurchaseCategoryType page) { return !PurchaseItemDatabase::GetAvailableItems(page).empty(); }
    void ShowPanel(PurchaseCategoryType page);    // a page without goods doesn't open
    void RequestRepaint();                        // in the next frame, when all that was paid for is there

    bool hide() override;                         // from gold or gems back to the useful things, if the player came from there
    void OnPurchaseFinished(bool success, Price* price) override;
    void OnSingletonInitComplete() override;
    static void describe(Types&);

private:
    enum { MID_NEXT_FRAME = MID_FIRST_OF_PANEL };
    void OnPanelCallback(int, float) override { if (IsActive() && !Setup(CurrentType)) hide(); }  // the last thing may have been bought
    TimeKey timeKey() const override { return TimeKey::Shop; }
    bool Setup(PurchaseCategoryType page);        // false: it has no goods

    Ref<CardSheet> Sheet;
    Ref<Text> LabelText;
    Ref<Image> FlagEnds;                          // in the colour of the page
    std::vector<Ref<SceneObject>> RemoveAds;      // say on the gem page that who buys has seen the last advert
    PurchaseCategoryType CurrentType = PurchaseCategoryType::None, LastCurrentType = PurchaseCategoryType::None;
    JobCancellationToken NextFrameToken;
    Subscription goodsArrived_;
};

}  // namespace Mirk
