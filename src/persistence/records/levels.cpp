#include "persistence/records/levels.h"

namespace Mirk {

int32_t CompletedLevel::StarCount() const {
    int32_t best = History ? m_StarCount : std::max(m_StarCount, 0);
    if (History)
        for (auto& play : *History) best = std::max(best, play->StarCount);
    return best;
}

}  // namespace Mirk
