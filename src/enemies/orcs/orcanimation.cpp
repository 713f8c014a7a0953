/*
 * Makes the orc's clip entries known to the type system under their member names, on top of
 * BaseAnimation; an entry added to the class is described once it has a FIELD here.
 */
#include "enemies/orcs/orcanimation.h"

namespace Mirk {

void OrcAnimation::describe(Types& types) {
    auto d = types.add<OrcAnimation, BaseAnimation>("OrcAnimation");
    FIELD(d, IdleEntry); FIELD(d, RunEntry); FIELD(d, AttackEntry); FIELD(d, AttackDwarfSentry);
    FIELD(d, JumpEntry); FIELD(d, FlyEntry); FIELD(d, LandEntry);
    FIELD(d, ChestHitEntry); FIELD(d, HeadHitEntry); FIELD(d, DefendChest); FIELD(d, DefendHead);
    FIELD(d, LegEntry); FIELD(d, LegLoopEntry); FIELD(d, LegChestHitEntry); FIELD(d, LegHeadHitEntry); FIELD(d, LegDeathEntry);
    FIELD(d, ChestEntry); FIELD(d, HeadEntry);
}

}  // namespace Mirk
