/*
 * Throws pooled coal at a target and, when it lands, shows an explosion and deals the same hit as
 * a cannon ball.
 */
#include "battle/traps/sentrybullet.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void SentryBullet::Spawn(vec3 muzzle, BaseEnemy& target, float range, float distance) {
    auto* bullet = PoolManagement::ObjectPool::Spawn<SentryBullet>("Traps/SentryProjectile", muzzle);
    // At the default values a distance of 0.8 takes 0.2 seconds, and a range of 0.5 gives a bow of
    // 0.5.
    if (bullet) bullet->FlyTo(target, distance / bullet->Speed, range * bullet->AdditionalY);
}
void SentryBullet::OnArrived(BaseEnemy* target, HitTypeEnum zone) {
    const vec3 place = transform().position();
    PoolManagement::ObjectPool::Spawn("Traps/SentryProjectile_Explosion", place);
    if (target) target->OnCannonBulletHit(zone, place);
}

void SentryBullet::describe(Types& types) {
    auto d = types.add<SentryBullet, TrapBullet>("SentryBullet");
    FIELD(d, Speed);
    FIELD(d, AdditionalY);
}

}  // namespace Mirk
