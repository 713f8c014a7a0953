/*
 * Builds the volumes of a figure from a rig file into a carving that the caller owns. The rig is
 * read first for paints and for names to leave out, then walked for its volumes: the lines common
 * to all its figures, then those of the chosen one. On the way down, a flag tells whether the
 * current bone belongs to what was asked for, and the names of bones already met are kept for
 * lines that refer back to them.
 */
#include "pictures/figure.h"
#include <set>
#include "common/run.h"
#include "engine/core/resource.h"

namespace tools {
using namespace engine;
namespace {

// Walks through the lines of a rig as the game does (engine/animation/rig.cpp), but stops at volumes: measures count from
// the ground, so at rest bones change nothing.
class Figure {
public:
    Figure(const Outline& rig, std::string only, std::string without, std::string mesh, const mat4& frame, Carving& carving)
        : rig_(rig), only_(std::move(only)), mesh_(std::move(mesh)), frame_(frame), carving_(carving), without_{std::move(without)} {}

    // An empty name builds only the common lines; a name that the rig doesn't have gives false
    // before anything is carved.
    bool add(const std::string& name) {
        const Line* figure = nullptr;
        for (auto& line : rig_.lines())
            if (line.text == "figure " + name) figure = &line;
        if (!name.empty() && !figure) return false;
        // Done before any volume is built, since a figure's own paints and omissions also count
        // for the common lines.
        for (auto* lines : {&rig_.lines(), figure ? &figure->lines : nullptr})
            for (auto& line : lines ? *lines : std::vector<Line>()) {
                Words words(rig_, line);
                if (words.take("paint")) paints_.add(words);
                if (words.take("without"))
                    while (words.more()) without_.emplace(words.next("a part"));
            }
        // The blocks of figures are skipped in this walk, because body has no branch for the word
        // "figure".
        body(rig_.lines(), mat4(1), only_.empty());
        if (figure) body(figure->lines, mat4(1), only_.empty());
        return true;
    }

private:
    // Flips z: under the identity, (1, 2, 3) lands on (1, 2, -3).
    static mat4 mirrored(const mat4& frame) {
        mat4 m = frame;
        m[2] = -m[2];
        return m;
    }
    void bone(const std::string& name, const std::vector<Line>& lines, const mat4& place, bool seen) {
        // Returning here drops the bone with all that is nested in it.
        if (without_.contains(name)) return;
        // Once the wanted bone is reached, the flag stays true for everything below it.
        seen |= name == only_;
        if (seen) seen_.insert(name);
        body(lines, place, seen);
    }

    void body(const std::vector<Line>& lines, const mat4& place, bool seen) {
        for (auto& line : lines) {
            if (line.text.starts_with('<')) continue;
            Words words(rig_, line);
            std::string_view what = words.next("something");
            if (eachPlace(what, words, place, [&](const mat4& inner) { body(line.lines, inner, seen); })) continue;
            if (what == "bone") {
                bone(std::string(words.next("a name")), line.lines, place, seen);
            } else if (what == "pair") {
                std::string name(words.next("a name"));
                // The same lines are built twice, the second time mirrored. Both start from the
                // identity and not from place.
                bone(name + "Left", line.lines, mat4(1), seen);
                bone(name + "Right", line.lines, mirrored(mat4(1)), seen);
                pairs_.insert(name);
            } else if (what == "in") {
                std::string name(words.next("a bone"));
                // After "pair Hand", "in Hand" stands for HandLeft and HandRight. The bone has to
                // come earlier in the rig, or pairs_ and seen_ don't know it yet.
                for (std::string side : pairs_.contains(name) ? std::vector<std::string>{"Left", "Right"} : std::vector<std::string>{""})
                    body(line.lines, side == "Right" ? mirrored(mat4(1)) : mat4(1), only_.empty() || seen_.contains(name + side));
            } else if (what == "part") {
                if (!without_.contains(std::string(words.next("a name")))) body(line.lines, place, seen);
            } else if (what == "mesh") {
                // The old value is put back afterwards, so lines that follow the block aren't
                // taken for a part of it.
                const bool before = std::exchange(inMesh_, words.next("a name") == mesh_);
                body(line.lines, place, seen);
                inMesh_ = before;
            } else if (seen && (mesh_.empty() || inMesh_) && (what == "loft" || what == "bar" || what == "box" || what == "plate" || what == "disc" || what == "star" || what == "face")) {
                // place counts within the rig, and frame_ then sets the whole figure into the
                // carving.
                carving_.setFrame(frame_ * place);
                readVolume(what, words, paints_, carving_, [](std::string_view) { return 0; });
            }
        }
    }

    const Outline& rig_;
    std::string only_, mesh_;
    bool inMesh_ = false;
    mat4 frame_;
    Carving& carving_;
    Paints paints_;
    std::set<std::string> without_, pairs_, seen_;
};
}  // namespace

void addFigure(Words& words, const mat4& frame, Carving& carving, std::vector<std::string>& used) {
    // Evaluated from left to right, so "of", "without" and "mesh" can each be left out but must
    // come in this order.
    std::string path(words.next("a figure")), only(words.take("of") ? words.next("a bone") : ""), without(words.take("without") ? words.next("a bone") : "");
    std::string mesh(words.take("mesh") ? words.next("a mesh") : "");
    words.end();
    // Goblin/Scout is the figure Scout in rigs/Goblin.txt. Without a slash the whole path names
    // the file, and no figure is chosen.
    size_t slash = path.find('/');
    std::string file = Resources::folder() + "/rigs/" + path.substr(0, slash) + ".txt";
    used.push_back(file);
    Outline rig(readFile(file), file);
    if (!Figure(rig, only, without, mesh, frame, carving).add(slash == path.npos ? "" : path.substr(slash + 1))) words.fail("no such figure: " + path);
}

}  // namespace tools
