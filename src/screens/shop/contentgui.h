// ContentGUI: what lies in a bundle, and the button that buys all of it. The personal offer can be had anew, for gems, and closes with its
// time.
#pragma once
#include "screens/shop/cardsheet.h"
#include "screens/shop/contentitemgui.h"
#include "screens/shop/shoppanel.h"
#include "screens/shop/storewait.h"
#include "ui/effects/countdown.h"

namespace Mirk {

class ContentGUI final : public FadeableGUI<ContentGUI, ShopPanel> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "GUI/ContentGUI"};
    void Show(std::shared_ptr<PurchaseItem> bundle);
    static void describe(Types&);

private:
    TimeKey timeKey() const override { return TimeKey::BundleContents; }
    void Setup(std::shared_ptr<PurchaseItem> bundle);
    void OnPurchaseButton();                // pressed
    void OnPanelClick();
    void OnRefreshContent();

    Ref<CardSheet> Sheet;
    Ref<Text> LabelText, PriceText, RefreshText;
    Ref<RuntimeImage> ParentImage, PriceImage;
    Ref<SceneObject> RefreshButton, TimePanel;
    Ref<Countdown> TimeText;
    std::shared_ptr<PurchaseItem> ParentItem;
    StoreWait wait_;
    double renewed_ = -1;                   // when the personal offer was, in real time
};

}  // namespace Mirk
