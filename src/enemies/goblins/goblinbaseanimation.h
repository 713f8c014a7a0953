// GoblinBaseAnimation: the clips of a goblin. The whole family shares them; kinds that throw, dig or cast have some of their own.
#pragma once
#include "enemies/baseanimation.h"

namespace Mirk {

class GoblinBaseAnimation : public BaseAnimation {
public:
    // on its way
    AnimationEntry IdleEntry = AnimationEntry::Gait("idle"), RunEntry = AnimationEntry::Gait("scout_run");
    AnimationEntry RunInjuredEntry = AnimationEntry::Gait("limp"), ShieldWalkEntry = AnimationEntry::Gait("shield_walk");
    AnimationEntry JumpEntry{"jump_jump"}, FlyEntry{{"jump_fly"}, Soft}, LandEntry{"jump_land"};
    AnimationEntry AttackDwarfSentry{{"sentry_attack"}, Soft};
    // hit
    AnimationEntry HeadHitEntry{"head_hit"}, ChestHitEntry{"chest_hit"}, ArmorHitEntry{"armor_hit"};
    AnimationEntry StunEntry{"stun"}, StunExitEntry{"stun_exit"};
    AnimationEntry ElectricEffect{"electric"}, FireStop{"fire_stop"}, FireRun{{"run_fire"}, Soft};
    // its end
    AnimationEntry HeadEntry{"head_death", "head_death_spin"}, ChestEntry{"chest_death"}, LegEntry{"stun_death"};
    AnimationEntry FireDeath{"back_death"}, FlyDeathEntry{"death_head3"}, BallistaEntry{"death_ballista"};
    // at the tower
    AnimationEntry Tower1Entry{"tower_in1"}, Tower1IdleEntry{{"tower_in1_idle"}, Soft}, Tower1BurnEntry{"tower_in1_burn"};
    AnimationEntry Tower2Entry{"tower_in2"}, Tower2IdleEntry{{"tower_in2_idle"}, Soft}, Tower2BurnEntry{"tower_in2_burn"};
    AnimationEntry Tower3Entry{"tower_in3"}, GameOverEntry{{"game_over"}, Soft}, TarSlideEntry{"goblin_tar_slide"};
    AnimationEntry TowerFallEntry{{"tower_fall"}, Soft};
    // who throws, digs or casts
    AnimationEntry Attack{"attack"}, Defend{"defend"}, JumpOut{"jump_out"};
    AnimationEntry Throw{"throw"}, ThrowDeath{"throw_death"}, WatchOut{"watch_out"}, WatchOutDeath{"watch_out_death"};
    static void describe(Types&);

private:
    static constexpr float Soft = AnimationEntry::Soft;
};

}  // namespace Mirk
