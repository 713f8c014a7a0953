/*
 * Sends a pooled ball from the muzzle to its target in a fixed time, and on arrival deals the blow
 * only if it was spawned to hit.
 */
#include "battle/traps/cannonbullet.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void CannonBullet::Spawn(vec3 mouth, BaseEnemy& target, bool shouldHit) {
    auto* bullet = PoolManagement::ObjectPool::Spawn<CannonBullet>("Traps/CannonBullet", mouth);
    if (!bullet) return;
    bullet->shouldHit_ = shouldHit;
    bullet->FlyTo(target, Duration);
}
void CannonBullet::OnArrived(BaseEnemy* target, HitTypeEnum zone) {
    if (target && shouldHit_) target->OnCannonBulletHit(zone, transform().position());
}

}  // namespace Mirk
