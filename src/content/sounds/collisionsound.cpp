/*
 * Plays the chosen sound at the object when a hit is fast enough.
 */
#include "content/sounds/collisionsound.h"
#include "content/sounds/audiomanager.h"

namespace Mirk {

void CollisionSound::onHit(Collider&, float speed) {
    // With a threshold of 2, a speed of exactly 2 is silent. Ignored hits don't prolong the wait.
    if (!ImpactSound.Enabled() || speed <= ImpactThreshold || time.now < silentUntil_) return;
    AudioManager::PlaySound(*ImpactSound.Item, &transform());
    silentUntil_ = time.now + RepeatTime;
}

void CollisionSound::describe(Types& types) {
    auto d = types.add<CollisionSound, BaseBehaviour>("CollisionSound");
    FIELD(d, ImpactSound);
    FIELD(d, ImpactThreshold);
    FIELD(d, RepeatTime);
}

}  // namespace Mirk
