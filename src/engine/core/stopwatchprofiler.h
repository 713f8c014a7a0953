// StopwatchProfiler: where the time goes. A local object measures under its name as long as it lives; what others measure
// inside it is known apart.
//
//   void Scenes::step() {
//       StopwatchProfiler mark("scenes");
//
// Only the main thread has marks, and none may live across a co_await. They cost next to nothing until somebody asks for them.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>
#include "engine/core/swprofiler.h"

namespace engine {

class StopwatchProfiler {
public:
    struct Times {
        std::string_view name;
        int calls = 0;
        double total = 0, self = 0;      // milliseconds; self: without what was measured inside
    };

    explicit StopwatchProfiler(const char* literal) {
        if (on_) begin(literal);
    }
    ~StopwatchProfiler() {
        if (entry_ >= 0) end();
    }
    StopwatchProfiler(const StopwatchProfiler&) = delete;

    static bool on() { return on_; }
    static void enable(bool on) { on_ = on; }
    static void reset();                 // who is measuring begins anew

    // Of all marks since the last reset, in the order in which they were first met.
    static std::vector<Times> measured();
    // Of the outermost marks since then: in a running game, its frames. The longest with its parts; it is the first of them.
    static const SWProfiler& frames();
    static const std::vector<Times>& longest();

private:
    void begin(std::string_view name);
    void end();

    static inline constinit bool on_ = false;
    int entry_ = -1;                     // none: nothing was to be measured when it began
    int64_t began_ = 0, inside_ = 0;     // nanoseconds
    StopwatchProfiler* around_ = nullptr;
};

}  // namespace engine
