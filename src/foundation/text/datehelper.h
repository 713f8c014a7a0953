// Time stamps and the times that players read. Times are ticks of 100 ns, see core/clock.h.
#pragma once
#include <string>
#include "engine/core/clock.h"
#include "foundation/mirk.h"

namespace Mirk::DateHelper {

constexpr std::string_view TimeStampFormat = "yyyyMMddHHmmss";

inline std::string GetTimeStamp() { return formatDate(utcNow(), TimeStampFormat); }
inline std::string GetRealTime() { return std::to_string(utcNow()); }

// What is left of a wait, which ends then and is that long. One that would only begin in the future, since the clock was wrong
// when it was stored, begins now.
int64_t TimeLeft(int64_t& end, int64_t length);

// What remains, as "HH:MM:SS" with all its hours; 00:00:00 when it is over.
std::string GetFormattedTime(int64_t ticks);
std::string GetTimeInMinSec(int64_t ticks);  // "MM:SS", for what takes less than an hour

}  // namespace Mirk::DateHelper
