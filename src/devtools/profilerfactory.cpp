/*
 * Turns the profiler's measurements into text: DumpProfilerInfo writes the totals of the marks to
 * the log, LongestFrame puts the slowest frame into one line. Both sort what they have fetched by
 * time, and DumpProfilerInfo can clear the profiler afterwards.
 */
#include "devtools/profilerfactory.h"
#include <algorithm>
#include <cmath>
#include "engine/core/log.h"
#include "engine/core/stopwatchprofiler.h"
#include "foundation/mirk.h"

namespace Mirk::ProfilerFactory {

// Keeps three decimals: 1.23456 becomes 1235 thousandths, then 1.235.
static double rounded(double milliseconds) { return std::round(milliseconds * 1000) / 1000; }

constexpr std::string_view LogFormat = "Profiler {0} - Total: {1}ms | Self - {2}ms | Number of calls - {3} | Avg: {4}ms | Self - {5}ms";

void DumpProfilerInfo(float timeThresholdToLog, bool resetProfilers) {
    auto all = StopwatchProfiler::measured();
    std::ranges::stable_sort(all, {}, &StopwatchProfiler::Times::total);
    // The threshold looks at the total over all calls, not at one call: 4 calls of 3 ms pass a
    // threshold of 10.
    for (auto& [name, calls, total, self] : all)
        if (total >= timeThresholdToLog) log::message(format(LogFormat, name, rounded(total), rounded(self), calls, rounded(total / calls), rounded(self / calls)));
    if (resetProfilers) StopwatchProfiler::reset();
}

std::string LongestFrame() {
    auto parts = StopwatchProfiler::longest();
    if (parts.empty()) return "";
    // Read before the sort, which may move another part to the front: the first part's total
    // stands for the whole frame.
    std::string text = format("{0:0.0} ms", parts[0].total);
    std::ranges::stable_sort(parts, std::greater(), &StopwatchProfiler::Times::self);
    const char* before = ": ";
    for (auto& part : parts) {
        // The parts run from the largest self time down, so the first small one ends the list.
        if (part.self < 0.1) break;
        // The first part gets the colon, the later ones a comma.
        text += std::exchange(before, ", ") + format("{0} {1:0.0}", part.name, part.self);
    }
    return text;
}

}  // namespace Mirk::ProfilerFactory
