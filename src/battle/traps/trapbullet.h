// TrapBullet: what cannon and sentry shoot. It follows the place of the enemy that it was aimed at, however that moves, so it
// always arrives. What it does there is its kind's own affair.
#pragma once
#include "battle/shooting/basearrow.h"
#include "enemies/zones.h"

namespace Mirk {

class BaseEnemy;

class TrapBullet : public BaseArrow {
public:
    static constexpr float SecondsToFade = 2;     // of its trail, and of what bursts with it

    void Reset() override;
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types& types) { types.add<TrapBullet, BaseArrow>("TrapBullet"); }

protected:
    // To its chest, or what that enemy shows instead; arc: how high above the straight way it flies at most.
    void FlyTo(BaseEnemy& target, float seconds, float arc = 0);
    virtual void OnArrived(BaseEnemy* target, HitTypeEnum zone) = 0;  // null: it has gone meanwhile

private:
    enum { MID_FLY = MID_FIRST_OF_KIND, MID_ARRIVE };
    void fly(float share);
    void arrive();

    Ref<BaseEnemy> target_;
    Ref<Transform> place_;
    HitTypeEnum zone_{};
    vec3 from_{0}, to_{0};
    float arc_ = 0;
    JobCancellationToken FlyToken;
};

}  // namespace Mirk
