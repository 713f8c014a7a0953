#include "app/routines/invoker.h"
#include <algorithm>
#include "engine/core/log.h"

namespace Mirk {

void Invoker::Add(std::function<void()> action, float delay, std::string name) {
    double due = clock_ + std::max(delay, 0.f);
    auto later = std::find_if(items_.begin(), items_.end(), [&](const Item& i) { return i.due > due; });
    items_.insert(later, {std::move(action), due, std::move(name)});
    Run();
}
void Invoker::Run() {
    // Half a microsecond of grace: frames are added up, and a delay of ten frames shall not take eleven.
    while (!items_.empty() && items_.front().due <= clock_ + 5e-7) {
        auto action = std::move(items_.front().action);
        items_.erase(items_.begin());
        engine::guarded("delayed call", action);
    }
}
void Invoker::CancelMethod(std::string_view name) {
    std::erase_if(items_, [&](const Item& i) { return i.name == name; });
}
float Invoker::GetMethodDelta(std::string_view name) const {
    for (auto& i : items_)
        if (i.name == name) return float(std::max(0.0, i.due - clock_));
    return 0;
}

}  // namespace Mirk
