/*
 * Keeps scene objects for reuse, one pool for each template, and finds templates by name. A pool
 * is one array split at inUse_: Take hands out the record at the split and moves the split up, and
 * Despawn on a record moves it down again through sort. Spawning takes a record, places and
 * activates its object and then tells its component. Clearing cuts the records loose from their
 * pool, so one still in use destroys its object when it is given back.
 */
#include "app/pools/pool.h"
#include <map>
#include <set>
#include <unordered_map>
#include "engine/core/log.h"
#include "engine/scene/world.h"

namespace Mirk::PoolManagement {

void PooledObject::Despawn() {
    // InUse falls before anything else runs, so a Despawn called again from Free or from the
    // deactivation returns here.
    if (!std::exchange(InUse, false)) return;
    auto self = shared_from_this();  // the last holder may let go meanwhile
    if (PoolInterface) PoolInterface->Free();
    if (pool_) pool_->sort(*this);
    if (!gameObject) return;
    gameObject->setActive(false);
    if (!pool_ && gameObject) world().destroy(*gameObject);
}

// Fills the gap with the last one in use. With A, B, C in use and A freed, inUse_ drops to 2, the
// array becomes C, B, A, and C gets index 0 and A index 2. The last one in use swaps with itself.
void Pool::sort(PooledObject& freed) {
    --inUse_;
    auto last = elements_[size_t(inUse_)];
    std::swap(elements_[size_t(freed.Index)], elements_[size_t(inUse_)]);
    std::swap(freed.Index, last->Index);
}

// The original and the parent count only when a copy has to be made; a free one is handed out as
// it is, so a pool must be asked for the same template each time.
PooledObjectRef Pool::Take(const SceneObject& original, SceneObject* parent) {
    while (inUse_ < Count() && !elements_[size_t(inUse_)]->gameObject) {  // destroyed with a parent that it stood under
        elements_[size_t(inUse_)] = elements_.back();
        elements_[size_t(inUse_)]->Index = inUse_;
        elements_.pop_back();
    }
    if (inUse_ == Count()) {
        SceneObject& made = world().copy(original, parent);
        auto record = std::make_shared<PooledObject>();
        record->Index = Count();
        record->gameObject = &made;
        record->PoolInterface = made.get<IPoolEvents>();
        record->pool_ = this;
        elements_.push_back(record);
    }
    PooledObjectRef record = elements_[size_t(inUse_++)];
    record->InUse = true;
    ++record->Uses;
    return record;
}

void Pool::Precache(const SceneObject& original, int amount, SceneObject* parent) {
    // All are taken before one goes back; otherwise each Take would get the same record again.
    // Free ones count: with two free, an amount of 5 makes three copies.
    std::vector<PooledObjectRef> taken;
    for (int i = 0; i < amount; ++i) taken.push_back(Take(original, parent));
    for (auto& record : taken) record->Despawn();
}

void Pool::DespawnAll() {
    while (inUse_) elements_[size_t(inUse_ - 1)]->Despawn();
}

void Pool::Clear() {
    for (auto& record : elements_) {
        record->pool_ = nullptr;
        bool isFree = !record->InUse && record->gameObject;  // perhaps below something that is kept across scenes
        if (isFree) world().destroy(*record->gameObject);
    }
    elements_.clear();
    inUse_ = 0;
}

// ---- the facade

namespace {
struct State {
    std::map<std::string, Asset<Template>, std::less<>> templates;     // by the caller's name; an empty one: there is none
    // Records point back to their Pool, which works because an unordered_map doesn't move its
    // elements as it grows.
    std::unordered_map<const SceneObject*, Pool> pools;                // by the template itself: file names may repeat
};
State& state() {
    static auto* state = new State;
    return *state;
}
}  // namespace

Asset<Template> ObjectPool::GetGameObject(std::string_view name) {
    auto found = state().templates.find(name);
    if (found == state().templates.end()) {
        auto loaded = Resources::load<Template>(name);
        if (!loaded) log::error("no template " + std::string(name));
        found = state().templates.emplace(name, loaded).first;
    }
    return found->second;
}

SceneObject* ObjectPool::Instantiate(std::string_view name, vec3 position, quat rotation) {
    auto original = GetGameObject(name);
    if (!original) return nullptr;
    SceneObject& made = original->make(position, rotation);
    made.setName(std::string(name));
    return &made;
}

SceneObject* ObjectPool::spawn(const SceneObject& original, vec3 position, SceneObject* parent, quat rotation, bool keepWorld) {
    PooledObjectRef record = state().pools[&original].Take(original);
    SceneObject& made = *record->gameObject;
    // The parent comes before the position: without keepWorld, a position set earlier would shift
    // with the new parent.
    made.setParent(parent, keepWorld);
    made.transform().setPosition(position);
    made.transform().setLocalRotation(rotation);
    made.setActive(true);
    if (record->PoolInterface) record->PoolInterface->OnSpawned(record);
    else log::error(original.name() + " has no component that can be pooled");
    return &made;
}
SceneObject* ObjectPool::Spawn(const SceneObject& original, vec3 position, SceneObject* parent, quat rotation) {
    return spawn(original, position, parent, rotation, false);
}
SceneObject* ObjectPool::Spawn(std::string_view name, vec3 position, SceneObject* parent, quat rotation) {
    auto original = GetGameObject(name);
    return original ? spawn(original->root(), position, parent, rotation, false) : nullptr;
}
SceneObject* ObjectPool::SpawnUI(std::string_view name, vec3 position, SceneObject* parent, quat rotation) {
    auto original = GetGameObject(name);
    return original ? spawn(original->root(), position, parent, rotation, true) : nullptr;
}

void ObjectPool::Precache(std::string_view name, int amount) {
    if (auto original = GetGameObject(name)) state().pools[&original->root()].Precache(original->root(), amount);
}
void ObjectPool::ClearCache() {
    state().pools.clear();
    state().templates.clear();  // what the next scene doesn't use needn't stay in memory
}

}  // namespace Mirk::PoolManagement
