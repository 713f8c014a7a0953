// A plain event: calls its listeners, the first added first; one added twice is called twice. Who joins during a
// call waits for the next one, who leaves is called no more; the event itself may go while it is being told.
// The Subscription ends its listener when it goes, so an owner keeps it as a member.
#pragma once
#include <functional>
#include <memory>
#include <vector>
#include "engine/core/log.h"

namespace engine {

class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<bool> live) : live_(std::move(live)) {}
    Subscription(Subscription&&) = default;
    Subscription& operator=(Subscription&& other) {
        end();
        live_ = std::move(other.live_);
        return *this;
    }
    ~Subscription() { end(); }
    void end() {
        if (live_) *live_ = false;
        live_.reset();
    }
    void keep() { live_.reset(); }  // the listener stays as long as the event
    explicit operator bool() const { return live_ && *live_; }

private:
    std::shared_ptr<bool> live_;
};

template <class... Args>
class Event {
public:
    using Listener = std::function<void(Args...)>;
    Event() = default;
    Event(Event&&) = default;
    Event& operator=(Event&&) = default;

    [[nodiscard]] Subscription add(Listener listener) {
        if (!state_) state_ = std::make_shared<State>();
        state_->tidy();
        auto entry = std::make_shared<Entry>(Entry{true, std::move(listener)});
        state_->entries.push_back(entry);
        return Subscription(std::shared_ptr<bool>(entry, &entry->live));
    }
    void operator()(Args... args) const {
        if (!state_) return;
        auto state = state_;
        ++state->calls;
        for (size_t i = 0, n = state->entries.size(); i < n; ++i) {
            Entry& entry = *state->entries[i];
            if (entry.live) guarded("event", [&] { entry.call(args...); });
        }
        --state->calls;
        state->tidy();
    }
    void clear() {
        if (!state_) return;
        for (auto& entry : state_->entries) entry->live = false;
        state_->tidy();
    }
    bool empty() const {
        if (state_)
            for (auto& entry : state_->entries)
                if (entry->live) return false;
        return true;
    }

private:
    struct Entry {
        bool live;
        Listener call;
    };
    struct State {
        std::vector<std::shared_ptr<Entry>> entries;
        int calls = 0;  // that are running just now
        void tidy() {
            if (!calls) std::erase_if(entries, [](auto& entry) { return !entry->live; });
        }
    };
    std::shared_ptr<State> state_;
};

}  // namespace engine
