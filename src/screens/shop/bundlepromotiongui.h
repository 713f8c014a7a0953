// BundlePromotionGUI: a poster for one bundle, now and then as the menu comes: the first time after a start, and after a defeat, for that
// map's archer. Who closes it sees the next one less often.
#pragma once
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "screens/shop/bundlepattern.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class BundlePromotionGUI final : public FadeableGUI<BundlePromotionGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/BundlePromotionGUI"};

    static void ShowIfPossible(LevelSettingTypeEnum map);  // when the menu comes next
    static bool TryShow();                                 // true: it did
    static bool IsVisible() { return Initialized() && Instance()->IsActive(); }
    static void describe(Types&);

private:
    static Records<PurchaseItem> availableBundles(LevelSettingTypeEnum map);
    void present(std::shared_ptr<PurchaseItem> bundle);
    PanelLayer Layer() const override { return PanelLayer::OverMenu; }
    void OnCloseButton();                                  // pressed
    void OnGoToShopButton();

    static inline bool CanShowGUI = true;
    static inline LevelSettingTypeEnum requestedSetting = LevelSettingTypeEnum::None;
    static inline float CurrentPercentage = 50;

    Ref<RuntimeImage> BackgroundImage;
    Ref<Text> BundleNameText;
    // Three ways to show it: each thing with its name; their numbers alone; and the abilities that are ready sooner.
    Ref<BundlePattern> Pattern1, Pattern2, Pattern3;
    std::shared_ptr<PurchaseItem> SelectedBundle;
};

}  // namespace Mirk
