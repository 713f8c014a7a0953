// GoblinFat: takes six arrows and hardly notices. However it ends, it bursts, and what it leaves in the air hurts the archer if it
// was near the tower.
#pragma once
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class GoblinFat : public GoblinBase {
public:
    static constexpr std::string_view BuildClip = "build";  // its figure, whatever it does
    void Reset(int lane, int enemyID) override;

    void HitChest() override {}
    void HitLeg() override {}
    HitTypeEnum LegTrapHitAnim() override { return HitTypeEnum::Head; }
    HitTypeEnum GetCannonHitType(HitTypeEnum) override { return HitTypeEnum::Head; }
    void OnJumpStart() override;

    // ---- it bursts
    void OnExplosion(vec3 point, float force, Insist insist) override;
    bool NeedSentryFightAnimation() override { return false; }
    void StartFightWithSentry(ISentry& sentry) override;
    bool KillByLightning() override { return burst(), false; }
    bool DieBallista(BaseBehaviourPoolable* bolt) override;
    bool DieWhileJumping(const Blow& blow) override;
    void OnFireDeath() override { burst(); }

    void OnFootStep() override;
    void OnHitSound();                                      // clip event FatHit
    void OnLandSound();                                     // clip event FatLandEnd
    static void describe(Types&);

protected:
    void OnReachedTower() override { burst(); }
    bool NeedDecomposition() const override { return false; }
    float Pace() const override;
    AnimationEntry* Gait() override;

private:
    void burst() { Explode(Anyway); }
};

}  // namespace Mirk
