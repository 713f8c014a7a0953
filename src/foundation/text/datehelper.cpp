#include "foundation/text/datehelper.h"
#include <algorithm>
#include "foundation/text/faststring.h"

namespace Mirk {

std::string DateHelper::GetFormattedTime(int64_t ticks) {
    int64_t seconds = std::max<int64_t>(ticks, 0) / ticksPerSecond, minutes = seconds / 60;
    auto twoDigits = [](std::string& text, int64_t number) {
        if (number < 10) text += '0';
        text.append(TextPart(number));
    };
    std::string text;
    twoDigits(text, minutes / 60);
    twoDigits(text += ':', minutes % 60);
    twoDigits(text += ':', seconds % 60);
    return text;
}

}  // namespace Mirk
