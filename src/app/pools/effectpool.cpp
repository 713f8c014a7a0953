/*
 * Hands out placed, active copies of one template for effects that a component holds as a field,
 * and takes them back all at once. Precache comes before Spawn: it stores the parent that each
 * later Take is given, and fills the pool. The global holder does this as it wakes.
 */
#include "app/pools/effectpool.h"

namespace Mirk {

void EffectPool::Precache(SceneObject* parent) {
    parent_ = parent;
    if (ReferenceObject) pool_.Precache(ReferenceObject->root(), PrecacheSize, parent);
}

SceneObject* EffectPool::Spawn(vec3 position, quat rotation) {
    if (!ReferenceObject) return nullptr;
    auto record = pool_.Take(ReferenceObject->root(), parent_.get());
    SceneObject& made = *record->gameObject;
    made.transform().setPosition(position);
    made.transform().setLocalRotation(rotation);
    made.setActive(true);
    // Last, so that the component's restart finds the object placed and active.
    if (record->PoolInterface) record->PoolInterface->OnSpawned(record);
    return &made;
}

void EffectPool::DespawnAll() { pool_.DespawnAll(); }

void EffectPool::describe(Types& types) {
    auto d = types.add<EffectPool>("EffectPool");
    FIELD(d, PrecacheSize);
    FIELD(d, ReferenceObject);
}

void GlobalPool::MirkAwake() {
    BaseSingleton::MirkAwake();
    if (Instance.get() != this) return;  // an extra one, which goes
    CorpseFlies.Precache(&object());
    LightningKill.Precache(&object());
}
void GlobalPool::describe(Types& types) {
    auto d = types.add<GlobalPool, BaseBehaviour, ISingleton>("GlobalPool");
    FIELD(d, CorpseFlies);
    FIELD(d, LightningKill);
}

}  // namespace Mirk
