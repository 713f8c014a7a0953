// A table's source under assets/tables/: records as the game knows them, and mistakes told with file and line.
#pragma once
#include "common/run.h"
#include "engine/scene/markup.h"
#include "foundation/mirk.h"

namespace tools {
using namespace Mirk;

class Source : public engine::Markup {
public:
    explicit Source(const std::string& file) : Markup(readFile(file), file) {}

    template <class T>
    T table() {                       // the whole file is one record
        T record;
        fill(*engine::typeSlot<T>, &record, root());
        return record;
    }
    std::vector<pugi::xml_node> rows(const char* list) const;  // the elements of a list, in the order of its records

    // An attribute that isn't a field: numbers by spaces, at least so many of them.
    std::vector<float> numbers(pugi::xml_node node, const char* name, size_t least = 1) const;
    float number(pugi::xml_node node, const char* name) const { return numbers(node, name)[0]; }
    // The value at x of a curve: "6 38" runs evenly from the first x to the last, "1:200 6:550 24:900" through these points.
    float curve(pugi::xml_node node, const char* name, float x, float first, float last) const;

    void must(bool holds, pugi::xml_node node, const std::string& what) const {
        if (!holds) fail(node, what);
    }
};

}  // namespace tools
