// TutorialGUI: what helps a newcomer to aim: a ring around the place that he shall hit, and a hint that says whether to aim or to let
// go. It lies below what is said.
#pragma once
#include "app/singletons/singleton.h"
#include "engine/ui/canvasgroup.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/effects/uiworldfollower.h"

namespace Mirk {

class TutorialGUI final : public MirkSingleton<TutorialGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/TutorialGUI"};
    static constexpr float TransitionDelay = 0.2f;  // seconds of real time, of a hint's coming and going

    void ShowAim() { show(Hint::Aim); }
    void ShowShoot() { show(Hint::Shoot); }     // the pull is right: let go
    void SetTargetCircle(vec3 place);           // in the world; it may move
    static void HideAll();

    void onFrame() override;
    static void describe(Types&);

private:
    enum class Hint { None, Aim, Shoot };
    void show(Hint hint);
    Ref<CanvasGroup> AimGroup, ShootGroup;
    Ref<UIWorldFollower> TargetIndicator;
    CanvasUse canvas_;
    Hint hint_ = Hint::None;
};

}  // namespace Mirk
