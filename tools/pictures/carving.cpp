/*
 * Reads a carving into one mesh and renders it to a PNG. The reader walks the outline recursively,
 * handing a frame down to indented lines, while paints, volumes and figures gather in shared
 * members; the mesh is made once the walk is over. Rendering then draws the picture, adapts its
 * alpha to the way it opens, and writes it.
 */
#include "pictures/carving.h"
#include <cmath>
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
        // Moves the picture out, so a Reader is good for one read.
        return std::move(picture_);
    }

private:
    void body(const std::vector<Line>& lines, const mat4& frame) {
        for (auto& line : lines) {
            Words words(outline_, line);
            std::string_view what = words.next("something");
            // The nested lines are walked once for each place handed to the lambda, with that
            // place as their frame.
            if (eachPlace(what, words, frame, [&](const mat4& place) { body(line.lines, place); })) continue;
            if (!line.lines.empty()) outline_.fail(line.lines[0], "nothing can be indented under " + std::string(what));
            if (what == "picture") {
                view(words);
            } else if (what == "paint") {
                paints_.add(words);
            } else if (what == "figure") {
                addFigure(words, frame, carving_, picture_.used);
            } else {
                // Set anew before each volume, because a figure sets frames of its own in the same
                // carving.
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
        if (words.take("opens")) {
            if (words.take("up")) picture_.opens = CarvedPicture::Opens::Up;
            else if (words.take("apart")) picture_.opens = CarvedPicture::Opens::Apart;
        }
        words.end();
    }

    Outline outline_;
    Paints paints_;
    Carving carving_;
    CarvedPicture picture_;
};

// What appears last keeps enough alpha for its colours.
void soften(Image& image, CarvedPicture::Opens opens) {
    constexpr float least = 0.3f;
    for (int y = 0; opens != CarvedPicture::Opens::No && y < image.height; ++y) {
        // For Up the share grows from 0 in the top row to 1 in the bottom row; for Apart it is 1
        // in the middle and 0 at both edges. Where it is 0, an alpha of 200 becomes 60.
        float up = float(y) / float(image.height - 1), share = opens == CarvedPicture::Opens::Up ? up : 1 - std::fabs(2 * up - 1);
        for (int x = 0; x < image.width; ++x) {
            uint8_t& alpha = image.rgba[size_t(y * image.width + x) * 4 + 3];
            alpha = uint8_t(std::lround(float(alpha) * (least + (1 - least) * share)));
        }
    }
}
}  // namespace

CarvedPicture readCarving(const std::string& file) { return Reader(file).read(); }

std::vector<std::string> renderCarving(const std::string& file, const std::string& png) {
    CarvedPicture picture = readCarving(file);
    Image image = draw(picture);
    // Has to come between drawing and writing, as it changes the image in place.
    soften(image, picture.opens);
    writePng(png, image);
    return picture.used;
}

}  // namespace tools
