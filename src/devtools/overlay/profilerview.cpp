/*
 * Shows the stopwatch profiler's figures in four texts while the component is enabled. Enabling
 * switches the measuring on, onFrame refreshes the texts at intervals, and disabling logs the
 * result and puts the profiler back as it was found. isGuest_ carries that earlier state from
 * onEnable to onDisable.
 */
#include "devtools/overlay/profilerview.h"
#include "devtools/profilerfactory.h"
#include "engine/core/stopwatchprofiler.h"
#include "foundation/lists/search.h"

namespace Mirk {

void ProfilerView::onEnable() {
    // Has to be read before enable(true) below, or it would be true each time. A guest neither
    // clears the figures nor stops the measuring.
    isGuest_ = StopwatchProfiler::on();
    if (!isGuest_) StopwatchProfiler::reset();
    StopwatchProfiler::enable(true);
}
void ProfilerView::onDisable() {
    StopwatchProfiler::enable(isGuest_);
    ProfilerFactory::DumpProfilerInfo(1, !isGuest_);
}

void ProfilerView::onFrame() {
    constexpr int pause = 30;                    // frames: nobody reads faster
    const SWProfiler& frames = StopwatchProfiler::frames();
    // Without a measured frame the averages below would divide by zero.
    if (time.frame % pause || !frames.count) return;
    auto milliseconds = [](double time) { return format("{0:0.00}", time); };
    std::string names = "milliseconds\n", averages = "each\n", longest = "longest\n";
    for (auto& mark : StopwatchProfiler::measured()) {
        auto& slowest = StopwatchProfiler::longest();
        const int there = FindIndex(slowest, [&](auto& part) { return part.name == mark.name; });
        names += std::string(mark.name) + "\n";
        // Divided by frames, not by calls: 60 ms in 30 frames shows 2.00, however often the mark
        // was passed.
        averages += milliseconds(mark.self / double(frames.count)) + "\n";
        // A mark that is missing from the longest frame still gets its empty line, which keeps the
        // columns level.
        longest += (there < 0 ? "" : milliseconds(slowest[size_t(there)].self)) + "\n";
    }
    Names->setText(names);
    Averages->setText(averages);
    Longest->setText(longest);
    // The frame times come in units of 10,000 to the millisecond: a max of 250,000 shows as 25.0.
    Frames->setText(format("{0} frames of {1:0.0} ms, the longest of {2:0.0}", frames.count, frames.average() / 10'000, float(frames.max) / 10'000));
}

void ProfilerView::describe(Types& types) {
    auto d = types.add<ProfilerView, Component>("ProfilerView");
    FIELD(d, Names);
    FIELD(d, Averages);
    FIELD(d, Longest);
    FIELD(d, Frames);
}

}  // namespace Mirk
