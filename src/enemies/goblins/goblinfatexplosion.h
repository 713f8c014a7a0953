// GoblinFatExplosion: the gas that is left of a fat goblin. From near the tower it reaches the archer.
#pragma once
#include "enemies/effects/passingparticles.h"

namespace Mirk {

class GoblinFatExplosion final : public PassingParticles {
public:
    static constexpr float Delay = 2.2f;       // seconds until he breathes it
    static constexpr float TimeDelta = 0.9f;   // from this place on a lane on
    static constexpr int Damage = 40;

    static void Spawn(vec3 place, float progress);
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types& types) { types.add<GoblinFatExplosion, PassingParticles>("GoblinFatExplosion"); }

private:
    enum { MID_DAMAGE_SHOOTER = 3 };
    JobCancellationToken DamageShooterToken;
};

}  // namespace Mirk
