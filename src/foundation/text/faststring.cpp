#include "foundation/text/faststring.h"

namespace Mirk {

void ReplaceFormat(std::string& text, int index, const TextPart& value) {
    const char placeholder[] = {'{', char('0' + index), '}', 0};
    // From the end to the start, so that what is put in is not looked at again.
    for (size_t at = text.size(); (at = text.rfind(placeholder, at)) != text.npos; --at) {
        text.replace(at, 3, value);
        if (at == 0) break;
    }
}

}  // namespace Mirk
