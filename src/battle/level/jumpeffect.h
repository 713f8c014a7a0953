// JumpEffect: one edge of a gap in a lane. Enemies leap from its start to its end; burning ones come back the other way.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "battle/lanes.h"
#include "enemies/fields/ienemycollisionchecker.h"

namespace Mirk {

class JumpEffect final : public BaseBehaviour, public IEnemyCollisionChecker {
public:
    bool IsStart = false;            // as one comes towards the tower
    int32_t PathIndex = middleLane;
    float PlacementDelta = 0;        // its progress on that lane

    void onStart() override;
    bool CheckForCollision(BaseEnemy& enemy) override;
    static void describe(Types&);
};

}  // namespace Mirk
