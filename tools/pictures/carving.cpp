#include "pictures/carving.h"
#include <cmath>
#include <sstream>
#include "common/mistake.h"
#include "common/run.h"
#include "pictures/line.h"
#include "pictures/raster.h"

namespace tools {
namespace {

std::vector<vec2> evenSides(float radius, int sides) {
    std::vector<vec2> points;
    for (int i = 0; i < sides; ++i) {
        float a = (float(i) + 0.5f) * 2 * 3.14159265f / float(sides);
        points.push_back({radius * std::cos(a), radius * std::sin(a)});
    }
    return points;
}
std::vector<vec2> spikes(float outer, float inner, int count) {  // the first one points up
    std::vector<vec2> points;
    for (int i = 0; i < count * 2; ++i) {
        float a = float(i) * 3.14159265f / float(count), r = i % 2 ? inner : outer;
        points.push_back({r * std::sin(a), r * std::cos(a)});
    }
    return points;
}

class Reader {
public:
    Carving read(const std::string& file) {
        std::istringstream text(readFile(file));
        std::vector<Line> lines;
        int number = 0;
        for (std::string written; std::getline(text, written);) {
            ++number;
            if (size_t note = written.find("# "); note != written.npos) written.resize(note);
            if (written.find_first_not_of(' ') != written.npos) lines.emplace_back(file, number, written);
        }
        cut(lines, 0, lines.size());
        if (carving_.block.faces().empty()) throw Mistake(file, 1, "nothing is cut here");
        return std::move(carving_);
    }

private:
    // The lines from `at` to `end` share one place; those further in belong to the line above them.
    void cut(std::vector<Line>& lines, size_t at, size_t end) {
        mat4 here = carving_.block.place;
        for (size_t next; at < end; at = next, carving_.block.place = here) {
            Line& line = lines[at];
            for (next = at + 1; next < end && lines[next].indent() > line.indent();) ++next;
            line.restart();
            if (next == at + 1) {
                one(line, line.word());
                if (!line.done()) line.fail("this is too much: " + line.word());
                continue;
            }
            int times = line.take("repeat") ? int(line.number()) : 1;  // repeat 6 turn y 60: the first stands as it is
            mat4 step = line.place();
            for (int i = 0; i < times; ++i) {
                if (times == 1 || i > 0) carving_.block.place = carving_.block.place * step;
                cut(lines, at + 1, next);
            }
        }
    }

    void one(Line& line, const std::string& word) {
        Block& block = carving_.block;
        if (word == "size") {
            carving_.measures.width = line.number();
            carving_.measures.height = line.number();
        } else if (word == "unit") {
            carving_.unit = line.number();
        } else if (word == "pitch") {
            carving_.pitch = line.number();
        } else if (word == "middle") {
            carving_.middle = line.pair();
        } else if (word == "box") {  // box CENTER / SIZE COLOUR
            vec3 center = line.point();
            line.slash();
            vec3 size = line.point();
            auto look = line.look();
            block.box(center, size, look.top, look.paint);
        } else if (word == "bar") {  // bar POINT RADIUS / POINT RADIUS COLOUR; more points make a chain
            std::vector<vec3> points;
            std::vector<float> radii;
            do {
                points.push_back(line.point());
                radii.push_back(line.number());
            } while (line.take("/"));
            auto look = line.look(5);
            if (points.size() < 2) line.fail("a bar needs two points or more");
            for (size_t i = 0; i + 1 < points.size(); ++i)
                block.bar(points[i], points[i + 1], radii[i], radii[i + 1], look.sides, look.flat, look.roll, look.paint);
        } else if (word == "turned") {  // turned HEIGHT RX RZ [X Z] / ... COLOUR
            std::vector<Ring> rings;
            do {
                vec3 ring = line.point();
                vec2 aside = line.atNumber() ? line.pair() : vec2(0);
                rings.push_back({ring.x, ring.y, ring.z, aside.x, aside.y});
            } while (line.take("/"));
            auto look = line.look();
            if (rings.size() < 2) line.fail("what is turned needs two rings or more");
            block.turned(rings, look.sides, look.phase, look.paint);
        } else if (word == "plate" || word == "mark" || word == "disc" || word == "star") {  // plate POINT / POINT / POINT COLOUR
            std::vector<vec2> outline;
            if (word == "disc") {  // disc RADIUS SIDES COLOUR
                float radius = line.number();
                outline = evenSides(radius, int(line.number()));
            } else if (word == "star") {  // star RADIUS INNER POINTS COLOUR
                vec2 radii = line.pair();
                outline = spikes(radii.x, radii.y, int(line.number()));
            } else {
                outline = line.outline();
            }
            auto look = line.look();
            if (word == "mark") block.mark(outline, look.paint);
            else block.plate(outline, look.thick, look.paint, look.side);
        } else if (word == "face") {  // face POINT / POINT / POINT COLOUR
            std::vector<vec3> points;
            do points.push_back(line.point());
            while (line.take("/"));
            if (points.size() < 3) line.fail("a face needs three points or more");
            block.face(points, line.look().paint);
        } else {
            line.fail("no such word: " + word);
        }
    }

    Carving carving_;
};
}  // namespace

Carving readCarving(const std::string& file) { return Reader().read(file); }

void renderCarving(const std::string& file, const std::string& png) { writePng(png, draw(readCarving(file))); }

}  // namespace tools
