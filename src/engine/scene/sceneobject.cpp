/*
 * Holds the tree of scene objects together and tells components when their place or state in it
 * changes. A change goes in stages: link() and unlink() alter the tree, refresh() works out the
 * live flags from the top down, and then tellAll() runs the hooks, which so meet flags that
 * already fit. Hooks may change the tree again, so components are gathered in a list before they
 * are told.
 */
#include "engine/scene/sceneobject.h"
#include <algorithm>
#include <stdexcept>
#include "engine/scene/componentlist.h"
#include "engine/scene/world.h"

namespace engine {

// Climbs to the root, because link() leaves scene_ null on whatever has a parent.
Scene* SceneObject::scene() const {
    const SceneObject* root = this;
    while (root->parent_) root = root->parent_;
    return root->scene_;
}

// The shared empty list must stay empty: link() adds to a list only when there is a parent or a
// scene.
std::vector<SceneObject*>& SceneObject::siblings() const {
    static std::vector<SceneObject*> nobody;  // of an object that stands nowhere: a template
    return parent_ ? parent_->children_ : scene_ ? scene_->roots_ : nobody;
}
void SceneObject::unlink() {
    // Must come before the pointers are cleared, since siblings() picks the list by them.
    std::erase(siblings(), this);
    parent_ = nullptr;
    scene_ = nullptr;
}
// Appends as the last sibling and leaves the live flags as they were; where these can change, the
// caller runs refresh() and tellAll() afterwards.
void SceneObject::link(SceneObject* parent, Scene* scene) {
    parent_ = parent;
    scene_ = parent ? nullptr : scene;
    if (parent || scene) siblings().push_back(this);
    transform_->changed();
}

void SceneObject::refresh() {
    // Reads the parent's flag, so a parent is done before its children. An active object below an
    // inactive one gets false.
    live_ = active_ && !dying_ && (parent_ ? parent_->live_ : scene_ != nullptr);
    for (auto* child : children_) child->refresh();
}

void SceneObject::tellAll(std::span<SceneObject* const> trees) {
    ComponentList all;  // what hooks add or move is told by their own calls
    for (auto* tree : trees) tree->each([&](SceneObject& o) { all.add(o.components_); });
    bool last = false;  // all wake before the first is enabled; a scene's control wakes last
    for (auto* c : all) {
        if (!c->object_->live_) c->endRoutines();
        else if (!c->awake_ && c->wakesLast()) last = true;
        else c->wake();
    }
    // This pass goes over the whole list, so wake() is called again on those of the first pass.
    if (last)
        for (auto* c : all) c->wake();
    for (auto* c : all) c->tell();
}

void SceneObject::tellFields() {
    ComponentList all;
    each([&](SceneObject& o) { all.add(o.components_); });
    for (auto* c : all) guarded("fields set", [&] { c->onFieldsSet(); }, c);
}

void SceneObject::setActive(bool on) {
    if (active_ == on) return;
    active_ = on;
    refresh();
    tellAll();
}

void SceneObject::setParent(SceneObject* parent, bool keepWorld) {
    auto changes = [&] {
        if (parent == parent_ || dying_ || (parent && parent->dying_)) return false;
        for (auto* p = parent; p; p = p->parent_)
            if (p == this) throw std::logic_error(path() + " can't be its own ancestor");
        return true;
    };
    // Asked before the hooks, so that a call that changes nothing runs none and a cycle throws
    // while the tree is untouched.
    if (!changes()) return;
    ComponentList listeners;
    each([&](SceneObject& o) {
        for (auto* c : o.components_)
            if (c->type().hooks & Component::ParentHooks) listeners.add(*c);
    });
    for (auto* c : listeners)
        if (!c->dying_) guarded("parent changing", [&] { c->onParentChanging(); }, c);
    if (!changes()) return;  // a hook has moved or destroyed one of them
    // Scene and world place are read before unlink(), which clears the scene and takes away the
    // parent they depend on.
    Scene* scene = this->scene();
    vec3 position = transform_->position(), scale = transform_->scale();
    quat rotation = transform_->rotation();
    unlink();
    link(parent, parent ? nullptr : scene);
    if (keepWorld) {
        transform_->setPosition(position);
        transform_->setRotation(rotation);
        vec3 above = parent ? parent->transform_->scale() : vec3(1);
        // World scale 6 below a parent of scale 2 becomes local 3; an axis where the parent has 0
        // keeps its local scale.
        for (int i = 0; i < 3; ++i) scale[i] = above[i] != 0 ? scale[i] / above[i] : transform_->localScale()[i];
        transform_->setLocalScale(scale);
    }
    refresh();
    tellAll();
    for (auto* c : listeners)
        if (!c->dying_) guarded("parent changed", [&] { c->onParentChanged(); }, c);
}

// An object that stands in no list gets 0, as the search ends at once in the empty one.
int SceneObject::siblingIndex() const {
    auto& all = siblings();
    return int(std::find(all.begin(), all.end(), this) - all.begin());
}
void SceneObject::setSiblingIndex(int index) {
    auto& all = siblings();
    auto at = std::find(all.begin(), all.end(), this);
    if (at == all.end()) return;
    all.erase(at);
    // The index counts without the object itself: of four siblings three remain, so 9 is clamped
    // to 3, the end, and -1 to 0.
    all.insert(all.begin() + std::clamp<int>(index, 0, int(all.size())), this);
    transform_->onSiblingsChanged();
}

// "Body/Head" looks for "Head" below each child called "Body" until one has it, so a first "Body"
// without a head doesn't hide a second. Inactive objects are found too.
SceneObject* SceneObject::find(std::string_view path) const {
    if (path.empty()) return const_cast<SceneObject*>(this);
    size_t cut = path.find('/');
    std::string_view rest = cut == path.npos ? std::string_view() : path.substr(cut + 1);
    for (auto* child : children_)
        if (child->name_ == path.substr(0, cut))
            if (SceneObject* found = child->find(rest)) return found;
    return nullptr;
}
std::string SceneObject::path() const { return (parent_ ? parent_->path() : "") + "/" + name_; }

void SceneObject::setLayer(int layer, bool childrenToo) {
    if (layer < 0 || layer > 31) throw std::logic_error("layers go from 0 to 31, not " + std::to_string(layer));
    layer_ = layer;
    transform_->report();
    if (childrenToo)
        for (auto* child : children_) child->setLayer(layer, true);
}

// Runs no hook of the component. One that is attached to a dying object counts as dying from the
// start.
Component& SceneObject::attach(const Type& type) {
    if (!type.create) throw std::logic_error(std::string(type.name) + " can't be added: it is abstract");
    auto* c = static_cast<Component*>(type.create());
    c->object_ = this;
    c->type_ = &type;
    c->dying_ = dying_;
    components_.push_back(c);
    return *c;
}
Component& SceneObject::add(const Type& type) {
    Component& c = attach(type);
    c.tell();
    return c;
}

void* SceneObject::get(Type* const* wanted) const {
    for (auto* c : components_)
        if (void* found = c->type().cast(c, wanted)) return found;
    return nullptr;
}

bool SceneObject::call(std::string_view action) {
    bool any = false;
    // Goes by index because an action may add components and so move the vector's storage; those
    // added at the end are called too.
    for (size_t i = 0; i < components_.size(); ++i) {
        Component* c = components_[i];
        guarded("action", [&] { any |= c->type().call(*c, action); }, c);
    }
    return any;
}
bool SceneObject::call(std::string_view action, int value) {
    bool any = false;
    for (size_t i = 0; i < components_.size(); ++i) {
        Component* c = components_[i];
        guarded("action", [&] { any |= c->type().call(*c, action, value); }, c);
    }
    return any;
}

}  // namespace engine
