// SkeletonBomber: carries a lit bomb before its chest, which keeps arrows off. Whoever hits it elsewhere is rid of both.
#pragma once
#include "content/sounds/sound.h"
#include "enemies/skeletons/skeletonbase.h"

namespace Mirk {

class SkeletonBomber : public SkeletonBase {
public:
    void Reset(int lane, int enemyID) override;
    void HitShield() override {}                       // it doesn't let go of its bomb
    bool CanFightWithSentry() override { return true; }  // it needs no legs for that
    bool NeedSentryFightAnimation() override { return false; }
    void StartFightWithSentry(ISentry& sentry) override;
    void onDisable() override;
    static void describe(Types& types) { types.add<SkeletonBomber, SkeletonBase>("SkeletonBomber"); }

protected:
    void OnDie() override;

private:
    Sound sparks_;
};

}  // namespace Mirk
