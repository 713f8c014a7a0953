// TrapPropertyGUI: one of a trap's two properties: its value, the next one, and what that costs.
#pragma once
#include <functional>
#include "engine/ui/graphics/image.h"
#include "engine/ui/text/text.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

class TrapPropertyGUI final : public BaseBehaviour {
public:
    bool Second = false;                    // of the two
    std::function<void()> OnUpgraded;
    void Setup(int trap);
    void onDisable() override { dismiss(); }
    static void describe(Types&);

private:
    void Purchase();                        // pressed: asks first
    void pay();
    void dismiss();

    Ref<Text> NameText, ValueText, NextText, PriceText;
    std::vector<Ref<Image>> Steps;          // one for each level
    std::vector<Ref<SceneObject>> UpgradeObjects;  // gone with the last level
    Color EmptyColor = white;               // of a step that isn't reached
    int trap_ = 0;
    PooledRef<PurchaseGUI> currentPurchaseGUI;
};

}  // namespace Mirk
