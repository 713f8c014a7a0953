/*
 * Turns the outline of a rig into a list of bones, markup for templates, skinned meshes and clips.
 * The constructor sends a FigureReader over the common lines and those of each figure to gather
 * the bones. Later readers build one figure each and refer to bones by their index in that list,
 * so it has to be complete first. Markup and meshes of a figure come from the same reader.
 * Rig::find splits a path into the rig and what is sought in it; a missing rig, figure, clip or
 * mesh gives null, while a mistake in the text throws.
 */
#include "engine/animation/rig.h"
#include <algorithm>
#include <charconv>
#include <map>
#include <set>
#include "engine/animation/carving.h"
#include "engine/animation/choreography.h"
#include "engine/animation/volumes.h"

namespace engine {
namespace {
mat4 scaled(vec3 by) {
    mat4 m(1);
    for (int i = 0; i < 3; ++i) m[i][i] = by[i];
    return m;
}
// Adding zero turns -0, as mirroring yields it, into 0. The digits are the fewest that read back
// as the same float.
std::string text(float v) {
    char number[32];
    return {number, std::to_chars(number, number + sizeof number, v + 0.f).ptr};
}
std::string text(vec3 v) { return text(v.x) + " " + text(v.y) + " " + text(v.z); }
}  // namespace

// Walks through the lines of a rig and builds one figure: its bones, volumes, and what stands on each object.
// With no figure to build it only takes down the bones of all.
class FigureReader {
public:
    explicit FigureReader(const Rig& rig) : rig_(rig), outline_(rig.outline_) {}

    // Three walks: the parts to leave out and the paints must be known before a volume is drawn,
    // wherever they stand. Common lines are built first, so that a figure's own can hang on common
    // bones by in, and its default replaces the common one.
    void read(const Line* figure) {
        if (figure)
            for (auto& line : figure->lines) {
                Words words(outline_, line);
                if (words.take("without"))
                    while (words.more()) without_.insert(std::string(words.next("a part")));
            }
        for (auto* lines : {&outline_.lines(), figure ? &figure->lines : nullptr}) {
            if (!lines) continue;
            for (auto& line : *lines) {
                Words words(outline_, line);
                if (words.take("paint")) paints_.add(words);
            }
        }
        body(outline_.lines(), Place());
        if (figure) body(figure->lines, Place());
    }
    void readBones(std::vector<Rig::Bone>& into) {
        all_ = &into;
        read(nullptr);
        // Each figure starts again from the common names. Two figures may thus share a bone, while
        // one that repeats a common bone or one of its own is refused.
        auto common = taken_;
        for (auto& line : outline_.lines()) {
            if (!line.text.starts_with("figure ")) continue;
            taken_ = common;
            body(line.lines, Place());
        }
    }

    std::string markup(std::string_view figure) {
        std::string name(figure.empty() ? std::string_view(rig_.path()).substr(rig_.path().rfind('/') + 1) : figure);
        std::string text = "<object name=\"" + name + "\">\n<Animation clips=\"";
        for (auto& clip : rig_.clips(figure)) text += rig_.path() + "/" + clip + "; ";
        text += "\"";
        if (!default_.empty()) {
            auto clips = rig_.clips(figure);
            // A figure's own clips are listed with its name in front, so default run finds run as
            // well as Knight/run.
            auto found = std::find_if(clips.begin(), clips.end(), [&](auto& c) { return c == default_ || c.ends_with("/" + default_); });
            if (found == clips.end()) outline_.fail(*defaultLine_, "no such clip: " + default_);
            text += " defaultClip=\"" + rig_.path() + "/" + *found + "\"";
        }
        text += "/>\n" + inside_[-1];
        meshPath_ = rig_.path() + "/" + (figure.empty() ? "" : std::string(figure) + "/");
        renderers(text, -1);
        for (int bone : used_)
            if (rig_.bones()[size_t(bone)].parent < 0) object(text, bone);
        return text + "</object>\n";
    }

    MeshData mesh(std::string_view name) const {
        auto found = meshes_.find(name);
        if (found == meshes_.end()) return {};
        // The order is that of bonesBelow(home), by which volume() numbers the bones for the
        // carving and renderers() lists them for the skin; all three must agree.
        std::vector<vec3> places;
        for (int bone : bonesBelow(found->second.home)) places.push_back(rig_.bones()[size_t(bone)].place);
        return found->second.carving.mesh(places, rig_.size());
    }

private:
    struct Place {
        int bone = -1;
        int side = 0;  // inside a pair: 1 left, -1 right
        mat4 frame{1};
        std::string mesh = "body";
        int home = -1;  // the bone on which that mesh stands
    };
    struct Drawn {
        Carving carving;  // names bones by their place in bonesBelow(home)
        int home;
    };

    void body(const std::vector<Line>& lines, const Place& place) {
        for (auto& line : lines) statement(line, place);
    }

    void statement(const Line& line, const Place& place) {
        if (line.text.starts_with('<')) {
            // all_ is set only while bones are gathered; markup, volumes, zones and loose bodies
            // are then passed over.
            if (!all_) inside_[place.bone] += std::string(line.text) + "\n";
            return;
        }
        Words words(outline_, line);
        std::string_view what = words.next("something");
        bool placed = eachPlace(what, words, place.frame, [&](const mat4& frame) {
            Place inner = place;
            inner.frame = frame;
            body(line.lines, inner);
        });
        if (placed) return;
        if (what == "bone") {
            bone(line, words, place, place.side);
        } else if (what == "pair") {
            if (place.side) words.fail("what hangs on a pair is one already: write bone");
            // bone() uses up the words, so each side reads the line from its start. The left is as
            // written, the right has z turned round: pair Arm 0 1 .2 puts ArmLeft at z .2 and
            // ArmRight at -.2.
            for (int side : {1, -1}) {
                Words again(outline_, line);
                again.next("pair");
                bone(line, again, place, side);
            }
        } else if (what == "in") {
            std::string name(words.next("a bone"));
            words.end();
            Place inner = place;
            // The bare name is tried first and, if found, is the only one. Otherwise the name
            // means a pair: the lines are walked on Left and again, mirrored, on Right, and it is
            // a mistake if either is missing.
            for (auto [suffix, side] : {std::pair("", 0), {"Left", 1}, {"Right", -1}}) {
                inner.bone = find(name + suffix);
                inner.side = side;
                inner.frame = side < 0 ? scaled({1, 1, -1}) : mat4(1);
                if (inner.bone >= 0) body(line.lines, inner);
                else if (side) words.fail("no such bone: " + name);
                else continue;
                if (!side) break;
            }
        } else if (what == "part") {
            if (!without_.contains(std::string(words.next("a name")))) body(line.lines, place);
        } else if (what == "mesh") {
            Place inner = place;
            inner.mesh = words.next("a name");
            inner.home = place.bone;
            body(line.lines, inner);
        } else if (what == "touch") {
            vec3 point = vec3(place.frame * vec4(words.vector(), 1));
            words.end();
            if (place.bone < 0) words.fail("a point that touches the ground belongs to a bone");
            // Kept relative to the bone: a point at height 0 on a bone at height .1 is stored as
            // -.1. Only the gathering walk has a list to write to.
            if (all_) (*all_)[size_t(place.bone)].touches.push_back(point - (*all_)[size_t(place.bone)].place);
        } else if (what == "zone") {
            if (!all_) zone(line, words, place);
        } else if (what == "loose") {
            if (!all_) loose(words, place);
        } else if (what == "default") {
            // The last one read counts. Its line is kept for the complaint, as the name is not
            // checked before markup().
            default_ = words.next("a clip");
            defaultLine_ = &line;
        } else if (what == "size" || what == "paint" || what == "figure" || what == "clip" || what == "without") {
            // These do nothing here. They are looked for only among the outermost lines of the rig
            // or a figure, so on a bone they would go unheard.
            if (place.bone >= 0) words.fail(std::string(what) + " stands at the outside");
        } else {
            if (place.bone < 0) words.fail("a volume hangs on a bone, and this is neither: " + std::string(what));
            if (!all_) volume(what, words, place);
        }
    }

    void bone(const Line& line, Words& words, const Place& place, int side) {
        Rig::Bone bone;
        bone.name = words.next("a name");
        if (side) bone.name += side > 0 ? "Left" : "Right";
        vec3 mirror(1, 1, side < 0 ? -1 : 1);
        // Measured from the rig's origin, not from the parent, and so is the far end of a bone
        // that trails; only bone.tip is made relative.
        bone.place = words.vector() * mirror;
        bone.parent = place.bone;
        if (words.take("trails")) {
            bone.trails = words.number();
            bone.tip = words.vector() * mirror - bone.place;
            if (glm::length(bone.tip) < 1e-3f) words.fail("the far end of a bone that trails lies away from it");
        }
        words.end();
        Place inner = place;
        inner.side = side;
        // The frame starts anew on each bone. On the right it turns z round, so nested points are
        // written as for the left.
        inner.frame = side < 0 ? scaled({1, 1, -1}) : mat4(1);
        inner.bone = find(bone.name);
        if (all_) {
            // Several figures may have the same bone: clips move it in each.
            if (!taken_.insert(bone.name).second) words.fail("a second bone with the name " + bone.name);
            if (inner.bone < 0) {
                // The parent is in the list already, so its index is the lower one and its path is
                // complete: Spine gives Spine/Head.
                bone.path = (place.bone < 0 ? "" : (*all_)[size_t(place.bone)].path + "/") + bone.name;
                inner.bone = int(all_->size());
                all_->push_back(std::move(bone));
            } else if (Rig::Bone& other = (*all_)[size_t(inner.bone)]; other.parent != bone.parent || other.place != bone.place) {
                words.fail("another figure has " + bone.name + " at another place");
            }
        } else {
            // The gathering walk has entered this bone, since without_ is empty there and no part
            // is skipped.
            used_.push_back(inner.bone);
        }
        body(line.lines, inner);
    }
    int find(std::string_view name) const {
        auto& bones = all_ ? *all_ : rig_.bones();
        for (size_t i = 0; i < bones.size(); ++i)
            if (bones[i].name == name) return int(i);
        return -1;
    }

    void volume(std::string_view what, Words& words, const Place& place) {
        // The first volume of a mesh settles its home; later ones under the same name join that
        // carving and leave the home as it is.
        auto& [carving, home] = meshes_.try_emplace(place.mesh, Carving(), place.home).first->second;
        // More bones may follow, yet the numbers given here hold: used_ grows only at its end, so
        // the order stays.
        const std::vector<int> bones = bonesBelow(home);
        auto local = [&](int bone) {
            auto found = std::find(bones.begin(), bones.end(), bone);
            return found == bones.end() ? -1 : int(found - bones.begin());
        };
        // Also guards against bones of other figures, which find() knows because the rig's list
        // holds them all.
        if (local(place.bone) < 0) words.fail("this figure lacks the bone, or its mesh " + place.mesh + " stands on another one");
        carving.setBone(local(place.bone));
        carving.setFrame(place.frame);
        readVolume(what, words, paints_, carving, [&](std::string_view bone) { return local(find(bone)); });
    }
    std::vector<int> bonesBelow(int home) const {  // and itself; -1: all of this figure
        std::vector<int> found;
        for (int bone : used_) {
            // Climbs until it meets home or passes the root at -1, which is why home -1 takes in
            // the whole figure.
            int above = bone;
            while (above >= 0 && above != home) above = rig_.bones()[size_t(above)].parent;
            if (above == home) found.push_back(bone);
        }
        return found;
    }

    // A collider's markup up to its centre, which is measured from the bone.
    std::string collider(Words& words, const Place& place, vec3& center) const {
        std::string_view kind = words.next("a shape");
        if (kind != "sphere" && kind != "capsule" && kind != "box") words.fail("a sphere, a capsule or a box should stand here, not " + std::string(kind));
        vec3 origin = place.bone < 0 ? vec3(0) : rig_.bones()[size_t(place.bone)].place;
        // Brought to the bone's own space and the final size: with size 2, a bone at height .5 and
        // a centre at .75 give .5.
        center = (vec3(place.frame * vec4(words.vector(), 1)) - origin) * rig_.size();
        if (kind == "box") return "<BoxCollider size=\"" + text(words.vector() * rig_.size()) + "\"";
        std::string round = "<SphereCollider radius=\"" + text(words.number() * rig_.size()) + "\"";
        // The bracket and the word Sphere are the 7 letters replaced; the radius stays, and the
        // height is read after it.
        if (kind == "capsule") round.replace(0, 7, "<Capsule") += " height=\"" + text(words.number() * rig_.size()) + "\"";
        return round;
    }
    void zone(const Line& line, Words& words, const Place& place) {
        std::string name(words.next("a name"));
        if (place.side) name += place.side > 0 ? "Left" : "Right";
        vec3 center;
        std::string shape = collider(words, place, center);
        int layer = words.take("layer") ? int(words.number()) : 0;
        words.end();
        // A zone is an object of its own below the bone, placed at the centre, so its collider
        // needs no offset. collider() leaves the tag open for what is added here.
        std::string& into = inside_[place.bone];
        into += "<object name=\"" + name + "\" layer=\"" + std::to_string(layer) + "\" position=\"" + text(center) + "\">" + shape + " trigger=\"true\"/>";
        for (auto& inner : line.lines) {
            if (!inner.text.starts_with('<')) outline_.fail(inner, "on a zone stand only components");
            into += inner.text;
        }
        into += "</object>\n";
    }
    void loose(Words& words, const Place& place) {
        vec3 center;
        std::string shape = collider(words, place, center);
        words.end();
        // Unlike a zone this goes on the bone's own object, hence the centre in the collider,
        // which starts switched off.
        inside_[place.bone] += "<RigidBody kinematic=\"true\"/>" + shape + " enabled=\"false\" center=\"" + text(center) + "\"/>\n";
    }

    void renderers(std::string& into, int home) const {
        for (auto& [name, mesh] : meshes_) {
            if (mesh.home != home) continue;
            into += "<object name=\"" + name + "\"><SkinnedRenderer mesh=\"" + meshPath_ + name + "\" bones=\"";
            for (int bone : bonesBelow(home)) into += "/" + rig_.bones()[size_t(bone)].path + ";";
            into += "\"/></object>\n";
        }
    }
    void object(std::string& into, int bone) {
        const Rig::Bone& b = rig_.bones()[size_t(bone)];
        // Places become steps from parent to child, times the size: heights 1 and 1.5 with size 2
        // put the child 1 above its parent.
        vec3 from = b.parent < 0 ? vec3(0) : rig_.bones()[size_t(b.parent)].place;
        into += "<object name=\"" + b.name + "\" position=\"" + text((b.place - from) * rig_.size()) + "\">\n" + inside_[bone];
        renderers(into, bone);
        for (int child : used_)
            if (rig_.bones()[size_t(child)].parent == bone) object(into, child);
        into += "</object>\n";
    }

    const Rig& rig_;
    const Outline& outline_;
    std::vector<Rig::Bone>* all_ = nullptr;
    Paints paints_;
    std::set<std::string> without_, taken_;
    std::vector<int> used_;  // bones of this figure, parents first
    std::map<std::string, Drawn, std::less<>> meshes_;
    std::string meshPath_;
    std::map<int, std::string> inside_;  // markup on each bone; -1: on the figure itself
    std::string default_;
    const Line* defaultLine_ = nullptr;
};

Rig::Rig(std::string text, std::string file) : outline_(std::move(text), std::move(file)) {
    for (auto& line : outline_.lines()) {
        Words words(outline_, line);
        if (words.take("size")) size_ = words.number();
    }
    FigureReader(*this).readBones(bones_);
    // In the order of bones_, so that one index serves both lists.
    auto paths = std::make_shared<std::vector<std::string>>();
    for (auto& b : bones_) paths->push_back(b.path);
    paths_ = std::move(paths);
}

std::shared_ptr<Rig> Rig::load(const std::string& path) {
    std::string file = "rigs/" + path + ".txt", text;
    return Resources::read(file, text) ? std::make_shared<Rig>(std::move(text), file) : nullptr;
}

Asset<Rig> Rig::find(std::string_view path, std::string_view& rest) {
    // The longest beginning wins: Goblin/Knight/run is tried whole, then as Goblin/Knight, then as
    // Goblin, which leaves Knight/run. rest points into the text of path, which must outlive it.
    for (size_t end = path.size(); end && end != path.npos; end = path.rfind('/', end - 1))
        if (auto rig = Resources::find<Rig>(path.substr(0, end))) {
            rest = path.substr(std::min(path.size(), end + 1));
            return rig;
        }
    return {};
}

int Rig::bone(std::string_view name) const {
    for (size_t i = 0; i < bones_.size(); ++i)
        if (bones_[i].name == name) return int(i);
    return -1;
}

const Line* Rig::figureLine(std::string_view name) const {
    for (auto& line : outline_.lines()) {
        Words words(outline_, line);
        if (words.take("figure") && words.peek() == name) return &line;
    }
    return nullptr;
}

std::vector<std::string> Rig::figures() const {
    std::vector<std::string> all;
    for (auto& line : outline_.lines()) {
        Words words(outline_, line);
        if (words.take("figure")) all.emplace_back(words.next("a name"));
    }
    // Without figure lines the common ones make a single figure, whose name is empty.
    if (all.empty()) all.emplace_back();
    return all;
}

std::vector<std::string> Rig::clips(std::string_view figure) const {
    std::vector<std::string> all, own;
    auto collect = [&](const std::vector<Line>& lines, std::vector<std::string>& into) {
        for (auto& line : lines) {
            Words words(outline_, line);
            if (words.take("clip")) into.emplace_back(words.next("a name"));
        }
    };
    collect(outline_.lines(), all);
    if (const Line* line = figure.empty() ? nullptr : figureLine(figure)) collect(line->lines, own);
    // A figure's own clip takes the place of the common one: idle and run, with a run of Knight's
    // own, become idle and Knight/run.
    for (auto& name : own) {
        std::erase(all, name);
        all.push_back(std::string(figure) + "/" + name);
    }
    return all;
}

std::shared_ptr<Clip> Rig::clip(std::string_view path) const {
    // A plain run is sought in the common lines, Knight/run only in Knight's, without falling back
    // to the common clip.
    size_t cut = path.find('/');
    const Line* figure = cut == path.npos ? nullptr : figureLine(path.substr(0, cut));
    if (cut != path.npos && !figure) return nullptr;
    for (auto& line : figure ? figure->lines : outline_.lines()) {
        Words words(outline_, line);
        if (words.take("clip") && words.peek() == path.substr(cut == path.npos ? 0 : cut + 1)) return readClip(*this, outline_, line);
    }
    return nullptr;
}

FigureReader* Rig::read(const std::string& figure) const {
    // One reader is kept, so markup and meshes of the same figure, asked for in a row, need one
    // walk. The pointer holds only until another figure is read.
    if (last_ && lastFigure_ == figure) return last_.get();
    const Line* line = figureLine(figure);
    if (!line && !figure.empty()) return nullptr;
    auto reader = std::make_shared<FigureReader>(*this);
    reader->read(line);
    last_ = std::move(reader);
    lastFigure_ = figure;
    return last_.get();
}

std::shared_ptr<Template> Rig::figure(const std::string& name) const {
    FigureReader* reader = read(name);
    return reader ? Template::parse(reader->markup(name), outline_.file() + ", figure " + name) : nullptr;
}

std::shared_ptr<Mesh> Rig::mesh(const std::string& figure, std::string_view name) const {
    FigureReader* reader = read(figure);
    if (!reader) return nullptr;
    MeshData data = reader->mesh(name);
    return data.indices.empty() ? nullptr : std::make_shared<Mesh>(std::move(data));
}

std::shared_ptr<Clip> Clip::load(const std::string& path) {
    std::string_view rest;
    auto rig = Rig::find(path, rest);
    return rig ? rig->clip(rest) : nullptr;
}

// Lets templates and meshes be loaded out of rigs; the mesh paths that markup() writes lead back
// here.
void enterRigs() {
    Template::addSource("Rigs/", [](const std::string& path) -> std::shared_ptr<Template> {
        std::string_view rest;
        auto rig = Rig::find(path, rest);
        return rig ? rig->figure(std::string(rest)) : nullptr;
    });
    Mesh::reader = [](const std::string& path) -> std::shared_ptr<Mesh> {
        std::string_view rest;
        auto rig = Rig::find(path, rest);
        if (!rig) return nullptr;
        // The last slash parts figure from mesh: Knight/body is the mesh body of Knight, body
        // alone belongs to the figure with the empty name.
        size_t cut = rest.rfind('/');
        return rig->mesh(std::string(rest.substr(0, cut == rest.npos ? 0 : cut)), rest.substr(cut == rest.npos ? 0 : cut + 1));
    };
}

}  // namespace engine
