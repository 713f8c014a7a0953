// SkeletonBossAnimation: the clips of the lord and the king.
#pragma once
#include "enemies/baseanimation.h"

namespace Mirk {

class SkeletonBossAnimation : public BaseAnimation {
public:
    AnimationEntry IdleEntry{{"idle"}, Soft}, WalkEntry{{"walk"}, Soft}, DefendEntry{"defend"}, DeathEntry{"death"};
    AnimationEntry TombstoneAttackEntry{{"stone"}, Soft}, GhostAttackEntry{{"ghost"}, Soft}, SummonEntry{{"summon"}, Soft};
    AnimationEntry AttackEntry{{"attack"}, Soft};           // at the tower
    // while he gathers strength
    AnimationEntry RechargeStartEntry{{"gather_start"}, Soft}, RechargeLoopEntry{{"gather"}, Soft}, RechargeEndEntry{{"gather_end"}, Soft};
    AnimationEntry RechargeHitEntry{"gather_hit"}, RechargeHitLargeEntry{"gather_hit_large"};  // large: a layer has come off
    static void describe(Types&);

private:
    static constexpr float Soft = AnimationEntry::Soft;
};

}  // namespace Mirk
