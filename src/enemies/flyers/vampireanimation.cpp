/*
 * Registers the vampire's own clips on top of the idle clip that FlyingBaseAnimation has
 * registered.
 */
#include "enemies/flyers/vampireanimation.h"

namespace Mirk {

void VampireAnimation::describe(Types& types) {
    auto d = types.add<VampireAnimation, FlyingBaseAnimation>("VampireAnimation");
    FIELD(d, AttackEntry); FIELD(d, PainEntry); FIELD(d, PainLegEntry); FIELD(d, DeathEntry); FIELD(d, HitTheGroundEntry);
}

}  // namespace Mirk
