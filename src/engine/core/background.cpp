/*
 * Keeps a queue of tasks and a fixed set of detached threads that empty it, oldest task first. The
 * first runInBackground call starts the threads; later calls only add to the queue and wake one.
 */
#include "engine/core/background.h"
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace engine {
namespace {

class Workers {  // they live as long as the program, and wait where there is nothing to do
public:
    Workers() {
        for (int i = 0; i < backgroundThreads; ++i) std::thread([this] { work(); }).detach();
    }
    void add(std::function<void()> task) {
        std::lock_guard lock(mutex_);
        tasks_.push_back(std::move(task));
        wake_.notify_one();
    }

private:
    [[noreturn]] void work() {
        while (true) {
            std::unique_lock lock(mutex_);
            wake_.wait(lock, [this] { return !tasks_.empty(); });
            auto task = std::move(tasks_.front());
            tasks_.pop_front();
            // Unlocked before the task runs, so that the other threads can take tasks meanwhile
            // and a task may add another without waiting for itself.
            lock.unlock();
            task();
        }
    }
    std::mutex mutex_;
    std::condition_variable wake_;
    std::deque<std::function<void()>> tasks_;
};

}  // namespace

void runInBackground(std::function<void()> work) {
    static auto* workers = new Workers;
    workers->add(std::move(work));
}

}  // namespace engine
