/*
 * Turns the words of a line into colours, places and carved volumes. The line's first word has
 * been read before eachPlace or readVolume is called and comes in as what. eachPlace hands the
 * body one frame after another, and readVolume passes the measures it reads to the Carving.
 * Colours are looked up in Paints, so a paint has to be added before a line uses it. Wrong input
 * ends in words.fail, which must not return: the code after it relies on what was checked.
 */
#include "engine/animation/volumes.h"
#include <cmath>
#include <cstdio>
#include "engine/core/palette.h"

namespace engine {

// The colour is worked out here and stored, so a paint mixed from another keeps its colour when
// that other is added again later. The same name given twice keeps the last colour.
void Paints::add(Words& words) {
    std::string name(words.next("a name"));
    std::string_view text = words.rest();
    // The space belongs to the ending, five characters in all, so a colour whose own name ends in
    // "glow" stays whole.
    bool glow = text.ends_with(" glow");
    if (glow) text.remove_suffix(5);
    paints_[name] = {color(words, text), glow};
}

// A paint's name wins over a colour of the palette. The glow comes along only when the whole word
// is that name: a mix such as Lamp+Ink:10 is lit, even if Lamp glows.
Paint Paints::take(Words& words) const {
    std::string_view name = words.next("a colour");
    if (auto named = paints_.find(name); named != paints_.end()) return named->second;
    return {color(words, name), false};
}

Color32 Paints::color(const Words& words, std::string_view text) const {
    // A paint may be mixed from others: Cloth+Ink:20
    size_t end = text.find_first_of("+*");
    // Only what stands before the first + or * is looked up among the paints; the rest goes to
    // parseColor as it is written. If Cloth is 255 128 0, "Cloth+Ink:20" becomes "#ff8000+Ink:20".
    auto named = paints_.find(text.substr(0, end));
    std::optional<Color> c;
    if (named == paints_.end()) {
        c = parseColor(text);
    } else if (end == text.npos) {
        return named->second.color;
    } else {
        char hex[16];
        Color32 base = named->second.color;
        std::snprintf(hex, sizeof hex, "#%02x%02x%02x", base.r, base.g, base.b);
        c = parseColor(hex + std::string(text.substr(end)));
    }
    if (!c) words.fail("no such colour: " + std::string(text));
    return toBytes(*c);
}

// The line is read to its end before the body first runs, so a faulty line fails before anything
// is built in its place. Places nest because each is multiplied onto the frame of the one around
// it.
bool eachPlace(std::string_view what, Words& words, const mat4& frame, const std::function<void(const mat4&)>& body) {
    mat4 place(1);
    if (what == "at") {
        place[3] = vec4(words.vector(), 1);
        if (words.take("turn")) place = place * glm::mat4_cast(euler(words.vector()));
        if (words.take("size")) {
            float size = words.number();
            // Scales the three axes but not the fourth column, so the place itself stays put: with
            // "at 0 2 0 size .5" a point one unit up lands at 2.5.
            for (int i = 0; i < 3; ++i) place[i] *= size;
        }
        words.end();
        body(frame * place);
    } else if (what == "both") {
        words.end();
        body(frame);
        // Turns z round, so .09 becomes -.09. This frame mirrors, and the corners of a face drawn
        // through it run the other way round.
        place[2][2] = -1;
        body(frame * place);
    } else if (what == "around") {
        int times = int(words.number());
        words.end();
        // "around 8" turns by 0, 45, 90 and so on to 315 degrees. With 0 times the body is not
        // called, yet the word counts as known.
        for (int i = 0; i < times; ++i) body(frame * glm::mat4_cast(euler({0, 360.f * float(i) / float(times), 0})));
    } else {
        return false;
    }
    return true;
}

namespace {
std::vector<vec2> readOutline(std::string_view what, Words& words) {
    std::vector<vec2> outline;
    if (what == "plate") {
        do {
            float z = words.number();
            outline.push_back({z, words.number()});
        } while (words.take("|"));
        if (outline.size() < 3) words.fail("an outline has three corners or more");
        return outline;
    }
    int count = int(words.number());
    if (count < 3) words.fail("three or more");
    float radius = words.number(), inner = what == "star" ? words.number() : radius;
    constexpr float full = 6.2831853f;
    for (int i = 0; i < count; ++i) {
        if (what == "star") {  // the first point looks up
            // Outer and inner corners alternate, half a step apart: five points give ten corners,
            // the outer ones every 72 degrees and the inner ones 36 degrees after them.
            float t = full * float(i) / float(count), half = full / 2 / float(count);
            outline.push_back(radius * vec2(std::sin(t), std::cos(t)));
            outline.push_back(inner * vec2(std::sin(t + half), std::cos(t + half)));
        } else {
            // The half step turns the corners away from the axis: four sides have them at 45, 135,
            // 225 and 315 degrees, a square that stands upright.
            float t = full * (float(i) + .5f) / float(count);
            outline.push_back(radius * vec2(std::cos(t), std::sin(t)));
        }
    }
    return outline;
}
}  // namespace

void readVolume(std::string_view what, Words& words, const Paints& paints, Carving& carving,
                const std::function<int(std::string_view)>& bone) {
    Paint paint = paints.take(words);
    if (what == "loft") {
        int sides = int(words.number());
        std::vector<Carving::Ring> rings;
        do {
            auto& r = rings.emplace_back();
            r.height = words.number();
            r.forward = words.number();
            r.side = words.number();
            // A fourth number shifts forward and a fifth to the side, so a ring that shifts only
            // to the side needs a 0 before it.
            if (words.numberNext()) r.shiftForward = words.number();
            if (words.numberNext()) r.shiftSide = words.number();
        } while (words.take("|"));
        if (rings.size() < 2 || sides < 3) words.fail("a loft has two rings or more, of three sides or more");
        carving.loft(rings, sides, paint);
    } else if (what == "bar") {
        int sides = int(words.number());
        std::vector<Carving::Joint> joints;
        do {
            vec3 at = words.vector();
            joints.push_back({at, words.number()});
        } while (words.take("|"));
        // These extras are taken in this order only: flat, roll, open, to. One that stands out of
        // turn is left over for words.end() at the bottom.
        float flat = words.take("flat") ? words.number() : 1, roll = words.take("roll") ? words.number() : 0;
        bool open = words.take("open");
        int to = -1;
        if (words.take("to")) {
            std::string_view name = words.next("a bone");
            // Callers without bones pass no function, and calling an empty one would throw; this
            // way "to" fails with the line's own message.
            to = bone ? bone(name) : -1;
            if (to < 0) words.fail("the bone stands in no line above: " + std::string(name));
        }
        if (joints.size() < 2 || sides < 3) words.fail("a bar has two joints or more, and three sides or more");
        carving.bar(joints, sides, paint, flat, roll, open, to);
    } else if (what == "box") {
        vec3 center = words.vector(), size = words.vector();
        vec2 top(1);
        if (words.take("top")) {
            // One number narrows both directions, a second replaces the latter: "top .8" gives .8
            // and .8, "top .8 .9" gives .8 and .9.
            top.x = top.y = words.number();
            if (words.numberNext()) top.y = words.number();
        }
        carving.box(center, size, paint, top.x, top.y);
    } else if (what == "plate" || what == "disc" || what == "star") {
        float thickness = words.number();
        auto outline = readOutline(what, words);
        Paint edge = words.take("edge") ? paints.take(words) : paint;
        carving.plate(outline, thickness, paint, edge);
    } else if (what == "face") {
        std::vector<vec3> points;
        do points.push_back(words.vector());
        while (words.take("|"));
        if (points.size() < 3) words.fail("a face has three corners or more");
        carving.flat(std::move(points), paint);
    } else {
        words.fail("no such volume: " + std::string(what));
    }
    words.end();
}

}  // namespace engine
