// Turns the sources of pictures into what the game loads.
//   pictures PALETTE-FOLDER SOURCE PICTURE.png
//   pictures PALETTE-FOLDER --measures TABLE SOURCE...
#include <string_view>
#include "common/mistake.h"
#include "engine/core/resource.h"
#include "pictures/carving.h"
#include "pictures/measures.h"
#include "pictures/svg.h"

int main(int count, char** words) {
    return tools::guardedMain([&] {
        if (count < 4) throw std::runtime_error("usage: pictures PALETTE-FOLDER SOURCE PICTURE.png");
        engine::Resources::setFolder(words[1]);
        if (std::string_view(words[2]) == "--measures") tools::writeMeasures(words[3], {words + 4, words + count});
        else if (std::string_view(words[2]).ends_with(".carving")) tools::renderCarving(words[2], words[3]);
        else tools::renderSvg(words[2], words[3]);
    });
}
