/*
 * Plants a pooled flower or candle on the ground below a point and runs its life by timed jobs: it
 * grows from nothing, stands, shrinks and goes back to the pool. One job id sets the size both
 * ways, and FreeTokens cancels what is still pending.
 */
#include "enemies/effects/dandelion.h"
#include "battle/level/scenemanager.h"
#include "foundation/scene/casts.h"
#include "foundation/scene/layers.h"

namespace Mirk {

void Dandelion::Spawn(vec3 position) {
    RaycastInfo ground = RaycastPriority(position, 5, Layers::GROUND_LAYERMASK);
    constexpr int graveyard = 3;
    const char* grows = SceneManager::Instance->PathIndexToUse == graveyard ? "Effects/Candle" : "Effects/Dandelion";
    if (ground.DidHit()) PoolManagement::ObjectPool::Spawn(grows, ground.Hit.point);
}

void Dandelion::Reset() {
    size_ = random.range(MinSize, MaxSize);
    transform().setLocalScale(vec3(0));
    GrowToken = CallbackManager::PeriodicCallback(this, MID_GROW, Grows);
    // Counted from the spawn, so the growing is included: with 0.5 and 60, withering starts at
    // 60.5 seconds and ends at 61.5.
    WitherToken = CallbackManager::DelayedCallback(this, MID_WITHER, Grows + Stands, GameTime);
}
void Dandelion::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_GROW: return transform().setLocalScale(vec3(size_ * time));
    case MID_WITHER:
        // Runs MID_GROW backwards, so the size falls to 0 by the same line that raised it;
        // MID_DESPAWN_UNSAFE follows at the end.
        GrowToken = CallbackManager::PeriodicCallbackInverse(this, MID_GROW, MID_DESPAWN_UNSAFE, Withers, GameTime);
        return;
    }
    BaseBehaviourPoolable::OnCallback(methodID, time);
}
void Dandelion::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    GrowToken.Cancel();
    WitherToken.Cancel();
}

void Dandelion::describe(Types& types) {
    auto d = types.add<Dandelion, BaseBehaviourPoolable>("Dandelion");
    FIELD(d, MinSize);
    FIELD(d, MaxSize);
}

}  // namespace Mirk
