// RewardGUI: a chest and what lies in it, to be taken, or to be earned by a video. It opens before the player's eyes: the lid springs up,
// the prizes leap onto their plates, and gold and gems fly to their counters. The game stands still until they are there; "Take it" works
// from the first moment and skips the rest. A chest for a video shows its prizes, but stays shut until the video was seen.
#pragma once
#include <functional>
#include "app/singletons/singleton.h"
#include "screens/dialogs/rewarditemgui.h"
#include "screens/dialogs/treasurechest.h"
#include "screens/menu/purseflight.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/effects/popsin.h"

namespace Mirk {

class RewardGUI final : public MirkSingleton<RewardGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/RewardGUI"};
    static constexpr PanelLayer Layer = PanelLayer::Chosen;
    static constexpr float WIDTH = 125, PADDING = 10;
    static inline std::string CustomRewardDescription, CustomRewardTitle;  // for the next video's chest alone

    // Exactly one of the two is called, once the player has answered.
    void Show(const ChestReward& reward, std::function<void()> success, std::function<void()> fail);
    bool IsVisible() const { return object().activeInScene(); }
    void onFrame() override;
    void onDisable() override;
    static void describe(Types&);

private:
    static constexpr float Leaps = 0.9f, NextLeaps = 0.22f;        // seconds since the chest touched down
    static constexpr float Aside = 300, LeaveTime = 0.2f;
    void showTexts();
    void lay(const std::vector<std::shared_ptr<RewardItem>>& items);
    void showAt(float seconds);
    void ring(float from, float to) const;
    void showPurse(bool on);
    void sendHome();                           // gold and gems
    void Hide();
    void OnMiddleButton();                     // pressed
    void OnCloseButton() { finish(false); }
    void finish(bool earned);

    Ref<Text> FlagText, ContentText, ButtonText;
    Ref<SceneObject> CloseButton;              // there is only a video to refuse
    Ref<RewardItemGUI> DefaultGUI;             // of which each item gets a copy
    std::vector<Ref<RewardItemGUI>> Container;
    Ref<TreasureChest> Chest;
    Ref<PopsIn> Panel;
    Ref<CanvasGroup> Behind;                   // the panel: its darkness and the light of the chest
    Ref<PurseFlight> Flight;
    std::function<void()> onSuccess_, onFail_;
    std::vector<CurrencyType> kinds_;          // of the items
    std::string advertText_;
    bool rewarded_ = false, watched_ = false;  // it waits for a video; that was just seen
    bool purse_ = false;                       // shown by this
    float clock_ = 0, leaving_ = -1;           // seconds since the chest touched down, and since its prizes were taken; -1: they weren't
    int shown_ = 0;                            // which chest it is: a late video counts for no other
    CanvasUse canvas_;
};

}  // namespace Mirk
