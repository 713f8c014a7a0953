// HitEvent: a place on an enemy's body where arrows meet it. It stands on an object with a collider that follows a bone, and
// on a layer that arrows see: not on the enemies' own.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/physics/collider.h"
#include "enemies/zones.h"

namespace Mirk {

class Arrow;
class BaseEnemy;

class HitEvent : public BaseBehaviour {
public:
    HitTypeEnum HitType{};
    HitEffectTypeEnum HitEffectType{};  // what its surface throws up
    bool Repels = false;                // magic: the blow counts, but the arrow is gone
    Ref<BaseEnemy> HitInterface;        // whose body it is; by itself the nearest one above
    Ref<Collider> HitCollider;
    HitTypeEnum ReportHitType{};        // as which place it counts: a lesson may ask for another one

    void OnArrowEffect(vec3 position);  // an arrow has struck here
    bool OnArrowHit(Arrow& arrow);      // true: it bounces off, and is gone

    // Figures turn to the player inside their lane, arrows fly exactly in its plane: the zone follows its bone along the lane
    // and in height, and lies in the plane.
    void KeepInLane();

    void MirkAwake() override;
    static void describe(Types&);

private:
    vec3 center_{0};  // of the collider, as the rig has it
};

}  // namespace Mirk
