// Answer: what somebody gives who was asked for something that takes time, such as a server, a shop or a video. It is given exactly
// once, on the main thread; when its last copy goes unanswered it says no, so nobody waits for ever.
//
//   service.login([this](bool signedIn) { ... });                     // always told
//   service.login({*this, [this](bool signedIn) { ... }});            // only while this object is there
//
// "No" is T's own default: false, none, or the first value of an enumeration.
#pragma once
#include <functional>
#include <memory>
#include <utility>
#include "engine/core/log.h"
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace Mirk {

template <class T>
class Answer {
public:
    Answer() = default;  // nobody listens
    template <class Call>
        requires std::is_invocable_v<Call&, T>
    Answer(Call call) : state_(std::make_shared<State>(std::move(call))) {}
    template <class Owner, class Call>
        requires std::is_invocable_v<Call&, T>
    Answer(Owner& owner, Call call)
        : Answer([owner = Ref<Owner>(&owner), call = std::move(call)](T value) mutable {
              if (owner) call(std::move(value));
          }) {}

    void operator()(T value) const {
        if (state_) state_->give(std::move(value));
    }
    bool open() const { return state_ && state_->call; }  // somebody still waits for it

private:
    struct State {
        explicit State(std::function<void(T)> listener) : call(std::move(listener)) {}
        State(const State&) = delete;
        ~State() { give(T{}); }
        void give(T value) {
            if (auto once = std::exchange(call, nullptr)) guarded("answer", [&] { once(std::move(value)); });
        }
        std::function<void(T)> call;
    };
    std::shared_ptr<State> state_;
};

}  // namespace Mirk
