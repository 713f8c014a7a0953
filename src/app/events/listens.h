// Listens<A, B>: a class that hears these families of events from Join to Leave. It is an engine::Object, so that its
// registrations end with it.
#pragma once
#include "app/events/eventqueuelist.h"
#include "app/events/listeners.h"

namespace Mirk {

template <class... Families>
class Listens : public Families... {
protected:
    void Join() {
        auto& whole = dynamic_cast<Object&>(*this);
        (ListenersOf<Families>.Add(this, whole), ...);
    }
    void Leave() {
        auto& whole = dynamic_cast<Object&>(*this);
        (ListenersOf<Families>.Remove(&whole), ...);
    }
    ~Listens() = default;
};

}  // namespace Mirk
