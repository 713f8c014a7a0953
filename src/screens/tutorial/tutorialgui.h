// TutorialGUI: what helps a newcomer to aim: a ring around the place that he shall hit, and a hand that shows how to pull. It presses where
// an arrow begins, glides along it, lifts off and begins again. The ring turns green when he may let go, and shakes its head at a shot that
// was none. It lies below what is said.
#pragma once
#include "app/singletons/singleton.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/recttransform.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/effects/uiworldfollower.h"

namespace Mirk {

class TutorialGUI final : public MirkSingleton<TutorialGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/TutorialGUI"};
    static constexpr float TransitionDelay = 0.2f;  // seconds of real time, of a hint's coming and going

    enum class Pull { None, Up, Down };
    void ShowAim(Pull way);                    // the only way that is needed now
    void ShowShoot();                          // the pull is right: let go
    void Refuse() { refused_ = time.unscaledNow; }
    void SetTargetCircle(vec3 place);          // in the world; it may move
    static void HideAll();
    static float RingReach();                  // from its middle, with some air around it; in pixels
    static bool IsCloseUp();                   // the kill camera shows the shot: no hint or message lies over it

    void onFrame() override;
    static void describe(Types&);

private:
    enum class Hint { None, Aim, Shoot };
    void show(Hint hint);
    void moveHand();
    Ref<CanvasGroup> AimGroup, ShootGroup, Hand;
    Ref<RectTransform> Way, Ring;              // the arrow lies in its way, and is turned with it
    Ref<UIWorldFollower> TargetIndicator;
    CanvasUse canvas_;
    Hint hint_ = Hint::None;
    Pull pull_ = Pull::None;
    double since_ = 0, refused_ = -1;          // when the hand has begun, and the ring to shake
};

}  // namespace Mirk
