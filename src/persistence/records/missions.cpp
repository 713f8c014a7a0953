/*
 * Pays out a complete mission once, and tells when a day's set is out of date.
 */
#include "persistence/records/missions.h"
#include "engine/core/clock.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void Mission::Claim() {
    if (!IsClaimable()) return;
    Claimed = true;
    WexaDataController::AddPremium(Reward);
}

bool DailyMission::NeedNew() const {
    constexpr int64_t day = 24 * 60 * 60 * ticksPerSecond;
    // Compares whole days, not 24 hours passed: a set made at 23:59 is old at 00:00.
    return Day / day < utcNow() / day;
}

}  // namespace Mirk
