// A pool that a scene sets up: its template and how many copies stand ready from the start. A field of a component:
//
//   <GlobalPool><CorpseFlies ReferenceObject="Effects/CorpseFlies" PrecacheSize="5"/></GlobalPool>
//   GlobalPool::Instance->CorpseFlies.Spawn(position);
#pragma once
#include "app/pools/pool.h"
#include "app/singletons/singleton.h"

namespace Mirk {

class EffectPool {
public:
    int PrecacheSize = 0;
    Asset<Template> ReferenceObject;

    void Precache(SceneObject* parent);
    SceneObject* Spawn(vec3 position, quat rotation = quat(1, 0, 0, 0));  // null where no template is set
    template <class T> T* Spawn(vec3 position, quat rotation = quat(1, 0, 0, 0)) {
        SceneObject* made = Spawn(position, rotation);
        return made ? made->get<T>() : nullptr;
    }
    void DespawnAll();
    static void describe(Types&);

private:
    PoolManagement::Pool pool_;
    Ref<SceneObject> parent_;
};

// The effects that every level needs.
class GlobalPool : public BaseSingleton<GlobalPool> {
public:
    EffectPool CorpseFlies, LightningKill;
    void MirkAwake() override;
    static void describe(Types&);
};

}  // namespace Mirk
