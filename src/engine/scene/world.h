// World: makes and destroys scene objects, and carries the engine's calls to their components.
//
// A change sets flags for the whole tree first and then tells the components what changed for them. A hook may
// change anything again: the inner call brings everything up to date, the outer one finds nothing left to do.
// Memory goes only between frames.
#pragma once
#include <string>
#include <vector>
#include "engine/scene/sceneobject.h"

namespace engine {

// The components that want one kind of per-frame call, in the order in which they were enabled.
class Pass {
public:
    explicit constexpr Pass(int index) : index_(index) {}
    void add(Component& c);
    void remove(Component& c);
    void run(void (Component::*hook)(), const char* where);  // who joins meanwhile waits for the next run
    void start();  // the first-frame hook of each and of who joins meanwhile; then the pass is empty

    void compact();
    const std::vector<Component*>& items() const { return items_; }  // null: has left since it was compacted

private:
    int index_;
    int running_ = 0;
    bool holes_ = false;
    std::vector<Component*> items_;
};

class World {
public:
    // In the active scene, or among the kept objects while there is none.
    SceneObject& create(std::string name = "Object", SceneObject* parent = nullptr);
    SceneObject& create(std::string name, SceneObject* parent, const Type& transformType);

    // A copy with all components and children: references inside the tree point into the copy, described fields are
    // copied, and all hooks have run on return. It keeps the name, and its local placement under the new parent.
    SceneObject& copy(const SceneObject& original, SceneObject* parent = nullptr);
    SceneObject& copy(const SceneObject& original, vec3 position, quat rotation, SceneObject* parent = nullptr);
    template <class T> T& copy(const T& component, SceneObject* parent = nullptr) {  // the same component of the copied object
        return static_cast<T&>(copyOf(component, parent));
    }

    void destroy(SceneObject& object);      // at the end of the frame; until then it still counts as present
    void destroy(Component& component);
    void destroyNow(SceneObject& object);   // hooks have run and references are absent on return
    void discard(SceneObject& object);      // one that never stood in a scene: no hook, memory goes at once

    // Active ones in all loaded scenes, in order of the hierarchy.
    template <class T> T* findActive() const;
    template <class T> void findAllActive(std::vector<T*>& into) const;
    SceneObject* find(std::string_view path) const;  // an active one; the path's first name may stand anywhere

    void fixedPass();
    void framePass();
    void latePass();
    void endFrame();                        // what was destroyed goes
    const std::vector<Component*>& touchListeners();  // those that physics tells of touches
    void pause(bool on);
    void quit();
    size_t count() const { return count_; }
    // Destroys everything that is left, and what that makes, until nothing remains.
    void clear();

private:
    friend class Component;
    friend class SceneObject;
    friend class Copy;
    friend class TemplateLoader;
    SceneObject& raw(std::string name, const Type& transformType);  // belongs nowhere yet, no hook runs
    SceneObject& settle(SceneObject& made, SceneObject* parent, const vec3* position = nullptr,
                        const quat* rotation = nullptr);  // into its place; hooks run
    Component& copyOf(const Component& component, SceneObject* parent);
    void bury(Component& component);
    template <class F> void everywhere(const F& f);

    Pass starting_{0}, fixed_{1}, frame_{2}, late_{3}, touch_{4};
    std::vector<Ref<SceneObject>> condemned_;
    std::vector<Ref<Component>> condemnedComponents_;
    std::vector<SceneObject*> graveyard_;
    std::vector<Component*> componentGraveyard_;
    size_t count_ = 0;
};
World& world();

}  // namespace engine

#include "engine/scene/scenes.h"

namespace engine {

template <class T> T* World::findActive() const {
    for (Scene* scene : scenes().loaded())
        for (SceneObject* root : scene->roots())
            if (T* found = root->getInChildren<T>()) return found;
    return nullptr;
}
template <class T> void World::findAllActive(std::vector<T*>& into) const {
    for (Scene* scene : scenes().loaded())
        for (SceneObject* root : scene->roots()) root->getAllInChildren(into);
}

}  // namespace engine
