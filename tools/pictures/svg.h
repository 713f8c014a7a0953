// Pictures drawn as SVG. Colours may be written by their names in the palette.
//   <svg width="64" height="48">                  the size in units of the canvas
//   <svg ... data-border="22 22 22 22">           left, top, right, bottom: what stays as it is when it is stretched
//   <svg ... data-pixels="1">                     pixels for each unit; 2 where nothing is said, for large screens
#pragma once
#include <string>
#include "pictures/measures.h"

namespace tools {

struct Drawing {
    std::string svg;  // with plain colours, as the renderer wants it
    Measures measures;
};

Drawing readSvg(const std::string& file);
void renderSvg(const std::string& file, const std::string& png);

}  // namespace tools
