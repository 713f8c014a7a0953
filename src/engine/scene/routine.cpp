#include "engine/scene/routine.h"
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include "engine/core/log.h"

namespace engine {

struct Run {
    Routine::Frame root, leaf;
    Ref<Object> host;
    uint32_t index = 0, generation = 1;
    bool active = false, running = false, stopped = false;
};

Routines& routines() {
    static auto* routines = new Routines;
    return *routines;
}

void Routine::promise_type::misplaced() {
    std::fputs("A routine has co_await inside a condition: put the result into a variable first (compiler fault).\n", stderr);
    std::abort();
}

bool Routine::await_suspend(Frame parent) {
    Run* run = parent.promise().run;
    auto& child = frame_.promise();
    child.parent = parent;
    child.run = run;
    run->leaf = frame_;
    frame_.resume();
    if (!frame_.done() || run->stopped) return true;  // the run goes on with the child, or the child's child
    run->leaf = parent;
    return false;  // the parent goes on at once, on the same stack depth
}
void Routine::await_resume() {
    if (auto error = frame_.promise().error) std::rethrow_exception(error);
}

template <class F>
void Routines::each(const F& f) {
    ++walks_;
    for (size_t i = 0, n = order_.size(); i < n; ++i)
        if (Run* run = order_[i]) f(*run);
    if (--walks_ == 0) std::erase(order_, nullptr);
}

RoutineHandle Routines::start(Object& host, Routine routine) {
    if (free_.empty()) {
        free_.push_back(new Run);
        free_.back()->index = uint32_t(slots_.size());
        slots_.push_back(free_.back());
    }
    Run& run = *free_.back();
    free_.pop_back();
    run.root = run.leaf = routine.release();
    run.root.promise().run = &run;
    run.host = &host;
    run.active = true;
    run.stopped = false;
    order_.push_back(&run);
    ++live_;
    RoutineHandle handle{run.index, run.generation};
    resume(run);
    return handle;
}

bool Routines::running(RoutineHandle h) const {
    return h.index < slots_.size() && slots_[h.index]->generation == h.generation && slots_[h.index]->active && !slots_[h.index]->stopped;
}
void Routines::stop(RoutineHandle handle) {
    if (!running(handle)) return;
    Run& run = *slots_[handle.index];
    run.stopped = true;
    if (!run.running) end(run);  // else its frames go when the step has returned
}
void Routines::stopAll(const Object& host) {
    each([&](Run& run) {
        if (run.host.handle() == host.handle()) stop({run.index, run.generation});
    });
}

void Routines::end(Run& run) {
    auto root = std::exchange(run.root, nullptr);
    run.active = false;
    ++run.generation;
    --live_;
    *std::find(order_.begin(), order_.end(), &run) = nullptr;
    root.destroy();  // with all children; their destructors may start or stop others
    free_.push_back(&run);
}

// The outermost routine whose object was destroyed counts as ended, with all that it waits for.
static Routine::Frame outermostGone(const Run& run) {
    Routine::Frame gone = nullptr;
    for (auto f = run.leaf; f; f = f.promise().parent)
        if (f.promise().owned && !f.promise().owner) gone = f;
    return gone;
}

void Routines::resume(Run& run) {
    run.running = true;
    if (auto gone = outermostGone(run)) {
        run.leaf = gone.promise().parent;
        run.stopped = !run.leaf;
    }
    if (!run.stopped) run.leaf.resume();
    while (!run.stopped && run.leaf.done() && run.leaf.promise().parent) {
        run.leaf = run.leaf.promise().parent;
        run.leaf.resume();
    }
    run.running = false;
    if (run.stopped) return end(run);
    if (!run.leaf.done()) return;
    auto error = run.root.promise().error;
    end(run);
    if (error) log::exception(error, "routine");
    // Who waited for this one goes on in the same frame, wherever it stands in the list.
    each([&](Run& other) {
        if (other.running || !other.host) return;
        const Wait& wait = *other.leaf.promise().wait;
        if (wait.over == Ended::isOver && Ended::isOver(wait)) resume(other);
    });
}

void Routines::step(Step step) {
    each([&](Run& run) {
        if (run.running) return;
        if (!run.host) return stop({run.index, run.generation});
        const Wait& wait = *run.leaf.promise().wait;  // not asked when the object that it may look at is gone
        bool over(outermostGone(run));
        auto ask = [&] { over |= static_cast<const Awaiter&>(wait).step == step && wait.over(wait); };
        if (!over && !guarded("routine", ask, run.host.get())) return stop({run.index, run.generation});
        if (over) resume(run);
    });
}

}  // namespace engine
