/*
 * Reads seconds from a steady clock, counted from its first reading here, or returns the frame
 * time while steady is set.
 */
#include "engine/core/time.h"
#include <chrono>

namespace engine {

double Time::real() const {
    if (steady) return unscaledNow;
    using Clock = std::chrono::steady_clock;
    static const auto start = Clock::now();
    return std::chrono::duration<double>(Clock::now() - start).count();
}

}  // namespace engine
