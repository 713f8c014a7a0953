// RewardGUI: what lies in a chest, to be taken, or to be earned by a video.
#pragma once
#include <functional>
#include "app/singletons/singleton.h"
#include "content/pictures/runtimeimage.h"
#include "economy/rewards/chestreward.h"
#include "engine/ui/text/text.h"
#include "ui/canvas/canvasprovider.h"

namespace Mirk {

class RewardItemGUI final : public BaseBehaviour {
public:
    void Setup(const RewardItem& item);
    static void describe(Types&);

private:
    Ref<RuntimeImage> Image;
    Ref<Text> MiddleText, BottomText;
};

class RewardGUI final : public MirkSingleton<RewardGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/RewardGUI"};
    static constexpr int Layer = 75;
    static constexpr float WIDTH = 125, PADDING = 10;
    static inline std::string CustomRewardDescription, CustomRewardTitle;  // for the next video's chest alone

    // Exactly one of the two is called, once the player has answered.
    void Show(const ChestReward& reward, std::function<void()> success, std::function<void()> fail);
    bool IsVisible() const { return object().activeInScene(); }
    static void describe(Types&);

private:
    void Hide();
    void OnMiddleButton();                     // pressed
    void OnCloseButton() { finish(false); }
    void finish(bool earned);

    Ref<Text> FlagText, ContentText, ButtonText;
    Ref<SceneObject> CloseButton;              // there is only a video to refuse
    Ref<RewardItemGUI> DefaultGUI;             // of which each item gets a copy
    std::vector<Ref<RewardItemGUI>> Container;
    std::function<void()> onSuccess_, onFail_;
    std::string advertText_;
    bool rewarded_ = false, gems_ = false;
    int shown_ = 0;                            // which chest it is: a late video counts for no other
    CanvasUse canvas_;
};

}  // namespace Mirk
