/*
 * Measures nested marks and adds up calls, whole time and own time under each name. Open marks
 * form a chain from the innermost outwards, so they must end in the reverse order of their
 * beginning. Each end passes its time to the mark around it; when the outermost ends, close counts
 * it as a frame, compares it with the longest and moves the current figures into the sums.
 */
#include "engine/core/stopwatchprofiler.h"
#include <algorithm>
#include <chrono>
#include <utility>

namespace engine {
namespace {

using Times = StopwatchProfiler::Times;

struct Entry {
    Times sum, now;    // since the last reset; within the outermost mark that is open
    int open = 0;      // marks of that name: within itself, only its calls count
};
struct Record {
    std::vector<Entry> entries;
    StopwatchProfiler* innermost = nullptr;
    std::vector<Times> longest;
    SWProfiler frames;
};
Record& record() {
    static auto* record = new Record;
    return *record;
}

int64_t nanoseconds() { return std::chrono::steady_clock::now().time_since_epoch() / std::chrono::nanoseconds(1); }

int find(std::string_view name) {
    auto& entries = record().entries;
    auto found = std::ranges::find(entries, name, [](auto& entry) { return entry.sum.name; });
    if (found != entries.end()) return int(found - entries.begin());
    // The name is kept as a view, so its text must outlive the record, as a literal does. Marks
    // remember the index, not the address, because this may move the entries.
    entries.push_back({{name}, {name}});
    return int(entries.size()) - 1;
}

std::vector<Times> met(Times Entry::*times) {
    std::vector<Times> all;
    for (Entry& entry : record().entries)
        if ((entry.*times).calls) all.push_back(entry.*times);
    return all;
}

// The outermost mark has ended.
void close(int outermost) {
    const double total = record().entries[size_t(outermost)].now.total;
    // Milliseconds to ticks of 100 ns: 16.5 ms become 165,000.
    record().frames.collect(int64_t(total * 10'000));
    if (record().longest.empty() || total > record().longest[0].total) {
        record().longest = met(&Entry::now);
        // Brings the outermost mark to the front, where the comparison above reads the total of
        // the longest; the others keep their order.
        auto first = std::ranges::find(record().longest, record().entries[size_t(outermost)].now.name, &Times::name);
        std::rotate(record().longest.begin(), first, first + 1);
    }
    for (Entry& entry : record().entries) {
        entry.sum.calls += entry.now.calls;
        entry.sum.total += entry.now.total;
        entry.sum.self += entry.now.self;
        entry.now = {entry.now.name};
    }
}

}  // namespace

void StopwatchProfiler::begin(std::string_view name) {
    entry_ = find(name);
    Entry& entry = record().entries[size_t(entry_)];
    ++entry.open;
    ++entry.now.calls;
    around_ = std::exchange(record().innermost, this);
    began_ = nanoseconds();
}

void StopwatchProfiler::end() {
    const int64_t passed = nanoseconds() - began_;
    Entry& entry = record().entries[size_t(entry_)];
    const bool isWithinItself = --entry.open > 0;
    // Time of a mark within its own name is already covered by the outer one, and adding it would
    // count it twice.
    if (!isWithinItself) {
        entry.now.total += double(passed) / 1e6;
        entry.now.self += double(passed - inside_) / 1e6;
    }
    record().innermost = around_;
    // A mark within itself passes on only what was measured inside it. If a mark of 10 ms calls
    // itself for 4 ms, of which 1 ms went to another name, the outer one gets 1 and ends with 10
    // in total and 9 of its own.
    if (around_) around_->inside_ += isWithinItself ? inside_ : passed;
    else close(entry_);
}

void StopwatchProfiler::reset() {
    record().longest.clear();
    record().frames = {};
    for (Entry& entry : record().entries) {
        entry.sum = {entry.sum.name};
        // Marks still open keep their calls, since met leaves out entries without any and close
        // must find the outermost one in its list.
        entry.now = {entry.now.name, entry.open};
    }
    // Open marks restart their clocks, so time before the reset isn't counted when they end.
    for (auto* mark = record().innermost; mark; mark = mark->around_) {
        mark->began_ = nanoseconds();
        mark->inside_ = 0;
    }
}

std::vector<Times> StopwatchProfiler::measured() { return met(&Entry::sum); }
const SWProfiler& StopwatchProfiler::frames() { return record().frames; }
const std::vector<Times>& StopwatchProfiler::longest() { return record().longest; }

}  // namespace engine
