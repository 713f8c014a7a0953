// Lightning: one stroke from the dwarf's eye at one enemy, who vanishes in it. Two strike at once, and only one of them kills. It runs
// in real time, also while the game stands still.
#pragma once
#include "app/pools/poolable.h"
#include "enemies/effects/zigzag.h"

namespace Mirk {

class BaseEnemy;

class Lightning final : public BaseBehaviourPoolable {
public:
    static constexpr float Duration = 0.3f, KillTime = 0.3f;  // seconds; share of them, after which he dies

    Ref<Zigzag> Bolt;

    using BaseBehaviourPoolable::Reset;
    void Reset(BaseEnemy& enemy, bool kills);
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_ON_LIGHTNING_MOVE = MID_DESPAWN_UNSAFE + 1 };
    void kill();
    Ref<BaseEnemy> enemy_;
    bool kills_ = false;                       // he is still to die by it
    JobCancellationToken OnLightningMoveToken;
};

}  // namespace Mirk
