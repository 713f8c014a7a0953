#include "foundation/text/datehelper.h"
#include <algorithm>
#include "foundation/text/faststring.h"

namespace Mirk {

static void twoDigits(std::string& text, int64_t number) {
    if (number < 10) text += '0';
    text.append(TextPart(number));
}

std::string DateHelper::GetFormattedTime(int64_t ticks) {
    std::string text;
    twoDigits(text, std::max<int64_t>(ticks, 0) / ticksPerSecond / 3600);
    return text + ':' + GetTimeInMinSec(ticks);
}
std::string DateHelper::GetTimeInMinSec(int64_t ticks) {
    int64_t seconds = std::max<int64_t>(ticks, 0) / ticksPerSecond;
    std::string text;
    twoDigits(text, seconds / 60 % 60);
    twoDigits(text += ':', seconds % 60);
    return text;
}

}  // namespace Mirk
