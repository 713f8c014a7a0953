// SmithStoreLimitGUI: how much room the smith has left, and the way to more of it.
#pragma once
#include "app/events/listens.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

class SmithStoreLimitGUI final : public BaseBehaviour, public Listens<IStorageListener> {
public:
    void Refresh();
    void OnStorageChanged(int, int) override { Refresh(); }
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    void OnStoreLimitUpgrade();                 // pressed
    void OnStoreUpgradeBuy();
    void OnPurchaseFinish();
    void OnStoreUpgradeCancel();

    Ref<Text> StoreLimitQuantity;
    Ref<Image> Fill;
    PooledRef<PurchaseGUI> currentPurchaseGUI;  // stays open until he has paid, or thinks better of it
};

}  // namespace Mirk
