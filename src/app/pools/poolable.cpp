/*
 * Links a component to the record of its pooled object: a spawn stores the record and restarts the
 * component, and Despawn gives the object back through it.
 */
#include "app/pools/poolable.h"

namespace Mirk {

void BaseBehaviourPoolable::OnSpawned(const PoolManagement::PooledObjectRef& record) {
    pooledObject = record;
    Reset();
}

// The two hooks run on every call, even when the record ignores a second one.
void BaseBehaviourPoolable::Despawn() {
    OnBeforeDespawn();
    if (pooledObject) pooledObject->Despawn();
    else object().setActive(false);
    OnDespawn();
}

void BaseBehaviourPoolable::OnCallback(int, float) { Despawn(); }

void BaseBehaviourPoolable::onDestroy() {
    FreeTokens();
    // Goes to the record itself, so neither despawn hook runs.
    if (pooledObject) pooledObject->Despawn();  // gone with a parent: its pool must not wait for it
    OnDestroyEvent();
}

void BaseBehaviourPoolable::describe(Types& types) {
    types.interface<PoolManagement::IPoolEvents>("IPoolEvents");
    types.interface<PoolManagement::IDespawn>("IDespawn");
    types.add<BaseBehaviourPoolable, BaseBehaviour, PoolManagement::IPoolEvents, PoolManagement::IDespawn, ICallbackReceiver>("BaseBehaviourPoolable");
}

}  // namespace Mirk
