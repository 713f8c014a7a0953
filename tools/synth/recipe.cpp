/*
 * Turns the text of a recipe into checked layers, line by line. The first word of a line names its
 * wave and the others are settings, found by name in a table of pointers to members of Layer.
 * Lines for room, loop and level pass through the same parser, but end up in fields of the recipe
 * instead of its layers. Whatever can't be read throws a Mistake with file and line.
 */
#include "synth/recipe.h"
#include <charconv>
#include <cmath>
#include <map>
#include <sstream>
#include <variant>
#include "common/mistake.h"
#include "common/run.h"
#include "synth/wave.h"

namespace tools {

// 100>400 is at 200 halfway, an octave from either end, where a straight line would give 250. The
// straight line serves when an end is 0 or the signs differ, as the ratio has no use there.
float Glide::at(float t) const { return from * to > 0 ? from * std::pow(to / from, t) : from + (to - from) * t; }

namespace {
using Setting = std::variant<float Layer::*, Glide Layer::*, std::string Layer::*>;
// The type of the member decides how set() reads the value: as text, as a glide or as a single
// number.
const std::map<std::string_view, Setting> settings{
    {"at", &Layer::at},           {"len", &Layer::len},             {"gain", &Layer::gain},   {"attack", &Layer::attack},
    {"hold", &Layer::hold},       {"curve", &Layer::curve},         {"hz", &Layer::hz},       {"vibrato", &Layer::vibrato},
    {"vibhz", &Layer::vibhz},     {"rough", &Layer::rough},         {"tremble", &Layer::tremble},
    {"tremblehz", &Layer::tremblehz}, {"low", &Layer::low},         {"band", &Layer::band},   {"high", &Layer::high},
    {"q", &Layer::q},             {"drive", &Layer::drive},         {"ring", &Layer::ring},   {"seed", &Layer::seed},
    {"vowel", &Layer::vowel},     {"size", &Layer::size},           {"of", &Layer::of},       {"pitch", &Layer::pitch},
    {"times", &Layer::times},     {"every", &Layer::every},         {"fall", &Layer::fall},   {"loose", &Layer::loose},
};

// Reads numbers and glides of one line; a bad one is a mistake with its place.
struct Line {
    const std::string& file;
    int number;

    [[noreturn]] void fail(const std::string& what) const { throw Mistake(file, number, what); }
    float toFloat(std::string_view text) const {
        float value = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        // from_chars stops at the first character that doesn't fit, so the end is compared too;
        // otherwise "12x" would pass as 12.
        if (error != std::errc() || end != text.data() + text.size()) fail("no number: " + std::string(text));
        return value;
    }
    void set(Layer& layer, std::string_view word) const {
        size_t equals = word.find('=');
        auto found = settings.find(word.substr(0, equals));
        // fail() doesn't return, so below this line both `equals` and `found` are valid.
        if (equals == word.npos || found == settings.end()) fail("no such setting: " + std::string(word));
        std::string_view value = word.substr(equals + 1);
        if (auto text = std::get_if<std::string Layer::*>(&found->second)) {
            layer.*(*text) = value;
        } else if (auto glide = std::get_if<Glide Layer::*>(&found->second)) {
            size_t arrow = value.find('>');
            float from = toFloat(value.substr(0, arrow));
            // Without an arrow both ends are equal: hz=200 becomes 200>200, a steady pitch.
            layer.*(*glide) = {from, arrow == value.npos ? from : toFloat(value.substr(arrow + 1))};
        } else {
            layer.*std::get<float Layer::*>(found->second) = toFloat(value);
        }
    }
    void check(const Layer& layer) const {
        if (!isWave(layer.wave)) fail("no such wave: " + layer.wave);
        if ((layer.wave == "strike" || layer.wave == "rub") && !isMaterial(layer.of))
            fail(layer.wave + " needs of=wood, metal, stone, glass or skin");
        if (layer.wave == "use" && layer.of.empty()) fail("use needs of=RECIPE");
        if (!areVowels(layer.vowel)) fail("vowels are a, e, i, o and u, not " + layer.vowel);
        // The player counts on these bounds: it divides by q and pitch, a curve of 0 would make
        // the envelope divide by zero, and a negative `at` can't be a place in the samples.
        if (layer.len <= 0 || layer.len > 60 || layer.at < 0 || layer.times < 1 || layer.pitch <= 0 || layer.hz.from <= 0 ||
            layer.hz.to <= 0 || layer.q <= 0 || layer.size <= 0 || layer.curve <= 0)
            fail("len, times, hz, pitch, q, size and curve must be above 0, and len at most 60");
    }
};
}  // namespace

Recipe readRecipe(const std::string& file) {
    Recipe recipe{.file = file};
    bool levelled = false;
    std::istringstream text(readFile(file));
    int number = 0;
    for (std::string written; std::getline(text, written);) {
        Line line{file, ++number};
        // Without a '#' find() answers npos, and substr takes the whole line.
        std::istringstream words(written.substr(0, written.find('#')));
        Layer layer{.line = number};
        // Blank lines and comments are skipped only after they were counted, so the numbers in
        // mistakes match the file.
        if (!(words >> layer.wave)) continue;
        for (std::string word; words >> word;) line.set(layer, word);
        // These lines borrow the defaults of Layer: a bare "room" means 0.5, a bare "loop" 0.3
        // seconds.
        if (layer.wave == "room") recipe.room = layer.gain;
        else if (layer.wave == "loop") recipe.loop = layer.len;
        else if (layer.wave == "level") recipe.level = layer.gain, recipe.drive = layer.drive, levelled = true;
        else {
            line.check(layer);
            recipe.layers.push_back(layer);
        }
    }
    if (recipe.layers.empty()) throw Mistake(file, 1, "a sound needs a layer");
    // Level 0 tells the player to keep the peak of the used recipe. A written level line prevents
    // this, even for a single use layer.
    if (!levelled && recipe.layers.size() == 1 && recipe.layers[0].wave == "use") recipe.level = 0;
    return recipe;
}

}  // namespace tools
