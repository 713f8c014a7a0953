/*
 * Caps stored waits and formats ticks with at least two digits a part; GetFormattedTime writes the
 * hours and leaves the rest to GetTimeInMinSec.
 */
#include "foundation/text/datehelper.h"
#include <algorithm>
#include "foundation/text/faststring.h"

namespace Mirk {

static void twoDigits(std::string& text, int64_t number) {
    if (number < 10) text += '0';
    text.append(TextPart(number));
}

int64_t DateHelper::TimeLeft(int64_t& end, int64_t length) {
    const int64_t now = utcNow();
    // With now at 1000 and a length of 100, an end of 5000 becomes 1100, for the caller too.
    end = std::min(end, now + length);
    return std::max<int64_t>(end - now, 0);
}
std::string DateHelper::GetFormattedTime(int64_t ticks) {
    std::string text;
    twoDigits(text, std::max<int64_t>(ticks, 0) / ticksPerSecond / 3600);
    return text + ':' + GetTimeInMinSec(ticks);
}
std::string DateHelper::GetTimeInMinSec(int64_t ticks) {
    int64_t seconds = std::max<int64_t>(ticks, 0) / ticksPerSecond;
    std::string text;
    // Whole hours drop out here: 3725 seconds give 02:05, and GetFormattedTime puts 01: in front.
    twoDigits(text, seconds / 60 % 60);
    twoDigits(text += ':', seconds % 60);
    return text;
}

}  // namespace Mirk
