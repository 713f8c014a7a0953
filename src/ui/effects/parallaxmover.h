// ParallaxMover: the same sway without a camera, for the pictures of a panel: each follower goes by its own share of it.
#pragma once
#include "app/singletons/singleton.h"
#include "engine/core/event.h"

namespace Mirk {

class ParallaxMover final : public MirkSingleton<ParallaxMover> {
public:
    static inline Event<vec2> OnMove;                   // the offset in each frame, up to half a unit to each side
    bool AutoReposition = false;                        // it dies away

    void onFrame() override;
    static void describe(Types&);

private:
    vec2 previousPointer_{0}, currentPosition_{0};
};

class ParallaxMoverFollower final : public BaseBehaviour {
public:
    float distanceX = 1, distanceY = 1;                 // in the units of what it stands on; 0 to the side: it stands still

    void onEnable() override;
    void onDisable() override { moved_.end(); }         // it stays where it is
    static void describe(Types&);

private:
    Subscription moved_;
};

}  // namespace Mirk
