// SkeletonHole: torn earth where one of the dead comes up, for as long as that takes.
#pragma once
#include "app/pools/poolable.h"
#include "content/sounds/sound.h"

namespace Mirk {

class SkeletonHole final : public BaseBehaviourPoolable {
public:
    static constexpr float DISAPPEAR_DELAY = 2.5f, DISAPPEAR_DURATION = 1;  // seconds
    static void Spawn(vec3 position);
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types& types) { types.add<SkeletonHole, BaseBehaviourPoolable>("SkeletonHole"); }

private:
    enum { MID_START_DISAPPEAR = 1, MID_DISAPPEAR_ACTION };
    Sound sound_;
    JobCancellationToken DisappearToken;
};

}  // namespace Mirk
