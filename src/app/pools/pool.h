// Pools of scene objects. Arrows, effects and bars are not destroyed but given back and taken out again.
//
//   Arrow* arrow = PoolManagement::ObjectPool::Spawn<Arrow>("Arrows/Normal", position);
//   arrow->Despawn();
//
// A pooled template carries a component that implements IPoolEvents. Pools are emptied between scenes; an object taken
// before that is destroyed when it comes back, for its pool no longer knows it.
#pragma once
#include <memory>
#include <string_view>
#include <vector>
#include "engine/scene/sceneobject.h"
#include "engine/scene/template.h"
#include "foundation/mirk.h"

namespace Mirk::PoolManagement {

class Pool;
class PooledObject;
using PooledObjectRef = std::shared_ptr<PooledObject>;

struct IPoolEvents {
    virtual void OnSpawned(const PooledObjectRef& record) = 0;  // after it was placed, on every spawn
    virtual void Free() = 0;                                    // on its way back

protected:
    ~IPoolEvents() = default;
};

struct IDespawn {
    virtual void Despawn() = 0;

protected:
    ~IDespawn() = default;
};

// One element of a pool: what stands between it and its scene object.
class PooledObject : public std::enable_shared_from_this<PooledObject> {
public:
    int Index = 0;  // its place in the pool
    bool InUse = false;
    int Uses = 0;   // how often it was taken out
    Ref<SceneObject> gameObject;
    Ref<IPoolEvents> PoolInterface;
    void Despawn();  // a second time: nothing happens

private:
    friend class Pool;
    Pool* pool_ = nullptr;  // null: the pool has been emptied since
};

// Elements in use stand first, free ones behind them: taking one and giving it back costs one swap at most.
class Pool {
public:
    ~Pool() { Clear(); }
    PooledObjectRef Take(const SceneObject& original, SceneObject* parent = nullptr);
    void Precache(const SceneObject& original, int amount, SceneObject* parent = nullptr);  // that many free ones
    void DespawnAll();
    void Clear();  // destroys the free ones and forgets the others
    int Count() const { return int(elements_.size()); }
    int CountInUse() const { return inUse_; }

private:
    friend class PooledObject;
    void sort(PooledObject& freed);
    std::vector<PooledObjectRef> elements_;
    int inUse_ = 0;
};

// One pool for each template.
class ObjectPool {
public:
    static Asset<Template> GetGameObject(std::string_view name);  // reports a missing one once

    // A copy that belongs to no pool, named as the caller named it.
    static SceneObject* Instantiate(std::string_view name, vec3 position = vec3(0), quat rotation = quat(1, 0, 0, 0));
    template <class T> static T* Instantiate(std::string_view name, vec3 position, quat rotation = quat(1, 0, 0, 0)) {
        SceneObject* made = Instantiate(name, position, rotation);
        return made ? made->get<T>() : nullptr;
    }

    // Out of the template's pool: placed at a world position, with a local rotation, active. Null when it can't be had.
    static SceneObject* Spawn(std::string_view name, vec3 position, SceneObject* parent = nullptr, quat rotation = quat(1, 0, 0, 0));
    static SceneObject* Spawn(const SceneObject& original, vec3 position, SceneObject* parent = nullptr, quat rotation = quat(1, 0, 0, 0));
    template <class T> static T* Spawn(std::string_view name, vec3 position, SceneObject* parent = nullptr, quat rotation = quat(1, 0, 0, 0)) {
        SceneObject* made = Spawn(name, position, parent, rotation);
        return made ? made->get<T>() : nullptr;
    }
    // The same on a canvas: it keeps its size in the world when it changes its parent.
    static SceneObject* SpawnUI(std::string_view name, vec3 position, SceneObject* parent, quat rotation = quat(1, 0, 0, 0));
    template <class T> static T* SpawnUI(std::string_view name, vec3 position, SceneObject* parent, quat rotation = quat(1, 0, 0, 0)) {
        SceneObject* made = SpawnUI(name, position, parent, rotation);
        return made ? made->get<T>() : nullptr;
    }

    static void Precache(std::string_view name, int amount);
    static void ClearCache();  // every pool, between two scenes

private:
    static SceneObject* spawn(const SceneObject& original, vec3 position, SceneObject* parent, quat rotation, bool keepWorld);
};

}  // namespace Mirk::PoolManagement
