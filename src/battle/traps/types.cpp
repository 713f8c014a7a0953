/*
 * Registers the traps and their bullets with Types, going from BaseTrap through BaseTrapWithAnim
 * and StepTrap to its four kinds, so that these bases come before what derives from them.
 * TrapBullet likewise follows the shooting list that holds its folder's classes.
 */
#include "battle/types.h"
#include "battle/traps/basetrapwithanim.h"
#include "battle/traps/cannonbullet.h"
#include "battle/traps/cannontrap.h"
#include "battle/traps/dwarfsentry.h"
#include "battle/traps/sentrybullet.h"
#include "battle/traps/steptraps.h"

namespace Mirk {

void describeTraps(Types& types) {
    BaseTrap::describe(types);
    BaseTrapWithAnim::describe(types);
    StepTrap::describe(types);
    BearTrap::describe(types);
    WoodSpikeTrap::describe(types);
    MetalSpikeTrap::describe(types);
    MineTrap::describe(types);
    CannonTrap::describe(types);
    SentryAnimation::describe(types);
    DwarfSentry::describe(types);
    TrapBullet::describe(types);
    CannonBullet::describe(types);
    SentryBullet::describe(types);
}

}  // namespace Mirk
