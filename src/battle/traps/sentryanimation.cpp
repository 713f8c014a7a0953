/*
 * Makes the dwarf's set of clips known to the type registry, with each animation entry listed as a
 * field.
 */
#include "battle/traps/sentryanimation.h"

namespace Mirk {

void SentryAnimation::describe(Types& types) {
    auto d = types.add<SentryAnimation, BaseAnimation>("SentryAnimation");
    FIELD(d, IdleEntry); FIELD(d, GoblinAttackEntry); FIELD(d, OrcAttackEntry); FIELD(d, GoblinPainEntry); FIELD(d, OrcPainEntry);
    FIELD(d, WeaponToGun); FIELD(d, WeaponToSword); FIELD(d, ShootEntry);
}

}  // namespace Mirk
