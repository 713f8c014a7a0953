/*
 * Registers each clip entry that SkeletonBoss plays or measures under its field name; one added to
 * the header needs a FIELD here as well to be known to the type.
 */
#include "enemies/skeletons/skeletonbossanimation.h"

namespace Mirk {

void SkeletonBossAnimation::describe(Types& types) {
    auto d = types.add<SkeletonBossAnimation, BaseAnimation>("SkeletonBossAnimation");
    FIELD(d, IdleEntry); FIELD(d, WalkEntry); FIELD(d, DeathEntry);
    FIELD(d, RechargeStartEntry); FIELD(d, RechargeHitEntry); FIELD(d, RechargeHitLargeEntry); FIELD(d, RechargeLoopEntry); FIELD(d, RechargeEndEntry);
    FIELD(d, SummonEntry); FIELD(d, TombstoneAttackEntry); FIELD(d, GhostAttackEntry); FIELD(d, DefendEntry); FIELD(d, AttackEntry);
}

}  // namespace Mirk
