// Work that another thread does meanwhile: unpacking pictures. Whoever needs the result asks the future whether it is there, or waits.
#pragma once
#include <functional>
#include <future>
#include <memory>

namespace engine {

constexpr int backgroundThreads = 3;
void runInBackground(std::function<void()> work);

template <class F>
auto inBackground(F work) -> std::future<decltype(work())> {
    auto task = std::make_shared<std::packaged_task<decltype(work())()>>(std::move(work));
    auto result = task->get_future();
    runInBackground([task] { (*task)(); });
    return result;
}

}  // namespace engine
