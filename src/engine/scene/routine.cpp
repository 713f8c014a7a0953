#include "engine/scene/routine.h"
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
    auto& child = frame_.promise();
    child.parent = parent;
    child.run = parent.promise().run;
    child.run->leaf = frame_;
    frame_.resume();
    if (!frame_.done()) return true;  // the run goes on with the child, or the child's child
    child.run->leaf = parent;
    return false;                     // the parent goes on at once, on the same stack depth
}
void Routine::await_resume() {
    if (auto error = frame_.promise().error) std::rethrow_exception(error);
}

RoutineHandle Routines::start(Object& host, Routine routine) {
    Run* run;
    if (free_.empty()) {
        run = new Run;
        run->index = uint32_t(runs_.size());
        runs_.push_back(run);
    } else {
        run = free_.back();
        free_.pop_back();
    }
    run->root = run->leaf = routine.release();
    run->root.promise().run = run;
    run->host = &host;
    run->active = true;
    run->stopped = false;
    ++live_;
    RoutineHandle handle{run->index, run->generation};
    resume(*run, true);
    return handle;
}

bool Routines::running(RoutineHandle h) const {
    return h.index < runs_.size() && runs_[h.index]->generation == h.generation && runs_[h.index]->active && !runs_[h.index]->stopped;
}
void Routines::stop(RoutineHandle handle) {
    if (!running(handle)) return;
    Run& run = *runs_[handle.index];
    run.stopped = true;
    if (!run.running) end(run);  // else its frames go when the step has returned
}
void Routines::stopAll(const Object& host) {
    if (!live_) return;
    for (size_t i = 0; i < runs_.size(); ++i)
        if (runs_[i]->active && runs_[i]->host.handle() == host.handle()) stop({runs_[i]->index, runs_[i]->generation});
}

void Routines::end(Run& run) {
    auto root = std::exchange(run.root, nullptr);
    run.active = false;
    ++run.generation;
    --live_;
    root.destroy();  // with all children; their destructors may start or stop others
    free_.push_back(&run);
}

void Routines::resume(Run& run, bool first) {
    run.running = true;
    if (first) {
        run.leaf.resume();
    } else {
        Routine::Frame gone = nullptr;  // the outermost routine whose object was destroyed counts as ended
        for (auto f = run.leaf; f; f = f.promise().parent)
            if (f.promise().owned && !f.promise().owner) gone = f;
        if (gone == run.root) run.stopped = true;
        else {
            if (gone) run.leaf = gone.promise().parent;
            run.leaf.resume();
        }
    }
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
    for (size_t i = 0; i < runs_.size(); ++i) {
        Run& other = *runs_[i];
        if (!other.active || other.running) continue;
        const Wait& wait = *other.leaf.promise().wait;
        if (wait.over == Ended::isOver && Ended::isOver(wait)) resume(other, false);
    }
}

void Routines::step(Step step) {
    for (size_t i = 0, n = runs_.size(); i < n; ++i) {  // those started by others meanwhile have had their step
        Run& run = *runs_[i];
        if (!run.active || run.running) continue;
        if (!run.host) {
            run.stopped = true;
            end(run);
            continue;
        }
        const Wait& wait = *run.leaf.promise().wait;
        if (static_cast<const Awaiter&>(wait).step == step && wait.over(wait)) resume(run, false);
    }
}

}  // namespace engine
