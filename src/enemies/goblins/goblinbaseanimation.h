// GoblinBaseAnimation: the clips of a goblin, by what they are for. The whole family shares them; a template can name others.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "enemies/animationentry.h"
#include "engine/render/shader.h"

namespace Mirk {

class GoblinBaseAnimation : public BaseBehaviour {
public:
    // on its way
    AnimationEntry IdleEntry{{"idle"}, Soft}, RunEntry{{"scout_run"}, Soft}, RunInjuredEntry{{"limp"}, Soft}, ShieldWalkEntry{{"shield_walk"}, Soft};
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

    Ref<Animation> AnimationComponent;
    void SetSpeed(float speed);            // of all clips
    void Paint(PropertyName name, vec4 value);  // this figure alone, with all that it holds and wears
    void MirkAwake() override;
    static void describe(Types&);

private:
    static constexpr float Soft = AnimationEntry::Soft;
    template <class F> static void each(F f);
};

}  // namespace Mirk
