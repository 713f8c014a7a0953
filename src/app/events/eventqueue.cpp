/*
 * Does the work that all listener lists share. The first registration links a list into one chain
 * for good, and Collect and ListenerCount walk that chain. Collect drops the entries whose object
 * is gone. ListenerCount counts entries, so dead ones are included until Collect has run.
 */
#include "app/events/eventqueue.h"
#include <string>
#include "app/global.h"
#include "engine/core/log.h"
#include "engine/core/type.h"

namespace Mirk {

void EventQueueLists::add(Entry entry) {
    // A second link would turn the chain into a ring and the walks would never end.
    if (!known_) {
        known_ = true;
        next_ = std::exchange(first_, this);
    }
    if (!entries_.Contains(entry)) entries_.Add(entry);
}

int EventQueueLists::Collect() {
    int gone = 0;
    for (auto* list = first_; list; list = list->next_)
        gone += list->entries_.RemoveAll([](const Entry& e) {
            if (slots::alive(e.handle)) return false;
            // The entry keeps the type itself, so the class can be named although its object is
            // gone.
            if (Global::IsDebugBuild) log::warning("a destroyed listener had not left the event bus: " + nameOf(*e.type));
            return true;
        });
    return gone;
}
int EventQueueLists::ListenerCount() {
    int count = 0;
    for (auto* list = first_; list; list = list->next_) count += list->entries_.Length();
    return count;
}

void EventQueue::NotifyOnApplicationPause(bool pauseState) {
    auto& listeners = ApplicationPauseStateChangedListeners;
    log::message(std::string("Starting pause notification: ") + (pauseState ? "True" : "False"));
    for (int i = listeners.Length() - 1; i >= 0; --i)
        if (auto* listener = listeners.at(i)) {
            // Logged before the call: afterwards the listener may have left, and place i may hold
            // another or nothing.
            log::message("Listener: " + nameOf(listeners.typeAt(i)));
            listener->OnApplicationPause(pauseState);
        }
}

}  // namespace Mirk
