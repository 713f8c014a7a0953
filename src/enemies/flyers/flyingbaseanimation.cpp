/*
 * Registers the flyers' animation class with its idle clip, under BaseAnimation.
 */
#include "enemies/flyers/flyingbaseanimation.h"

namespace Mirk {

void FlyingBaseAnimation::describe(Types& types) {
    auto d = types.add<FlyingBaseAnimation, BaseAnimation>("FlyingBaseAnimation");
    FIELD(d, IdleEntry);
}

}  // namespace Mirk
