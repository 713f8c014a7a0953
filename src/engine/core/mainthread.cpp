/*
 * Collects actions from other threads under a lock and runs them when runForMainThread is called,
 * each behind the error barrier.
 */
#include "engine/core/mainthread.h"
#include <mutex>
#include <vector>
#include "engine/core/log.h"

namespace engine {
namespace {

struct Waiting {
    std::mutex mutex;
    std::vector<std::function<void()>> actions;
};
Waiting& waiting() {
    static auto* all = new Waiting;  // other threads may outlive the statics
    return *all;
}

}  // namespace

void onMainThread(std::function<void()> action) {
    std::lock_guard lock(waiting().mutex);
    waiting().actions.push_back(std::move(action));
}
void runForMainThread() {
    std::vector<std::function<void()>> now;
    {
        std::lock_guard lock(waiting().mutex);
        // Taken out as a whole so that actions run unlocked; what they post themselves waits for
        // the next call.
        now.swap(waiting().actions);
    }
    for (auto& action : now) guarded("another thread's message", action);
}

}  // namespace engine
