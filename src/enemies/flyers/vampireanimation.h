// VampireAnimation: what a vampire does besides flying.
#pragma once
#include "enemies/flyers/flyingbaseanimation.h"

namespace Mirk {

class VampireAnimation : public FlyingBaseAnimation {
public:
    AnimationEntry AttackEntry{"attack"}, PainEntry{"pain"}, PainLegEntry{"pain_leg"}, DeathEntry{"death"}, HitTheGroundEntry{"ground"};
    static void describe(Types&);
};

}  // namespace Mirk
