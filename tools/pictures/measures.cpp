/*
 * Writes the table in the order of the sources, reading each carving or SVG for its measures and
 * passing other entries through unchanged.
 */
#include "pictures/measures.h"
#include <fstream>
#include <stdexcept>
#include "pictures/carving.h"
#include "pictures/svg.h"

namespace tools {

void writeMeasures(const std::string& table, const std::vector<std::string>& sources) {
    std::ofstream out(table);
    for (auto& source : sources) {
        const bool isCarved = source.ends_with(".carving");
        if (!isCarved && !source.ends_with(".svg")) {  // a line that is ready
            out << source << '\n';
            continue;
        }
        Measures m = isCarved ? readCarving(source).measures : readSvg(source).measures;
        // 10 is the length of "/pictures/", which the path must contain:
        // art/pictures/kit/frame.svg becomes kit/frame.
        size_t name = source.rfind("/pictures/") + 10;
        out << source.substr(name, source.rfind('.') - name) << ' ' << m.width << ' ' << m.height;
        for (float side : m.border) out << ' ' << side;
        out << '\n';
    }
    // Flushing brings out errors of writing that the buffer would still hide.
    if (!out.flush()) throw std::runtime_error(table + " can't be written");
}

}  // namespace tools
