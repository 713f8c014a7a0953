// SpawnRules: whether an enemy that is due has to wait, because those on the field leave no room for it. Before an empty
// field nobody waits, so a level never comes to a halt.
#pragma once
#include <span>
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace Mirk {

class BaseEnemy;
class EnemyData;
class LevelGeneratorPattern;
struct SpawnInfo;

class SpawnRules {
public:
    SpawnRules() = default;
    explicit SpawnRules(const LevelGeneratorPattern& pattern);

    float MinDelay = 0;             // seconds between two enemies
    bool LastComesAlone = false;    // the level ends with somebody special
    // The enemy may be sent to a near lane, if that lets it come.
    bool MustWait(SpawnInfo& next, std::span<const Ref<BaseEnemy>> living) const;

private:
    bool isLaneTaken(SpawnInfo& next, const EnemyData& kind, std::span<const Ref<BaseEnemy>> living) const;
    int nearLanes_ = 0;             // of the two before the tower's middle, those where enemies come: one bit for each
    int maxLiving_ = 0;
};

}  // namespace Mirk
