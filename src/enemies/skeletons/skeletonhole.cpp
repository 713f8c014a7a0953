/*
 * Spawns a pooled hole with its sound, leaves it for a while, then shrinks it and gives it back.
 * DisappearToken holds first the delay and then the shrinking, so FreeTokens() can cancel either.
 */
#include "enemies/skeletons/skeletonhole.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {

void SkeletonHole::Spawn(vec3 position) {
    auto* hole = PoolManagement::ObjectPool::Spawn<SkeletonHole>("Enemies/SkeletonHole", position);
    if (!hole) return;
    // The last use has shrunk this object away.
    hole->transform().setLocalScale(vec3(1));
    hole->sound_ = AudioManagerGenerated::Assets_SoundSFX_goblin_hole_wav.Play(hole->transform());
    hole->DisappearToken = CallbackManager::DelayedCallback(hole, MID_START_DISAPPEAR, DISAPPEAR_DELAY, GameTime);
}
void SkeletonHole::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_START_DISAPPEAR:
        sound_.Stop(0.2f);
        DisappearToken = CallbackManager::PeriodicCallbackInverse(this, MID_DISAPPEAR_ACTION, MID_DESPAWN_UNSAFE, DISAPPEAR_DURATION, GameTime);
        return;
    // Time runs down from 1 to 0, so after half a second the hole has half its size.
    case MID_DISAPPEAR_ACTION: return transform().setLocalScale(vec3(time));
    }
    BaseBehaviourPoolable::OnCallback(methodID, time);
}
void SkeletonHole::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    DisappearToken.Cancel();
    sound_.Stop();
}

}  // namespace Mirk
