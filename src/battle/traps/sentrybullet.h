// SentryBullet: a piece of burning coal that the sentry throws out of his gun, in a bow to those who are far away.
#pragma once
#include "battle/traps/trapbullet.h"

namespace Mirk {

class SentryBullet final : public TrapBullet {
public:
    float Speed = 4;        // distances a second
    float AdditionalY = 1;  // how high its bow is at most

    // range: of the target in the window of his shots, from 0 near him to 1; distance: in half lanes, about.
    static void Spawn(vec3 muzzle, BaseEnemy& target, float range, float distance);
    static void describe(Types&);

private:
    void OnArrived(BaseEnemy* target, HitTypeEnum zone) override;
};

}  // namespace Mirk
