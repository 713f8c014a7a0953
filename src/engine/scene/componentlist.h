// The components of whole trees, listed before their hooks run: a hook may change everything, but memory goes only
// between frames. All lists lie on one stack, inner ones on top, so steady play allocates nothing.
#pragma once
#include "engine/scene/sceneobject.h"

namespace engine {

class ComponentList {
public:
    ComponentList() = default;
    ComponentList(const ComponentList&) = delete;
    ComponentList& operator=(const ComponentList&) = delete;
    ~ComponentList() { stack().resize(from_); }

    void add(Component& component) {  // before an inner list begins
        stack().push_back(&component);
        to_ = stack().size();
    }
    void add(const std::vector<Component*>& all) {
        stack().insert(stack().end(), all.begin(), all.end());
        to_ = stack().size();
    }

    struct Place {  // by index: inner lists may move the stack
        size_t index;
        Component* operator*() const { return stack()[index]; }
        Place& operator++() { return ++index, *this; }
        bool operator==(const Place&) const = default;
    };
    Place begin() const { return {from_}; }
    Place end() const { return {to_}; }

private:
    static std::vector<Component*>& stack() {
        static auto* stack = new std::vector<Component*>;
        return *stack;
    }
    size_t from_ = stack().size(), to_ = from_;
};

}  // namespace engine
