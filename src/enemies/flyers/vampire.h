// Vampire: hovers before the archer's face to strike him; a blow in time spares him that. Special arrows count three times.
#pragma once
#include "enemies/flyers/flyingbase.h"
#include "enemies/flyers/vampireanimation.h"

namespace Mirk {

class Vampire : public FlyingBase {
public:
    VampireAnimation& Clips() { return static_cast<VampireAnimation&>(*AnimationController); }
    int DamageModificator(ArrowType type) override { return type == ArrowType::Spade ? 1000 : type == ArrowType::Normal ? 1 : 3; }
    void HitHead() override { suffer(Clips().PainEntry); }
    void HitChest() override { suffer(Clips().PainEntry); }
    void HitLeg() override { suffer(Clips().PainLegEntry); }
    void DieChest() override { Die(LetsArrowsPass); }
    void DieLeg() override { Die(LetsArrowsPass); }
    void OnAttack() override;
    void OnHitTheGround() override;
    void WingFlap() override;
    static void describe(Types&);

protected:
    vec3 TargetPosition() const override;
    void OnReachedPlayer() override;
    void OnDie() override;

private:
    void suffer(AnimationEntry& clip);
};

}  // namespace Mirk
