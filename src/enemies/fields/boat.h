// Boat: rocks on its pond when an enemy passes.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "enemies/fields/ienemycollisionchecker.h"
#include "engine/animation/animation.h"

namespace Mirk {

class Boat final : public BaseBehaviour, public IEnemyCollisionChecker {
public:
    static constexpr float Radius = 1.760978f;
    static constexpr vec3 Center{-8.489521f, -0.6171624f, -5.073958f};  // of the place where they pass, seen from its own
    static constexpr int PathIndex = 1;                                 // beside which it lies
    Ref<Animation> BoatAnimation;

    void onStart() override;
    bool CheckForCollision(BaseEnemy& enemy) override;
    static void describe(Types&);
};

}  // namespace Mirk
