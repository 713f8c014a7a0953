/*
 * Copies a tree of scene objects in two passes and then puts the copy into the world. The first
 * pass, shape, makes all objects and components and notes each pair in moved_; the second, fields,
 * copies the described values and turns references inside the tree to their counterparts. Two
 * passes are needed because a reference may point to something further on in the tree. No hook
 * runs until World::settle, which all the copying calls of World go through.
 */
#include "engine/scene/copy.h"
#include "engine/core/math.h"
#include "engine/scene/world.h"

namespace engine {

void copyValue(const ValueType& t, const void* from, void* to) {
    switch (t.kind) {
    case Kind::Bool: *static_cast<bool*>(to) = *static_cast<const bool*>(from); break;
    case Kind::Int32: case Kind::Float: std::memcpy(to, from, 4); break;
    case Kind::Int64: case Kind::Double: std::memcpy(to, from, 8); break;
    case Kind::Text: *static_cast<std::string*>(to) = *static_cast<const std::string*>(from); break;
    case Kind::Reference: *static_cast<RefBase*>(to) = *static_cast<const RefBase*>(from); break;
    case Kind::Asset: *static_cast<AssetBase*>(to) = *static_cast<const AssetBase*>(from); break;
    case Kind::Record: copyRecord(**t.type, from, to); break;
    case Kind::Maybe:
        // A polymorphic value is made anew in its actual class, so fields that a derived class
        // adds are copied too. An empty one, or one of a fixed type, goes on below as a list of at
        // most one element.
        if (t.create && t.count(from)) {
            const Type& actual = typeOf(t.dynamicType(from));
            t.create(to, actual);
            copyRecord(actual, t.at(const_cast<void*>(from), 0), t.at(to, 0));
            break;
        }
        [[fallthrough]];
    case Kind::List: {
        size_t n = t.count(from);
        t.resize(to, n);
        for (size_t i = 0; i < n; ++i) copyValue(*t.element, t.at(const_cast<void*>(from), i), t.at(to, i));
        break;
    }
    case Kind::Set: case Kind::Dictionary:
        // Emptied first, so keys that the target held before don't survive. A set has no element
        // type and is done once its key is added.
        t.resize(to, 0);
        for (size_t i = 0, n = t.count(from); i < n; ++i)
            if (void* value = t.add(to, t.keyAt(from, i)); t.element) copyValue(*t.element, t.at(const_cast<void*>(from), i), value);
        break;
    }
}
// Members that aren't described keep what the constructor gave them.
void copyRecord(const Type& type, const void* from, void* to) {
    for (auto& f : type.fields) copyValue(*f.value, static_cast<const char*>(from) + f.offset, static_cast<char*>(to) + f.offset);
}

Object* Copy::copyOf(const Object& original) const {
    auto found = moved_.find(original.handle().slot);
    return found == moved_.end() ? nullptr : found->second.second;
}

SceneObject& Copy::shape(const SceneObject& from) {
    // The raw object already comes with a transform of the right class, which is why the loop
    // below pairs that one up instead of attaching a second.
    SceneObject& to = world().raw(from.name_, from.transform_->type());
    to.layer_ = from.layer_;
    to.active_ = from.active_;
    moved_[from.handle().slot] = {&from, &to};
    for (auto* c : from.components_) {
        Component* made = c == from.transform_ ? to.transform_ : &to.attach(c->type());
        // Written directly, as enable() would call tell() and could run hooks on a half-made tree.
        made->enabled_ = c->enabled_;
        moved_[c->handle().slot] = {c, made};
    }
    for (auto* child : from.children_) shape(*child).link(&to, nullptr);
    return to;
}

// Works on the copied value in place and goes down through records, lists and optional values. A
// reference whose target isn't in moved_ keeps pointing to the original outside the tree.
void Copy::turn(const ValueType& t, void* value) const {
    if (t.kind == Kind::Reference) {
        auto& ref = *static_cast<RefBase*>(value);
        if (!ref.present()) return;
        if (auto found = moved_.find(ref.handle().slot); found != moved_.end()) ref.turnTo(*found->second.first, *found->second.second);
    } else if (t.kind == Kind::Record) {
        for (auto& f : (*t.type)->fields) turn(*f.value, static_cast<char*>(value) + f.offset);
    } else if (t.dynamicType && t.count(value)) {
        for (auto& f : typeOf(t.dynamicType(value)).fields) turn(*f.value, static_cast<char*>(t.at(value, 0)) + f.offset);
    } else if (t.kind == Kind::List || t.kind == Kind::Maybe) {
        for (size_t i = 0, n = t.count(value); i < n; ++i) turn(*t.element, t.at(value, i));
    }
}

void Copy::fields(const SceneObject& from, SceneObject& to) {
    // Pairs components by index, so shape must leave them in the same order as in the original.
    for (size_t i = 0; i < from.components_.size(); ++i) {
        Component* c = to.components_[i];
        copyRecord(c->type(), from.components_[i], c);
        for (auto& f : c->type().fields)
            if (f.value->kind >= Kind::Record) turn(*f.value, reinterpret_cast<char*>(c) + f.offset);
    }
    for (size_t i = 0; i < from.children_.size(); ++i) fields(*from.children_[i], *to.children_[i]);
}

SceneObject& Copy::make(const SceneObject& original) {
    SceneObject& made = shape(original);
    fields(original, made);
    return made;
}

SceneObject& World::copy(const SceneObject& original, SceneObject* parent) {
    return settle(Copy().make(original), parent);
}
SceneObject& World::copy(const SceneObject& original, vec3 position, quat rotation, SceneObject* parent) {
    return settle(Copy().make(original), parent, &position, &rotation);
}
// The order matters: fields are announced before the object has a place, the position is set once
// the parent is known, and tellAll comes last, so that hooks find the tree linked, placed and
// refreshed.
SceneObject& World::settle(SceneObject& made, SceneObject* parent, const vec3* position, const quat* rotation) {
    // A dying parent would take the copy with it; the copy then stands without a parent.
    if (parent && parent->dying_) parent = nullptr;
    made.tellFields();
    Scene* active = scenes().active();
    made.link(parent, active ? active : &scenes().kept());
    if (position) made.transform().place(*position, *rotation);  // among its kin: a rectangle's place follows from its parent's
    made.refresh();
    made.tellAll();
    return made;
}
// Copies the whole tree of the component's object and returns the counterpart of the component. If
// a hook in settle destroys it, the reference still holds until the end of the frame.
Component& World::copyOf(const Component& component, SceneObject* parent) {
    Copy copy;
    SceneObject& made = copy.make(component.object());
    auto* result = static_cast<Component*>(copy.copyOf(component));
    settle(made, parent);
    return *result;
}

}  // namespace engine
