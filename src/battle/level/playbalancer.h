// PlayBalancer: how much easier the game is made for this player. It rests on one number in the profile, from 0 to 100, that
// rises with every level that isn't won and sinks with the stars of a win. Who sets something up asks at that moment.
#pragma once
#include "app/events/listens.h"
#include "battle/controller.h"
#include "content/tables/levelgeneratorpattern.h"

namespace Mirk {

class PlayBalancer final : public BaseGameController, public Listens<ILevelStateListener> {
public:
    bool Enabled = true;                                                             // off: all players are equal
    SpawnEasing Schedule() const;
    float EnemySpeedModifier() const { return 1 - 0.002f * float(modifier()); }      // factor
    float ParticleTickModifier() const { return 1 - 0.003f * float(modifier()); }    // factor on the pause between a field's bites
    static constexpr float CooldownReduction = 1;                                    // abilities charge alike for everybody
    std::string PrintValues() const;                                                 // one a line, for the workshop

    void OnLevelEnded(LevelEndType type) override;

private:
    void OnInitialize() override;
    void OnRelease() override;
    int modifier() const;
};

}  // namespace Mirk
