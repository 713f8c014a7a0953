// OrcAnimation: the clips of an orc.
#pragma once
#include "enemies/baseanimation.h"

namespace Mirk {

// Pairs the moments of an orc's life with clip names, some with a fade of their own. There are two
// sets of hits and deaths, one for the upright orc and one for the kneeling, and OrcElit chooses
// between them by its state; it names the death clips by member pointer.
class OrcAnimation : public BaseAnimation {
public:
    AnimationEntry IdleEntry{{"idle"}, Soft}, RunEntry{{"run"}, Soft}, AttackEntry{"attack"}, AttackDwarfSentry{{"sentry_attack"}, Soft};
    AnimationEntry JumpEntry{"leap"}, FlyEntry{{"leap_fly"}, Soft}, LandEntry{"leap_land"};
    AnimationEntry ChestHitEntry{"chest_hit"}, HeadHitEntry{"head_hit"}, DefendChest{"defend_chest"}, DefendHead{"defend_head"};  // on top of the run
    AnimationEntry LegEntry{{"kneel"}, 0.12f}, LegLoopEntry{{"kneel_loop"}, Soft};
    AnimationEntry LegChestHitEntry{"kneel_chest_hit"}, LegHeadHitEntry{"kneel_head_hit"}, LegDeathEntry{"kneel_death"};
    AnimationEntry ChestEntry{"chest_death"}, HeadEntry{"head_death"};
    static void describe(Types&);

private:
    static constexpr float Soft = AnimationEntry::Soft;
};

}  // namespace Mirk
