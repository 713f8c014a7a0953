/*
 * Makes the skeleton's clip entries known to the type system under their member names, beside
 * those of BaseAnimation; a new entry needs its own FIELD to be described.
 */
#include "enemies/skeletons/skeletonbaseanimation.h"

namespace Mirk {

void SkeletonBaseAnimation::describe(Types& types) {
    auto d = types.add<SkeletonBaseAnimation, BaseAnimation>("SkeletonBaseAnimation");
    FIELD(d, WalkEntry); FIELD(d, CreepingEntry); FIELD(d, IdleEntry);
    FIELD(d, JumpEntry); FIELD(d, FlyEntry); FIELD(d, LandEntry); FIELD(d, Dig); FIELD(d, Hit); FIELD(d, AttackDwarfSentry); FIELD(d, AttackEntry);
    FIELD(d, AttackDoorArmEntry); FIELD(d, AttackDoorHeadEntry); FIELD(d, AttackDoorBodyEntry); FIELD(d, AttackDoorNoLegEntry);
}

}  // namespace Mirk
