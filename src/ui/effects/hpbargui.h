// A small bar that floats over somebody: his health in red, a charge, a shield or a time in blue. It begins full, and runs
// after the values that it is given.
//
//   if (!bar_) bar_ = HPBarGUI::Spawn(*HPTransform, 100);
//   if (bar_) bar_->SetCurrentHP(health);
//   HPBarGUI::Despawn(bar_);
#pragma once
#include "app/motion/tween.h"
#include "app/pools/poolable.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/image.h"
#include "ui/effects/uiworldfollower.h"

namespace Mirk {

class HPBarGUI : public BaseBehaviourPoolable {
public:
    static constexpr Color red{.8f, .247f, .29f, 1}, blue{.184f, .498f, .816f, 1};
    static inline constinit Ref<SceneObject> HPCanvas;  // on which bars are shown; the display sets it
    Ref<UIWorldFollower> Follower;
    Ref<CanvasGroup> Group;
    Ref<Image> BarImage;                                // its right end is the value

    static HPBarGUI* Spawn(Transform& over, float maxHP, Color color = red);  // null: there is no display
    using BaseBehaviourPoolable::Despawn;
    static void Despawn(Ref<HPBarGUI>& bar);                                  // it fades; the owner's reference is cleared
    void SetCurrentHP(float hp) { tween_->SetAmount(hp); }
    void SetBarImageColor(Color color) { BarImage->setColor(color); }

    void Free() override;
    void OnCallback(int methodID, float seconds) override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_FADE_IN = MID_DESPAWN_UNSAFE + 1, MID_FADE_OUT };
    static constexpr float FadeSpeed = 2;               // a second
    void setAlpha(float alpha);
    void show(float hp);

    float maxHP_ = 1, alpha_ = 0;
    bool leaves_ = false;
    Pooled<FloatTween> tween_;
    JobCancellationToken FadeToken;
};

}  // namespace Mirk
