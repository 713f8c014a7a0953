// DynamicIAPContentGUI: what lies in an offer for some hours, how long it stands there, and the button that buys it. It closes with its
// time.
#pragma once
#include "economy/shop/dynamiciapcontroller.h"
#include "screens/shop/cardsheet.h"
#include "screens/shop/shoppanel.h"
#include "screens/shop/storewait.h"
#include "ui/effects/countdown.h"

namespace Mirk {

class DynamicIAPContentGUI final : public FadeableGUI<DynamicIAPContentGUI, ShopPanel> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/DynamicIAPContentGUI"};
    void Show(const DynamicIAPRuntimeSetting& offer);
    static void describe(Types&);

private:
    TimeKey timeKey() const override { return TimeKey::Offer; }
    void OnPurchaseButton();                // pressed

    Ref<CardSheet> Sheet;
    Ref<Text> HeaderText, SideText, PriceText;
    Ref<RuntimeImage> BackgroundImage;
    Ref<Countdown> TimeText;
    const DynamicIAPRuntimeSetting* offer_ = nullptr;
    StoreWait wait_;
};

}  // namespace Mirk
