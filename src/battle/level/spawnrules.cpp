/*
 * Decides whether the next enemy stays back, from who is on the field and from limits read once
 * out of the level's pattern. The conditions are joined by "or", so the first that holds ends the
 * questioning. The lane check does more than ask: it may rewrite the lane of the spawn, and the
 * meeting test after it then works with the new lane.
 */
#include "battle/level/spawnrules.h"
#include "battle/lanes.h"
#include "battle/tables.h"
#include "enemies/baseenemy.h"
#include "foundation/lists/search.h"
#include "foundation/numbers/bits.h"

namespace Mirk {

SpawnRules::SpawnRules(const LevelGeneratorPattern& pattern)
    : MinDelay(pattern.MinDelay), LastComesAlone(pattern.LastEnemy >= 0), maxLiving_(pattern.SimultaniousEnemiesOnScreen) {
    // A lane without a share in the distribution gets no bit, so nobody is redirected to it.
    for (int lane = middleLane + 1; lane < std::ssize(pattern.PathDistribution); ++lane)
        if (pattern.PathDistribution[size_t(lane)] > 0) nearLanes_ = AddBit(nearLanes_, lane);
}

namespace {
// Both would come to the tower at about the same time, on two lanes: that is too much for one archer.
bool meetAtTower(const BaseEnemy& slower, const EnemyData& kind) {
    // With a head start of 0.3 and half the newcomer's speed, the slower one stands at 0.75 when
    // the newcomer reaches 0.9, so they meet. With a head start of 0.75 it is at 1.05 by step 6,
    // past the end before the newcomer comes near.
    for (int step = 4; step <= 10; ++step) {
        float progress = float(step) / 10;  // of the new one
        float other = slower.TimeDelta() + slower.Speed() / kind.GetSpeed() * progress;
        if (other > 1) return false;
        if (other > 0.7f && other - progress < 0.2f) return true;
    }
    return false;
}
}  // namespace

bool SpawnRules::MustWait(SpawnInfo& next, std::span<const Ref<BaseEnemy>> living) const {
    const EnemyData& kind = EnemyDatabase::Instance().Get(next.EnemyID);
    return (kind.Unique && Any(living, [](auto& enemy) { return enemy->Properties().RestrictUniqueSpawn; })) ||
           isLaneTaken(next, kind, living) || std::ssize(living) >= maxLiving_ ||
           (kind.MaxNumberOnScreen > 0 &&
            Count(living, [&](auto& enemy) { return enemy->EnemyId() == next.EnemyID; }) >= kind.MaxNumberOnScreen) ||
           Any(living, [&](auto& enemy) {
               return enemy->IsAlive() && enemy->PathIndex() != next.PathID && enemy->Speed() < kind.GetSpeed() &&
                      meetAtTower(*enemy, kind);
           });
}

// Somebody claims the whole field, or all lanes but the near ones.
bool SpawnRules::isLaneTaken(SpawnInfo& next, const EnemyData& kind, std::span<const Ref<BaseEnemy>> living) const {
    if (Any(living, [](auto& enemy) { return enemy->Properties().RestrictSpawn; })) return true;
    if (next.PathID > middleLane || !Any(living, [](auto& enemy) { return enemy->Properties().RestrictPaths; })) return false;
    // A kind with a lane of its own is not moved, so it waits.
    if (!nearLanes_ || kind.OverridePath >= 0) return true;
    next.PathID = RandomBit(nearLanes_);
    return false;
}

}  // namespace Mirk
