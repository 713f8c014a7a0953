// One family's listeners on the event bus. It is live: each step of a delivery reads the list as it stands at that moment,
// from the last registered to the first, so listeners may join and leave meanwhile. An object is held once; one that is
// gone is passed over.
#pragma once
#include <typeinfo>
#include "foundation/mirk.h"
#include "engine/core/ref.h"
#include "foundation/lists/bufferedlist.h"

namespace Mirk {

class EventQueueLists {  // what all lists have in common: they can be cleared of listeners that forgot to leave
public:
    static int Collect();         // says whose they were; answers how many
    static int ListenerCount();   // of all lists together

protected:
    struct Entry {
        const void* listener;
        Handle handle;
        const std::type_info* type;
        bool operator==(const Entry& other) const { return handle == other.handle; }
    };
    void add(Entry entry);
    BufferedList<Entry> entries_;

private:
    EventQueueLists* next_ = nullptr;
    bool known_ = false;
    static inline constinit EventQueueLists* first_ = nullptr;
};

template <class T>
class EventQueueList : public EventQueueLists {
public:
    template <class L> void Add(L* listener) { Add(listener, *listener); }  // a second time: nothing happens
    void Add(T* listener, const Object& whole) { add({listener, whole.handle(), &typeid(whole)}); }
    bool Remove(const Object* listener) { return entries_.Remove(entry(*listener)); }
    bool Contains(const Object* listener) const { return entries_.Contains(entry(*listener)); }
    int Length() const { return entries_.Length(); }

    template <class... P, class... A>
    void Notify(void (T::*method)(P...), const A&... arguments) {
        for (int i = entries_.Length() - 1; i >= 0; --i)
            if (T* listener = at(i)) (listener->*method)(arguments...);
    }
    // The listener that a delivery would call at that place; null beyond the end or when it is gone.
    T* at(int i) const {
        if (i >= entries_.Length()) return nullptr;
        const Entry& e = entries_[i];
        return slots::alive(e.handle) ? static_cast<T*>(const_cast<void*>(e.listener)) : nullptr;
    }
    const std::type_info& typeAt(int i) const { return *entries_[i].type; }

private:
    static Entry entry(const Object& listener) { return {nullptr, listener.handle(), nullptr}; }  // enough to find it
};

template <class T> inline constinit EventQueueList<T> ListenersOf;

}  // namespace Mirk
