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
struct State {
    std::vector<Entry> entries;
    StopwatchProfiler* innermost = nullptr;
    std::vector<Times> longest;
    SWProfiler frames;
};
State& state() {
    static auto* state = new State;
    return *state;
}

int64_t nanoseconds() { return std::chrono::steady_clock::now().time_since_epoch() / std::chrono::nanoseconds(1); }

int find(std::string_view name) {
    auto& entries = state().entries;
    auto found = std::ranges::find(entries, name, [](auto& entry) { return entry.sum.name; });
    if (found != entries.end()) return int(found - entries.begin());
    entries.push_back({{name}, {name}});
    return int(entries.size()) - 1;
}

std::vector<Times> met(Times Entry::*times) {
    std::vector<Times> all;
    for (Entry& entry : state().entries)
        if ((entry.*times).calls) all.push_back(entry.*times);
    return all;
}

// The outermost mark has ended.
void close(int outermost) {
    const double total = state().entries[size_t(outermost)].now.total;
    state().frames.collect(int64_t(total * 10'000));
    if (state().longest.empty() || total > state().longest[0].total) {
        state().longest = met(&Entry::now);
        auto first = std::ranges::find(state().longest, state().entries[size_t(outermost)].now.name, &Times::name);
        std::rotate(state().longest.begin(), first, first + 1);
    }
    for (Entry& entry : state().entries) {
        entry.sum.calls += entry.now.calls;
        entry.sum.total += entry.now.total;
        entry.sum.self += entry.now.self;
        entry.now = {entry.now.name};
    }
}

}  // namespace

void StopwatchProfiler::begin(std::string_view name) {
    entry_ = find(name);
    Entry& entry = state().entries[size_t(entry_)];
    ++entry.open;
    ++entry.now.calls;
    around_ = std::exchange(state().innermost, this);
    began_ = nanoseconds();
}

void StopwatchProfiler::end() {
    const int64_t passed = nanoseconds() - began_;
    Entry& entry = state().entries[size_t(entry_)];
    const bool isWithinItself = --entry.open > 0;
    if (!isWithinItself) {
        entry.now.total += double(passed) / 1e6;
        entry.now.self += double(passed - inside_) / 1e6;
    }
    state().innermost = around_;
    if (around_) around_->inside_ += isWithinItself ? inside_ : passed;
    else close(entry_);
}

void StopwatchProfiler::reset() {
    state().longest.clear();
    state().frames = {};
    for (Entry& entry : state().entries) {
        entry.sum = {entry.sum.name};
        entry.now = {entry.now.name, entry.open};
    }
    for (auto* mark = state().innermost; mark; mark = mark->around_) {
        mark->began_ = nanoseconds();
        mark->inside_ = 0;
    }
}

std::vector<Times> StopwatchProfiler::measured() { return met(&Entry::sum); }
const SWProfiler& StopwatchProfiler::frames() { return state().frames; }
const std::vector<Times>& StopwatchProfiler::longest() { return state().longest; }

}  // namespace engine
