// GoblinPhalanx: walks on behind its great shield, whatever strikes it. It lets go of it at the tower and in every trap.
#pragma once
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class GoblinPhalanx : public GoblinBase {
public:
    void ArmorHit() override { AnimationController->Flinch(FlinchClip); }
    void OnTowerEntry1() override { DieShield(Felt), GoblinBase::OnTowerEntry1(); }
    void OnTowerEntry2() override { DieShield(Felt), GoblinBase::OnTowerEntry2(); }
    void OnTowerEntry3() override { DieShield(Felt), GoblinBase::OnTowerEntry3(); }
    void OnSlide() override { DieShield(Felt), GoblinBase::OnSlide(); }
    bool OnWoodSpikeHit() override { return dropAndSuffer(); }
    bool OnMetalSpikeHit() override { return dropAndSuffer(); }
    bool OnBearTrapHit() override { return dropAndSuffer(); }
    static void describe(Types&);

private:
    bool dropAndSuffer() { return DieShield(Felt), GoblinBase::OnWoodSpikeHit(); }
};

}  // namespace Mirk
