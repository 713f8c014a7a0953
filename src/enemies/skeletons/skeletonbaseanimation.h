// SkeletonBaseAnimation: the clips of the dead. They have none for their end: there they fall apart.
#pragma once
#include "enemies/baseanimation.h"

namespace Mirk {

class SkeletonBaseAnimation : public BaseAnimation {
public:
    // on its way
    AnimationEntry WalkEntry = AnimationEntry::Gait("walk"), CreepingEntry = AnimationEntry::Gait("creep"), IdleEntry{{"idle"}, Soft};
    AnimationEntry JumpEntry{"jump_jump"}, FlyEntry{{"jump_fly"}, Soft}, LandEntry{"jump_land"}, Dig{"dig"};
    AnimationEntry Hit{"hit"}, AttackDwarfSentry{{"sentry_attack"}, Soft};
    AnimationEntry AttackEntry{"throw"};                    // of one that throws
    // at the door, with arms, with the head, with the body, and from the ground
    AnimationEntry AttackDoorArmEntry{{"knock_arm"}, Soft}, AttackDoorHeadEntry{{"knock_head"}, Soft};
    AnimationEntry AttackDoorBodyEntry{{"knock_body"}, Soft}, AttackDoorNoLegEntry{{"knock_floor"}, Soft};
    static void describe(Types&);

private:
    static constexpr float Soft = AnimationEntry::Soft;
};

}  // namespace Mirk
