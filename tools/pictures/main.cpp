// Turns the sources of pictures into what the game loads. ASSETS is the folder with the palette and the rigs.
//   pictures ASSETS SOURCE PICTURE.png [LIST.d]
//   pictures ASSETS --measures TABLE SOURCE...
#include "common/mistake.h"
#include "common/run.h"
#include "engine/core/resource.h"
#include "pictures/carving.h"
#include "pictures/measures.h"
#include "pictures/svg.h"

int main(int count, char** words) {
    return tools::guardedMain([&] {
        if (count < 4) throw std::runtime_error("usage: pictures ASSETS SOURCE PICTURE.png [LIST.d]");
        engine::Resources::setFolder(words[1]);
        std::string source = words[2], result = words[3];
        std::vector<std::string> used{source};
        if (source == "--measures") return tools::writeMeasures(result, {words + 4, words + count});
        if (source.ends_with(".carving")) used = tools::renderCarving(source, result);
        else tools::renderSvg(source, result);
        if (count > 4) tools::listSources(words[4], result, used);
    });
}
