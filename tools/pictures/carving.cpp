#include "pictures/carving.h"
#include "common/run.h"
#include "engine/animation/volumes.h"
#include "pictures/figure.h"
#include "pictures/raster.h"

namespace tools {
namespace {
using namespace engine;

class Reader {
public:
    explicit Reader(const std::string& file) : outline_(readFile(file), file) { picture_.used.push_back(file); }

    CarvedPicture read() {
        body(outline_.lines(), mat4(1));
        picture_.mesh = carving_.mesh(std::vector{vec3(0)}, 1);
        return std::move(picture_);
    }

private:
    void body(const std::vector<Line>& lines, const mat4& frame) {
        for (auto& line : lines) {
            Words words(outline_, line);
            std::string_view what = words.next("something");
            if (eachPlace(what, words, frame, [&](const mat4& place) { body(line.lines, place); })) continue;
            if (!line.lines.empty()) outline_.fail(line.lines[0], "nothing can be indented under " + std::string(what));
            if (what == "picture") {
                view(words);
            } else if (what == "paint") {
                paints_.add(words);
            } else if (what == "figure") {
                addFigure(words, frame, carving_, picture_.used);
            } else {
                carving_.setFrame(frame);
                readVolume(what, words, paints_, carving_);
            }
        }
    }

    void view(Words& words) {
        picture_.measures.width = words.number();
        picture_.measures.height = words.number();
        if (words.take("unit")) picture_.unit = words.number();
        if (words.take("pitch")) picture_.pitch = words.number();
        if (words.take("middle")) picture_.middle.x = words.number(), picture_.middle.y = words.number();
        words.end();
    }

    Outline outline_;
    Paints paints_;
    Carving carving_;
    CarvedPicture picture_;
};
}  // namespace

CarvedPicture readCarving(const std::string& file) { return Reader(file).read(); }

std::vector<std::string> renderCarving(const std::string& file, const std::string& png) {
    CarvedPicture picture = readCarving(file);
    writePng(png, draw(picture));
    return picture.used;
}

}  // namespace tools
