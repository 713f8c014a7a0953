// ScareCrow: the target of those who learn to shoot. It stands where it was put, and any arrow will do.
#pragma once
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class ScareCrow : public GoblinBase {
public:
    int HitCounter() const { return hitCounter_; }
    bool EligibleForKillCam() override { return false; }
    bool ValidArrowType(ArrowType) override { return true; }
    void ResetMovement() override { StopMovement(); }
    void StartMoveAnim(Blend, Start) override {}
    void OnVisible() override {}                               // and has nothing to say
    void HitHead() override { shake(); }
    void HitChest() override { shake(); }
    void HitLeg() override { shake(); }
    void Die(Corpse corpse) override;
    void Bleed(vec3 position) override;
    static void describe(Types&);

protected:
    void ForceRun() override {}
    bool NeedDecomposition() const override { return false; }  // it stays where it stood

private:
    void shake();
    int hitCounter_ = 0;
};

}  // namespace Mirk
