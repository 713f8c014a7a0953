/*
 * Makes a target that shakes and counts when it is struck; head, chest, leg and death share one
 * shake.
 */
#include "enemies/goblins/scarecrow.h"
#include "app/pools/pool.h"

namespace Mirk {

void ScareCrow::shake() {
    ++hitCounter_;
    AnimationController->AnimationComponent->play("scarecrow_hit");
}
void ScareCrow::Die(Corpse corpse) {
    // A dead one neither shakes nor counts again here.
    if (!IsAlive()) return;
    shake();
    GoblinBase::Die(corpse);
    EnableColliders(false);
}
void ScareCrow::Bleed(vec3 position) { PoolManagement::ObjectPool::Spawn("Effects/ScareCrowHitEffect", position); }

void ScareCrow::describe(Types& types) { types.add<ScareCrow, GoblinBase>("ScareCrow"); }

}  // namespace Mirk
