// SWProfiler: how long something takes that happens again and again. Times are ticks of 100 ns.
#pragma once
#include <algorithm>
#include <chrono>
#include <cstdint>
#include <string>
#include "engine/core/format.h"

namespace engine {

// Keeps running figures instead of single samples, so its size stays the same however often it
// collects. One with a count of 0 is empty.
struct SWProfiler {
    int64_t last = 0, min = 0, max = 0, total = 0, count = 0;

    void collect(int64_t ticks) {
        last = ticks;
        // The first sample sets both bounds; compared with the initial 0, min could never rise
        // above it.
        min = count ? std::min(min, ticks) : ticks;
        max = count ? std::max(max, ticks) : ticks;
        total += ticks;
        ++count;
    }
    void measure(auto&& run) {
        using Ticks = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;
        const auto began = std::chrono::steady_clock::now();
        run();
        // Rounds down to whole ticks: 2.5 ms give 25,000. If run throws, nothing is collected.
        collect(std::chrono::duration_cast<Ticks>(std::chrono::steady_clock::now() - began).count());
    }
    float average() const { return count ? float(total) / float(count) : 0; }
    std::string line() const {
        return format("Last: {0} | Min: {1} | Max: {2} | AVG: {3} | Total: {4} | Frames: {5}", last, min, max, average(), total, count);
    }
};

}  // namespace engine
