// BoundEvent: what a control tells. Templates bind actions of objects to it by name, code adds listeners at run time:
//
//   <Button><clicks><call target="../Panel" action="Close"/><call target="/Shop" action="Buy" number="3"/></clicks></Button>
//
//   subscription = button.clicked.add([this] { open(); });
//   button.clicked.replace([this] { buy(); });            the run-time ones only
#pragma once
#include <optional>
#include "engine/core/event.h"
#include "engine/core/type.h"

namespace engine {

class SceneObject;

struct BoundCall {
    Ref<SceneObject> target;
    std::string action;
    std::optional<int32_t> number;
    void operator()() const;               // on every component of the target that has the action
    static void describe(Types&);
};

template <class... Args>
class BoundEvent {
public:
    std::vector<BoundCall> calls;          // they come first

    [[nodiscard]] Subscription add(typename Event<Args...>::Listener listener) { return listeners_.add(std::move(listener)); }
    void addForGood(typename Event<Args...>::Listener listener) { add(std::move(listener)).keep(); }
    void clear() { listeners_.clear(); }
    void replace(typename Event<Args...>::Listener listener) {
        clear();
        addForGood(std::move(listener));
    }
    void operator()(Args... args) {
        for (size_t i = 0; i < calls.size(); ++i) calls[i]();
        listeners_(args...);
    }

private:
    Event<Args...> listeners_;
};

}  // namespace engine
