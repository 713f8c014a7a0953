/*
 * Turns the balance number of the profile into milder settings for the battle and moves that
 * number after each level, so the result of one play shapes the setup of the next.
 */
#include "battle/level/playbalancer.h"
#include "battle/gamecontrol.h"
#include "battle/states.h"
#include "engine/core/format.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void PlayBalancer::OnInitialize() { Join(); }
void PlayBalancer::OnRelease() { Leave(); }

int PlayBalancer::modifier() const { return Enabled ? WexaDataController::BalanceModifier() : 0; }
SpawnEasing PlayBalancer::Schedule() const {
    int m = modifier();
    // The division is of whole numbers: below 70 no enemy is added to the modifier, from 70 to 100
    // it is 1. At 50 the delays are 0.5 and 1.
    return {.SimultaniousEnemyModifier = m / 70, .AdditionalDelay = 0.01f * float(m), .AdditionalDelayWhenThrowing = 0.02f * float(m)};
}
std::string PlayBalancer::PrintValues() const {
    SpawnEasing easing = Schedule();
    return format("Speed Modifier: {0}\nAdditional Delay: {1}\nThrowing Delay: {2}\nParticle Tick%: {3}\nCD%: {4}\n"
                  "SimultaniousEnemyModifier: {5}\n",
                  EnemySpeedModifier(), easing.AdditionalDelay, easing.AdditionalDelayWhenThrowing, ParticleTickModifier(), CooldownReduction,
                  easing.SimultaniousEnemyModifier);
}

// Whoever leaves or begins again has not won.
void PlayBalancer::OnLevelEnded(LevelEndType type) {
    // Three stars take 6 off, one star 2, and any other end adds 6.
    int change = type == LevelEndType::Win ? -2 * gameControl().StarCount() : 6;
    // Starts from the stored number, not from modifier(), which is 0 while balancing is off and
    // would wipe out what was gathered. From 98, a defeat leads to 100, not 104.
    WexaDataController::SetBalanceModifier(std::clamp(WexaDataController::BalanceModifier() + change, 0, 100));
}

}  // namespace Mirk
