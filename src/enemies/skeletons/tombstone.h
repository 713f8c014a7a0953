// Tombstone: the king throws it at the archer. A special arrow breaks it in the air, else he does. Its pieces lie for a while, and
// are whole again for the next throw.
#pragma once
#include "app/pools/poolable.h"
#include "enemies/idestroyableenemyprojectile.h"
#include "engine/physics/rigidbody.h"

namespace Mirk {

class Tombstone final : public BaseBehaviourPoolable, public IDestroyableEnemyProjectile {
public:
    static constexpr float Amplitude = 3, Duration = 1.25f, RotationSpeed = 100;  // above the straight way; seconds; degrees a second
    static constexpr float DISAPPEAR_DELAY = 3, DISAPPEAR_DURATION = 0.5f;        // seconds
    static constexpr int Damage = 25;

    static void Throw(vec3 from, vec3 to);
    bool IsWhole() const { return OnMoveToken.IsRunning(); }

    void MirkAwake() override;
    void Reset() override;
    void DestroySelf(Arrow& arrow) override;
    void onTouch(Collider& other) override;
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_ON_MOVE = 1, MID_START_DISAPPEAR, MID_ON_DISAPPEAR };
    struct TombstonePart {
        Ref<RigidBody> Body;
        vec3 Place{0};
    };
    void breakAt(vec3 point);
    std::vector<TombstonePart> parts_;
    vec3 start_{0}, end_{0};
    JobCancellationToken OnMoveToken, DisappearToken;
};

}  // namespace Mirk
