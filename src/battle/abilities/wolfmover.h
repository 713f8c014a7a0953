// WolfMover: how the wolf gets from place to place. He runs in straight lines over the flat lanes, but round the tower.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/animation/animation.h"
#include "engine/scene/routine.h"

namespace Mirk {

class WolfMover final : public BaseBehaviour {
public:
    static constexpr float Speed = 7, Arrived = 0.4f;  // units a second; away from the place
    static constexpr float TowerRadius = 4;            // he stays outside of it

    Ref<Animation> Anim;                               // "sit", "run" and "howl"

    Routine MoveTo(vec3 place);
    Routine SitDown();                                 // and tells everybody that he is back
    void onStart() override { seat_ = transform().rotation(); }
    static void describe(Types&);

private:
    void step(vec3 way);
    void turnTo(quat rotation);
    quat seat_{1, 0, 0, 0};                            // how he looks out from there
    float speed_ = 0;
};

}  // namespace Mirk
