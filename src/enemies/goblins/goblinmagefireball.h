// GoblinMageFireBall: flies to the archer in a high arc. Only explosive, burning and icy arrows end it on its way.
#pragma once
#include "app/pools/poolable.h"
#include "enemies/idestroyableenemyprojectile.h"

namespace Mirk {

class GoblinMageFireBall final : public BaseBehaviourPoolable, public IDestroyableEnemyProjectile {
public:
    static constexpr float Amplitude = 4, Duration = 2;  // how high above the straight way; seconds
    static constexpr int Damage = 30;
    std::string ParticleName;                            // of its end

    static void Spawn(vec3 startPosition, vec3 endPosition);
    void DestroySelf(Arrow& arrow) override;
    void onTouch(Collider& other) override;
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_ON_MOVE = 1 };
    void burst();
    vec3 startPosition_{0}, endPosition_{0};
    JobCancellationToken OnMoveToken;
};

}  // namespace Mirk
