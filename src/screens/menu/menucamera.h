// MenuCamera: the eye on the castle's yard. It looks at one of two places and turns between them in half a second, while branches
// rush past. A place is an object with the point that is looked at, and below it one where the camera stands, kept in the frame by
// SafeFrame. Only MainMenuControl turns it.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "engine/core/event.h"
#include "engine/render/foreground.h"
#include "ui/effects/parallaxcamera.h"
#include "ui/panels/common.h"

namespace Mirk {

enum class LookAtTypeEnum : int { Characters, BlackSmith };

class MenuCamera final : public MirkSingleton<MenuCamera>, public virtual ICallbackReceiver {
public:
    static constexpr float MoveDuration = 0.5f, FadeUp = 0.2f, Thickest = 0.5f;  // seconds; of the branches
    LookAtTypeEnum LookAt = LookAtTypeEnum::Characters;  // changes as soon as a turn begins
    std::vector<Ref<Transform>> CameraTransforms, LookAtTransforms;  // by place
    Ref<ParallaxCamera> ParallaxScript;
    Ref<Foreground> Branches;
    Event<> OnRest;                                      // it has come to its place

    void SetLookAt(LookAtTypeEnum lookTo, bool instant);
    bool IsTransitioning() const { return TurnToken.IsRunning(); }

    void OnCallback(int methodID, float share) override;
    void onLate() override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_TURN, MID_TURN_END };
    Transform& place() const { return *CameraTransforms[size_t(LookAt)]; }
    void stand();                                        // at its place, at once

    vec3 startPosition_{0}, standsAt_{0};
    quat startRotation_{1, 0, 0, 0};
    JobCancellationToken TurnToken;
    UIBlock turning_;
};

}  // namespace Mirk
