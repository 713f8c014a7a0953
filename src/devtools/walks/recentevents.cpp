/*
 * Keeps what the game tells, each with the number of its step, until it is taken or too old.
 */
#include "devtools/walks/recentevents.h"
#include <algorithm>

namespace Mirk {

std::optional<int> RecentEvents::Take(Kind kind) {
    auto found = std::ranges::find(events_, kind, &Event::kind);
    if (found == events_.end()) return {};
    const int value = found->value;
    events_.erase(found);
    return value;
}
void RecentEvents::NextStep() {
    ++step_;
    // In step 5 those of 4 stay, those of 3 go.
    std::erase_if(events_, [&](auto& event) { return event.step < step_ - 1; });
}

}  // namespace Mirk
