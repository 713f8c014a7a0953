#include "tables/source.h"
#include <sstream>

namespace tools {

std::vector<float> Source::numbers(pugi::xml_node node, const char* name, size_t least) const {
    std::istringstream text(node.attribute(name).value());
    text.imbue(std::locale::classic());
    std::vector<float> values;
    for (float value; text >> value;) values.push_back(value);
    if (!text.eof()) fail(node, std::string(name) + " holds something that is no number");
    if (values.size() < least) fail(node, std::string(name) + " needs " + std::to_string(least) + " numbers");
    return values;
}

}  // namespace tools
