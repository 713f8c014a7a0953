// Ballista: one heavy bolt, sent to one enemy. It finds him wherever he runs, and goes with his body.
#pragma once
#include "app/pools/poolable.h"
#include "engine/animation/animation.h"

namespace Mirk {

class BaseEnemy;

class Ballista final : public BaseBehaviourPoolable {
public:
    float Speed = 2;                           // flights a second
    Ref<Animation> BallistaAnimation;          // "fly" and "hit"

    using BaseBehaviourPoolable::Reset;
    void Reset(BaseEnemy& enemy, float delay, float speedModifier);  // in seconds
    void FreeTokens() override;
    void OnDespawn() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_AFTER_SHOOT_DELAY = MID_DESPAWN_UNSAFE + 1, MID_ON_UPDATE };
    void launch();
    void fly(float seconds);
    void arrive();

    Ref<BaseEnemy> enemy_;
    Ref<Transform> target_;
    vec3 start_{0};
    float flight_ = 0, speedModifier_ = 1;     // from 0 to 1
    JobCancellationToken AfterShootDelayToken, OnUpdateToken;
};

}  // namespace Mirk
