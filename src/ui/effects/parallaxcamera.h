// ParallaxCamera: the world sways a little with the device in the player's hand, or with the pointer where nothing tells how it is
// turned. Layers of scenery shift along, each by its own depth. Both are measured to the right and up as the camera looked when it
// took its base.
//
//   ParallaxCamera::Instance()->RecachePosition();      // the camera was placed anew
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "engine/core/event.h"

namespace Mirk {

class ParallaxCamera final : public MirkSingleton<ParallaxCamera>, public Listens<IParallaxListener> {
public:
    static inline bool DisableParallax = false;         // the player's choice
    static inline Event<vec2> OnMove;                   // by how much the camera went back since the last frame
    bool AutoReposition = false;                        // the sway dies away

    void RecachePosition();

    void OnParallaxChanged(bool active) override { DisableParallax = !active; }
    void OnSingletonInitComplete() override { Join(); }  // it hears the player's choice also behind the options, where it pauses
    void onStart() override { RecachePosition(); }
    void onDestroy() override { Leave(); }
    void onFrame() override;
    static void describe(Types&);

private:
    vec3 startPosition_{0};
    quat startRotation_{1, 0, 0, 0};
    vec2 sway_{0};
};

// A layer of scenery that shifts as the camera sways. Above 0 it seems nearer than it is, below 0 farther away.
class Parallax final : public BaseBehaviour {
public:
    float distanceX = 1, distanceY = 1;                 // 0 to the side: it stands still

    void onEnable() override;
    void onDisable() override { moved_.end(); }
    static void describe(Types&);

private:
    Subscription moved_;
};

// Where a sway from -0.5 to 0.5 goes on to as the device turns, ever slower towards the edge.
vec2 SwayByRotation(vec2 sway, vec3 rotationRate);

}  // namespace Mirk
