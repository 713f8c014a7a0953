// SceneObject: a named node of the scene with a place, components and children.
// Changing it runs the hooks of what is concerned before the call returns.
#pragma once
#include <span>
#include <string>
#include <vector>
#include "engine/scene/transform.h"

namespace engine {

class Scene;

class SceneObject final : public Object {
public:
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }
    int layer() const { return layer_; }                       // 0 to 31
    void setLayer(int layer, bool childrenToo = false);
    Scene* scene() const;                                      // null for templates
    Transform& transform() const { return *transform_; }

    bool active() const { return active_; }                    // its own flag
    bool activeInScene() const { return live_; }               // and those of all above it
    void setActive(bool on);

    SceneObject* parent() const { return parent_; }
    const std::vector<SceneObject*>& children() const { return children_; }
    void setParent(SceneObject* parent, bool keepWorld = true);  // null: top level of its scene
    int siblingIndex() const;
    void setSiblingIndex(int index);                           // beyond the end: last
    SceneObject* find(std::string_view path) const;            // "Body/Head", below this object; null when there is none
    std::string path() const;                                  // "/Root/Body/Head"

    // Components wake inside add() when the object is active: before the caller can set a field.
    template <class T> T& add() { return static_cast<T&>(add(*typeSlot<T>)); }
    Component& add(const Type& type);
    const std::vector<Component*>& components() const { return components_; }

    // By class or interface; null when there is none.
    template <class T> T* get() const { return static_cast<T*>(get(&typeSlot<T>)); }
    template <class T> T& getOrAdd() { T* found = get<T>(); return found ? *found : add<T>(); }
    // The object itself counts too; inactive ones on the way up are passed over.
    template <class T> T* getInParents(bool inactiveToo = false) const {
        for (auto* o = this; o; o = o->parent_)
            if (o->live_ || inactiveToo)
                if (T* found = o->get<T>()) return found;
        return nullptr;
    }
    // Itself first, then depth-first in order of the hierarchy.
    template <class T> T* getInChildren(bool inactiveToo = false) const {
        if (!live_ && !inactiveToo) return nullptr;
        if (T* found = get<T>()) return found;
        for (auto* child : children_)
            if (T* found = child->getInChildren<T>(inactiveToo)) return found;
        return nullptr;
    }
    template <class T> void getAll(std::vector<T*>& into) const {  // on this object
        for (auto* c : components_)
            if (void* found = c->type().cast(c, &typeSlot<T>)) into.push_back(static_cast<T*>(found));
    }
    template <class T> void getAllInChildren(std::vector<T*>& into, bool inactiveToo = false) const {
        if (!live_ && !inactiveToo) return;
        getAll(into);
        for (auto* child : children_) child->getAllInChildren(into, inactiveToo);
    }
    void* get(Type* const* wanted) const;

    // Calls the action of that name on every component that has it; false when none has.
    bool call(std::string_view action);
    bool call(std::string_view action, int value);

private:
    friend class Component;
    friend class World;
    friend class Scene;
    friend class Scenes;
    friend class TemplateLoader;
    friend class Copy;
    SceneObject() = default;
    ~SceneObject() override = default;
    Component& attach(const Type& type);    // without waking it
    void refresh();                         // flags of the whole tree; no hook runs
    void tellAll() { tellAll({{this}}); }
    static void tellAll(std::span<SceneObject* const> trees);  // hooks of whole trees, as the flags now say
    void tellFields();                      // the hook that follows on filled fields
    void unlink();
    void link(SceneObject* parent, Scene* scene);
    std::vector<SceneObject*>& siblings() const;
    template <class F> void each(const F& f) {
        f(*this);
        for (auto* c : children_) c->each(f);
    }

    std::string name_;
    Transform* transform_ = nullptr;
    SceneObject* parent_ = nullptr;
    Scene* scene_ = nullptr;                // of a root; children ask their root
    std::vector<SceneObject*> children_;
    std::vector<Component*> components_;
    int layer_ = 0;
    bool active_ = true, live_ = false, dying_ = false, condemned_ = false, buried_ = false;
};

inline Transform& Component::transform() const { return object_->transform(); }
inline bool Component::activeAndEnabled() const { return enabled_ && object_->activeInScene(); }
template <class T> T* Component::get() const { return object_->get<T>(); }
template <class T> T* Component::getInParents() const { return object_->getInParents<T>(); }
template <class T> T* Component::getInChildren(bool inactiveToo) const { return object_->getInChildren<T>(inactiveToo); }

}  // namespace engine
