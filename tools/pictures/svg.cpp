/*
 * Parses an SVG, checks it and rewrites its paint colours as plain hex, so that the renderer needs
 * no palette. readSvg makes a Reader for the file, which takes the measures from the root element,
 * walks the tree changing colours in place, and only then writes the tree out as text again.
 * renderSvg hands that text to rsvg-convert. What the checks refuse is thrown as a Mistake with
 * file and line.
 */
#include "pictures/svg.h"
#include <algorithm>
#include <cstdio>
#include <pugixml.hpp>
#include <set>
#include <sstream>
#include "common/color.h"
#include "common/mistake.h"
#include "common/run.h"

namespace tools {
namespace {

// One file on its way: knows the line of every element.
class Reader {
public:
    explicit Reader(const std::string& file) : file_(file), text_(readFile(file)) {}

    Drawing read() {
        pugi::xml_document document;
        // load_buffer parses a copy, so text_ stays as it was read and the offsets of the nodes
        // can still be turned into lines by counting in it.
        auto result = document.load_buffer(text_.data(), text_.size());
        if (!result) fail(result.offset, result.description());
        auto svg = document.child("svg");
        if (!svg) fail(0, "this is no SVG");
        Drawing drawing;
        drawing.measures = measures(svg);
        walk(svg);
        std::ostringstream out;
        document.save(out, "", pugi::format_raw);
        drawing.svg = out.str();
        return drawing;
    }

private:
    [[noreturn]] void fail(ptrdiff_t offset, const std::string& what) const {
        throw Mistake(file_, 1 + std::count(text_.begin(), text_.begin() + std::max<ptrdiff_t>(offset, 0), '\n'), what);
    }

    Measures measures(pugi::xml_node svg) const {
        Measures m;
        m.width = svg.attribute("width").as_float();
        m.height = svg.attribute("height").as_float();
        if (m.width <= 0 || m.height <= 0) fail(svg.offset_debug(), "width and height are missing");
        m.pixels = svg.attribute("data-pixels").as_float(2);
        if (auto border = svg.attribute("data-border")) {
            std::istringstream numbers(border.value());
            // Reading stops at the first thing that is no number: "22, 22, 22, 22" yields one
            // value and is refused, so only spaces may part them.
            for (float v; numbers >> v;) m.border.push_back(v);
            if (m.border.size() != 4) fail(svg.offset_debug(), "data-border needs four numbers: left, top, right, bottom");
        }
        return m;
    }

    void walk(pugi::xml_node node) const {
        static const std::set<std::string_view> refused{"text", "image", "filter", "style", "script", "foreignObject"};
        if (refused.contains(node.name())) {
            bool text = std::string_view(node.name()) == "text";
            fail(node.offset_debug(), std::string("<") + node.name() + "> is refused" +
                 (text ? ": it depends on installed fonts; draw letters as paths" : ": pictures are plain shapes"));
        }
        for (auto attribute : node.attributes()) {
            std::string_view name = attribute.name(), value = attribute.value();
            if (name != "fill" && name != "stroke" && name != "stop-color") continue;
            if (value == "none" || value.starts_with("url(")) continue;
            auto color = readColor(value);
            if (!color) fail(node.offset_debug(), "no such colour: " + std::string(value));
            // The hex form below has three channels, so an alpha under 1 would be lost without a
            // word.
            if (color->a < 1) fail(node.offset_debug(), "write transparency as " + std::string(name) + "-opacity");
            auto c = engine::toBytes(*color);
            char hex[8];
            std::snprintf(hex, sizeof hex, "#%02x%02x%02x", c.r, c.g, c.b);
            attribute.set_value(hex);
        }
        for (auto child : node.children())
            if (child.type() == pugi::node_element) walk(child);
    }

    std::string file_, text_;
};

}  // namespace

Drawing readSvg(const std::string& file) { return Reader(file).read(); }

void renderSvg(const std::string& file, const std::string& png) {
    Drawing drawing = readSvg(file);
    char zoom[16];
    std::snprintf(zoom, sizeof zoom, "%g", drawing.measures.pixels);
    // A drawing of 64 by 48 at 2 pixels a unit comes out as 128 by 96.
    run({"rsvg-convert", "--zoom", zoom, "--output", png}, drawing.svg);
}

}  // namespace tools
