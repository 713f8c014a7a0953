// Routines: functions that go on over many frames.
//
//   Routine Goblin::fall() {                 // a member or free function, never a lambda; arguments by value
//       co_await seconds(0.5f);
//       co_await until([this] { return height <= 0; });   // captures: this, numbers, Ref
//   }
//   startRoutine(fall());
//
// The first step runs inside the start call; a wait for the next frame never ends in the frame in which it began;
// a routine that ends inside its first step costs its waiting parent no frame. Stopping the one that runs is normal.
//
// g++ 12 compiles some lines around co_await wrongly: a line with co_await holds only plain calls, and its result goes
// into a variable before it is tested. scripts/lint finds the others.
#pragma once
#include <coroutine>
#include <exception>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>
#include "engine/core/ref.h"
#include "engine/core/time.h"

namespace engine {

class Component;
struct Run;

struct RoutineHandle {  // names a started routine; never keeps it alive
    uint32_t index = 0, generation = 0;
};

struct Wait {  // what a suspended routine waits for; it lives in the routine's own frame
    bool (*over)(const Wait&) = nullptr;
};

class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Frame = std::coroutine_handle<promise_type>;
    explicit Routine(Frame frame) : frame_(frame) {}
    Routine(Routine&& other) noexcept : frame_(std::exchange(other.frame_, nullptr)) {}
    ~Routine() {
        if (frame_) frame_.destroy();
    }
    Frame release() { return std::exchange(frame_, nullptr); }

    // Awaited inside another routine.
    bool await_ready() const noexcept { return false; }
    bool await_suspend(Frame parent);
    void await_resume();

private:
    Frame frame_;
};

struct Routine::promise_type {
    Frame parent;
    Run* run = nullptr;
    const Wait* wait = nullptr;
    std::exception_ptr error;
    Ref<Object> owner;  // the object whose member function this is
    bool owned = false;
    void* self;

    template <class... A>
    promise_type(A&... arguments) {
        own(arguments...);
        self = Frame::from_promise(*this).address();
    }
    Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
    auto initial_suspend() noexcept { return First{self}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

private:
    void own() {}
    template <class A, class... Rest>
    void own(A& first, Rest&...) {
        if constexpr (std::is_base_of_v<Object, A>) {
            owner = Ref<Object>(const_cast<std::remove_const_t<A>*>(&first));
            owned = true;
        }
    }
    // g++ 12 lays a frame out wrongly when a routine without any local variable has co_await in a condition.
    struct First {
        void* expected;
        bool await_ready() noexcept { return false; }
        void await_suspend(std::coroutine_handle<> frame) noexcept {
            if (frame.address() != expected) misplaced();
        }
        void await_resume() noexcept {}
    };
    [[noreturn]] static void misplaced();
};

template <class A>
constexpr bool staysValid = !std::is_reference_v<A> && !std::is_pointer_v<A> && !std::is_same_v<A, std::string_view>;
// The first one may be the object whose member this is. (The closure of a lambda is an incomplete type here.)
template <class A>
constexpr bool isObject() {
    using T = std::remove_cvref_t<A>;
    if constexpr (requires { sizeof(T); }) return std::is_base_of_v<Object, T>;
    else return false;
}
template <class A>
constexpr bool staysValidFirst = staysValid<A> || (std::is_lvalue_reference_v<A> && isObject<A>());
template <class... A> struct ArgumentsOk : std::true_type {};
template <class A, class... Rest>
struct ArgumentsOk<A, Rest...> : std::bool_constant<staysValidFirst<A> && (staysValid<Rest> && ...)> {};

enum class Step : uint8_t { Frame, Fixed, EndOfFrame };  // when a routine goes on; after the per-frame callbacks by default

// All routines that run, in the order in which they were started. (Components start theirs by startRoutine.)
class Routines {
public:
    RoutineHandle start(Object& host, Routine routine);
    void stop(RoutineHandle handle);  // an ended one: nothing happens
    void stopAll(const Object& host);
    bool running(RoutineHandle handle) const;
    void step(Step step);
    size_t count() const { return live_; }

private:
    friend class Routine;
    friend struct Ended;
    void resume(Run& run);
    void end(Run& run);
    template <class F> void each(const F& f);  // who starts meanwhile isn't met
    std::vector<Run*> slots_, free_;           // by the handle's index
    std::vector<Run*> order_;                  // null: has ended
    int walks_ = 0;
    size_t live_ = 0;
};
Routines& routines();

struct Awaiter : Wait {  // trivially destructible, like all waits: see the note on g++ 12
    Step step = Step::Frame;
    Awaiter(bool (*over)(const Wait&), Step step = Step::Frame) : Wait{over}, step(step) {}
    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Frame frame) noexcept { frame.promise().wait = this; }
    void await_resume() const noexcept {}
};
struct NextFrame : Awaiter {
    int from = time.frame;
    explicit NextFrame(Step step = Step::Frame)
        : Awaiter([](const Wait& w) { return time.frame > static_cast<const NextFrame&>(w).from; }, step) {}
};
struct AtOnce : Awaiter {  // the next step of that kind, perhaps still in this frame
    explicit AtOnce(Step step) : Awaiter([](const Wait&) { return true; }, step) {}
};
template <double Time::*clock>
struct Delay : Awaiter {  // at least one frame
    double until;
    int from = time.frame;
    explicit Delay(double s) : Awaiter(isOver), until(time.*clock + s) {}
    static bool isOver(const Wait& w) {
        auto& delay = static_cast<const Delay&>(w);
        return time.frame > delay.from && time.*clock >= delay.until;
    }
};
using Seconds = Delay<&Time::now>;
using RealSeconds = Delay<&Time::unscaledNow>;
template <class F>
struct Until : Awaiter {
    static_assert(std::is_trivially_destructible_v<F>, "capture this, references, numbers or Ref only: g++ 12 destroys the captures of an awaited lambda twice");
    F test;
    explicit Until(F f) : Awaiter([](const Wait& w) { return bool(static_cast<const Until&>(w).test()); }), test(f) {}
    bool await_ready() const { return test(); }
};
struct Ended : Awaiter {
    RoutineHandle handle;
    explicit Ended(RoutineHandle h) : Awaiter(isOver), handle(h) {}
    static bool isOver(const Wait& w) { return !routines().running(static_cast<const Ended&>(w).handle); }
    bool await_ready() const noexcept { return !routines().running(handle); }
};

inline NextFrame nextFrame() { return NextFrame(); }
inline AtOnce endOfFrame() { return AtOnce(Step::EndOfFrame); }   // after everything has drawn
inline AtOnce fixedStep() { return AtOnce(Step::Fixed); }
inline Seconds seconds(double scaled) { return Seconds(scaled); }
inline RealSeconds realSeconds(double unscaled) { return RealSeconds(unscaled); }
template <class F> Until<F> until(F test) { return Until<F>(test); }  // asked at once, then every frame
inline Ended operator co_await(RoutineHandle handle) { return Ended(handle); }

}  // namespace engine

template <class... A>
struct std::coroutine_traits<engine::Routine, A...> {
    static_assert(engine::ArgumentsOk<A...>::value, "a routine takes its arguments by value (no references, pointers or string_view) and is no lambda: what it uses must outlive the call");
    using promise_type = engine::Routine::promise_type;
};
