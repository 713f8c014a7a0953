// The calendar clock. Times are ticks of 100 ns since midnight of 1 January of the year 1; stored and compared in UTC.
// It can be set, and then goes on from there: tests and scripted runs live at a time of their choice.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

constexpr int64_t ticksPerSecond = 10'000'000;

int64_t utcNow();
void setClock(int64_t utc);
int64_t toLocal(int64_t utc);  // the same moment on the device's own clock

struct DateTime {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    static DateTime of(int64_t ticks);
    int64_t ticks() const;
};

// Patterns: yyyy MM dd HH mm ss, and f to fffffff for parts of a second, which are only written. Every other character
// stands for itself; 'T' in quotes too.
std::string formatDate(int64_t ticks, std::string_view pattern);
std::optional<int64_t> parseDate(std::string_view text, std::string_view pattern);  // nothing when the text doesn't follow it

}  // namespace engine
