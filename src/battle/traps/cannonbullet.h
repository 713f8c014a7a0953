// CannonBullet: one of the two balls that leave the cannon together. Only one of them strikes.
#pragma once
#include "battle/traps/trapbullet.h"

namespace Mirk {

class CannonBullet final : public TrapBullet {
public:
    static constexpr float Duration = 0.15f;

    static void Spawn(vec3 mouth, BaseEnemy& target, bool shouldHit);
    static void describe(Types& types) { types.add<CannonBullet, TrapBullet>("CannonBullet"); }

private:
    void OnArrived(BaseEnemy* target, HitTypeEnum zone) override;
    bool shouldHit_ = false;
};

}  // namespace Mirk
