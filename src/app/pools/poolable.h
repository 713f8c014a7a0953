// The base of what stands on a pooled scene object: arrows, missiles, fields, effects.
// Reset() restarts it on every spawn; Despawn gives it back; jobs end when it goes.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "app/pools/pool.h"

namespace Mirk {

class BaseBehaviourPoolable : public BaseBehaviour,
                              public virtual PoolManagement::IPoolEvents,
                              public virtual PoolManagement::IDespawn,
                              public virtual ICallbackReceiver {
public:
    static constexpr int MID_DESPAWN_UNSAFE = 0;  // the job of a delayed despawn; subclasses number theirs from 1

    virtual void Reset() {}              // on every spawn, after it was placed
    void Free() override { FreeTokens(); }
    virtual void FreeTokens() { DespawnUnsafeToken.Cancel(); }  // an override calls its base
    void Despawn() final;  // never spawned by a pool: it only switches itself off
    int Use() const { return pooledObject && pooledObject->InUse ? pooledObject->Uses : 0; }  // which one this is; see PooledRef
    virtual void OnBeforeDespawn() {}
    virtual void OnDespawn() {}
    virtual void OnDestroyEvent() {}
    void OnCallback(int methodID, float time) override;  // the base despawns, whatever the id

    void OnSpawned(const PoolManagement::PooledObjectRef& record) final;
    void onDisable() override { FreeTokens(); }
    void onDestroy() override;
    static void describe(Types&);

protected:
    PoolManagement::PooledObjectRef pooledObject;
    JobCancellationToken DespawnUnsafeToken;
};

}  // namespace Mirk
