// ShopItemGUI: one thing that the shop sells: a press asks, and then pays.
#pragma once
#include "content/pictures/runtimeimage.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/text/text.h"
#include "persistence/records/shop.h"
#include "screens/shop/storewait.h"
#include "ui/effects/countdown.h"

namespace Mirk {

class ShopItemGUI final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    void Setup(std::shared_ptr<PurchaseItem> item);
    void onDisable() override { OnUpdateToken.Cancel(); }
    void OnCallback(int, float) override { OnUpdate(); }  // a video may have come, or gone
    static void describe(Types&);

private:
    void setPrice();
    void OnUpdate();
    void Click();                       // pressed
    void ask();
    void pay();
    void close();

    Ref<Text> Label, RewardText, PriceText, FlagText, ClosedText;
    Ref<RuntimeImage> ItemImage, PriceImage;
    Ref<Countdown> TimeText;            // how long it is still offered
    Ref<SceneObject> PriceObject, LimitedTimeOnly, Next;  // its price; a ribbon; the golden edge of what is worth it
    Ref<Button> OnClickHandler;
    std::shared_ptr<PurchaseItem> cachedItem;
    PooledRef<PurchaseGUI> dialog_;
    StoreWait wait_;
    JobCancellationToken OnUpdateToken;
};

}  // namespace Mirk
