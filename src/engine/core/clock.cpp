/*
 * Tells the present time and turns ticks into calendar fields or text and back. utcNow reads the
 * machine's clock until setClock has stored a moment; after that it adds what time.real() has
 * gained since. formatDate and parseDate walk a pattern run by run with partAt, and both ask field
 * which DateTime member a run means, so they agree on the date fields.
 */
#include "engine/core/clock.h"
#include <chrono>
#include <ctime>
#include "engine/core/time.h"

namespace engine {
namespace {

constexpr int64_t unixStart = 621'355'968'000'000'000;  // ticks at the start of 1970
constexpr int64_t ticksPerDay = 86'400 * ticksPerSecond;

int64_t machineNow() {
    using namespace std::chrono;
    return unixStart + duration_cast<nanoseconds>(system_clock::now().time_since_epoch()).count() / 100;
}

struct Set {
    bool set = false;
    int64_t utc = 0;
    double real = 0;
};
constinit Set clockSet;

struct Part {  // of a pattern: a run of one letter
    char letter;
    size_t length;
};
Part partAt(std::string_view pattern, size_t i) {
    char c = pattern[i];
    size_t end = pattern.find_first_not_of(c, i);
    return {c, (end == pattern.npos ? pattern.size() : end) - i};
}
// Null for a run that is no date field, such as a lone d or MMM.
int* field(DateTime& d, Part p) {
    if (p.letter == 'y' && p.length == 4) return &d.year;
    if (p.length != 2) return nullptr;
    switch (p.letter) {
    case 'M': return &d.month;
    case 'd': return &d.day;
    case 'H': return &d.hour;
    case 'm': return &d.minute;
    case 's': return &d.second;
    default: return nullptr;
    }
}

}  // namespace

int64_t utcNow() { return clockSet.set ? clockSet.utc + int64_t((time.real() - clockSet.real) * ticksPerSecond) : machineNow(); }
void setClock(int64_t utc) { clockSet = {true, utc, time.real()}; }

int64_t toLocal(int64_t utc) {
    time_t seconds = time_t((utc - unixStart) / ticksPerSecond);
    std::tm local{};
    // The offset is the one in force at that moment, so summer time is counted by date. Adding it
    // to utc and not to seconds keeps the fraction; where localtime_r fails, utc comes back
    // unchanged.
    return localtime_r(&seconds, &local) ? utc + local.tm_gmtoff * ticksPerSecond : utc;
}

DateTime DateTime::of(int64_t ticks) {
    using namespace std::chrono;
    int64_t days = ticks / ticksPerDay, seconds = ticks % ticksPerDay / ticksPerSecond;
    // sys_days counts from 1970, so the 719,162 days before it are taken off.
    year_month_day date{sys_days{std::chrono::days{days - unixStart / ticksPerDay}}};
    return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), int(seconds / 3600), int(seconds / 60 % 60), int(seconds % 60)};
}
int64_t DateTime::ticks() const {
    using namespace std::chrono;
    sys_days date = std::chrono::year{year} / month / day;
    return unixStart + date.time_since_epoch().count() * ticksPerDay + (hour * 3600 + minute * 60 + second) * ticksPerSecond;
}

std::string formatDate(int64_t ticks, std::string_view pattern) {
    DateTime date = DateTime::of(ticks);
    std::string out;
    for (size_t i = 0; i < pattern.size();) {
        Part part = partAt(pattern, i);
        if (int* value = field(date, part)) {
            std::string digits = std::to_string(*value);
            // Month 3 under MM gives "03". The min keeps the unsigned difference from wrapping
            // when the number is longer than its run.
            out.append(part.length - std::min(part.length, digits.size()), '0') += digits;
        } else if (part.letter == 'f' && part.length <= 7) {
            // The added second puts a 1 in front that holds the leading zeros: 50,000 ticks become
            // "10050000", and fff takes "005" from behind the 1.
            std::string fraction = std::to_string(ticks % ticksPerSecond + ticksPerSecond);
            out.append(fraction, 1, part.length);
        } else if (part.letter != '\'') {
            out.append(part.length, part.letter);
        }
        i += part.length;
    }
    return out;
}

std::optional<int64_t> parseDate(std::string_view text, std::string_view pattern) {
    DateTime date;
    for (size_t i = 0; i < pattern.size();) {
        Part part = partAt(pattern, i);
        i += part.length;
        if (part.letter == '\'') continue;
        if (text.size() < part.length) return {};
        std::string_view piece = text.substr(0, part.length);
        text.remove_prefix(part.length);
        int* value = field(date, part);
        // Cleared because year, month and day begin at 1, the value they keep when the pattern
        // doesn't name them.
        if (value) *value = 0;
        for (char c : piece) {
            if (value ? c < '0' || c > '9' : c != part.letter) return {};
            if (value) *value = *value * 10 + (c - '0');
        }
    }
    std::chrono::year_month_day real = std::chrono::year{date.year} / date.month / date.day;
    // Left-over text fails, and so does a day that the month lacks, such as 30 February.
    bool good = text.empty() && real.ok() && date.year > 0 && date.hour < 24 && date.minute < 60 && date.second < 60;
    return good ? std::optional(date.ticks()) : std::nullopt;
}

}  // namespace engine
