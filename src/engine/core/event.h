// A plain event: calls a snapshot of its listeners, the first added first; one added twice is called twice.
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
    [[nodiscard]] Subscription add(Listener listener) {
        auto live = std::make_shared<bool>(true);
        listeners_.push_back({live, std::move(listener)});
        return Subscription(live);
    }
    void operator()(Args... args) {
        std::erase_if(listeners_, [](auto& l) { return !*l.live; });
        if (listeners_.empty()) return;
        auto snapshot = listeners_;
        for (auto& l : snapshot)
            if (*l.live) guarded("event", [&] { l.call(args...); });
    }
    void clear() { listeners_.clear(); }
    bool empty() const {
        for (auto& l : listeners_)
            if (*l.live) return false;
        return true;
    }

private:
    struct Entry {
        std::shared_ptr<bool> live;
        Listener call;
    };
    std::vector<Entry> listeners_;
};

}  // namespace engine
