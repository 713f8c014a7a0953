#include "pictures/measures.h"
#include <fstream>
#include <stdexcept>
#include "pictures/svg.h"

namespace tools {

void writeMeasures(const std::string& table, const std::string& folder, const std::vector<std::string>& sources) {
    std::ofstream out(table);
    for (auto& source : sources) {
        Measures m = readSvg(folder + "/" + source).measures;
        out << source.substr(0, source.rfind('.')) << ' ' << m.width << ' ' << m.height;
        for (float side : m.border) out << ' ' << side;
        out << '\n';
    }
    if (!out.flush()) throw std::runtime_error(table + " can't be written");
}

}  // namespace tools
