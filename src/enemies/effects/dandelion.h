// Dandelion: a flower grows where an enemy has vanished, and stands there for a minute. Among graves it is a candle.
#pragma once
#include "app/pools/poolable.h"

namespace Mirk {

class Dandelion : public BaseBehaviourPoolable {
public:
    static constexpr float Grows = 0.5f, Stands = 60, Withers = 1;  // seconds
    float MinSize = 1, MaxSize = 1;

    static void Spawn(vec3 position);  // on the ground near there; nothing where there is none
    void Reset() override;
    void OnCallback(int methodID, float time) override;
    void FreeTokens() override;
    static void describe(Types&);

private:
    enum { MID_GROW = MID_DESPAWN_UNSAFE + 1, MID_WITHER };
    float size_ = 1;
    JobCancellationToken GrowToken, WitherToken;
};

}  // namespace Mirk
