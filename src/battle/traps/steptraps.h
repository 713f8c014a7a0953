// The four traps that lie in wait for whoever walks over them. Who flies doesn't, and a blow that somebody doesn't feel costs
// no charge.
#pragma once
#include "battle/traps/basetrapwithanim.h"

namespace Mirk {

class StepTrap : public BaseTrapWithAnim {
public:
    static void describe(Types& types) { types.add<StepTrap, BaseTrapWithAnim>("StepTrap"); }

private:
    void OnTrappedEnemy(BaseEnemy& enemy) final;
    virtual bool Strike(BaseEnemy& enemy) = 0;  // false: he doesn't feel it
};

class BearTrap final : public StepTrap {        // bites into the leg
public:
    static void describe(Types& types) { types.add<BearTrap, StepTrap>("BearTrap"); }

private:
    bool Strike(BaseEnemy& enemy) override;
};

class WoodSpikeTrap final : public StepTrap {
public:
    static void describe(Types& types) { types.add<WoodSpikeTrap, StepTrap>("WoodSpikeTrap"); }

private:
    bool Strike(BaseEnemy& enemy) override;
};

class MetalSpikeTrap final : public StepTrap {  // reaches up to the head
public:
    static void describe(Types& types) { types.add<MetalSpikeTrap, StepTrap>("MetalSpikeTrap"); }

private:
    bool Strike(BaseEnemy& enemy) override;
};

class MineTrap final : public StepTrap {        // for him and all who are near
public:
    Ref<Transform> ExplosionPivot;
    static void describe(Types&);

private:
    bool Strike(BaseEnemy& enemy) override;
};

}  // namespace Mirk
