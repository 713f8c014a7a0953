#include "foundation/text/stringextension.h"
#include <charconv>

namespace Mirk {

std::string Remove(std::string_view input, std::string_view part) {
    std::string text(input);
    if (size_t at = text.find(part); at != text.npos) text.erase(at, part.size());
    return text;
}
int ToInt32(std::string_view text) {
    int number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}
std::string GetVersionNumberFromBuildID(std::string_view id) {
    size_t end = id.rfind('.');
    return std::string(id.substr(0, end == id.npos ? 0 : end));
}

}  // namespace Mirk
