/*
 * Turns the words of a command line into Options. One table ties an option's name to the shape of
 * its value, a help text and a function that stores it, and both the reading and the printed help
 * go through that table. The functions that read single values throw a bare 0 when a text doesn't
 * fit; readOptions catches it and throws a WrongOption that quotes the value and tells what was
 * wanted.
 */
#include "engine/device/options.h"
#include <charconv>
#include <limits>
#include <string_view>
#include "engine/core/clock.h"

namespace engine {
namespace {

// The limits also choose the type: 16 reads an int, 0.01 a double. The whole text must be used up,
// so "12x" fails.
template <class T>
T number(std::string_view text, T least, T most) {
    T value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Asked as "not within" because from_chars also reads "nan", which compares false with both
    // limits and so is refused.
    if (error != std::errc() || end != text.data() + text.size() || !(value >= least && value <= most)) throw 0;
    return value;
}
int count(std::string_view text, int least) { return number(text, least, std::numeric_limits<int>::max()); }

// "800x600" splits at the first x; a second x would land in the height and fail there.
void size(Options& o, std::string_view text) {
    size_t x = text.find('x');
    if (x == text.npos) throw 0;
    o.width = number(text.substr(0, x), 16, 16384);
    o.height = number(text.substr(x + 1), 16, 16384);
}

int64_t moment(std::string_view text) {
    for (auto pattern : {"yyyy-MM-dd", "yyyy-MM-ddTHH:mm", "yyyy-MM-ddTHH:mm:ss"})
        if (auto ticks = parseDate(text, pattern)) return *ticks;
    throw 0;
}

void screenshot(Options& o, std::string_view text) {
    size_t at = text.rfind('@');
    if (at == text.npos || at == 0) throw 0;
    o.screenshots.push_back({std::string(text.substr(0, at)), count(text.substr(at + 1), 1)});
}

struct Option {
    std::string_view name, value, meaning;  // no value: a plain switch
    // A plain function pointer: the lambdas in the list can capture nothing.
    void (*set)(Options&, std::string_view);
};
constexpr Option list[] = {
    {"--help", "", "shows this list", [](Options& o, std::string_view) { o.help = true; }},
    {"--fullscreen", "", "starts over the whole screen; F11 switches", [](Options& o, std::string_view) { o.fullscreen = true; }},
    {"--size", "WxH", "size of the window in pixels; 1280x720", size},
    {"--scene", "NAME", "starts with that scene", [](Options& o, std::string_view t) { o.scene = t; }},
    {"--data", "FOLDER", "in place of the player's own data folder", [](Options& o, std::string_view t) { o.data = t; }},
    {"--headless", "", "no window, no sound card; pictures and sounds are made all the same", [](Options& o, std::string_view) { o.headless = true; }},
    {"--frames", "N", "quits after N frames; there are 60 a second", [](Options& o, std::string_view t) { o.frames = count(t, 1); }},
    {"--speed", "X", "X times as fast; max: as fast as it goes, drawing only screenshots",
     [](Options& o, std::string_view t) { o.speed = t == "max" ? std::numeric_limits<double>::infinity() : number(t, 0.01, 100.0); }},
    {"--seed", "N", "seed of the random numbers", [](Options& o, std::string_view t) { o.seed = number<uint32_t>(t, 0, ~0u); }},
    {"--clock", "TIME", "the date and time (UTC) at the start: 2024-05-01T18:30:00", [](Options& o, std::string_view t) { o.clock = moment(t); }},
    {"--input", "FILE", "plays pointers and keys from a script; see src/engine/device/script.h", [](Options& o, std::string_view t) { o.input = t; }},
    {"--screenshot", "FILE@FRAME", "writes that frame as PNG; may be repeated", screenshot},
    {"--sound", "FILE", "writes what was heard as WAV", [](Options& o, std::string_view t) { o.sound = t; }},
    {"--log", "FILE", "writes the log there", [](Options& o, std::string_view t) { o.log = t; }},
};

}  // namespace

Options readOptions(std::span<char* const> arguments) {
    Options options;
    for (size_t i = 0; i < arguments.size(); ++i) {
        std::string_view name = arguments[i], value;
        // Splits at the first =, so a value may contain more of them: "--log=a=b" gives "a=b".
        size_t equals = name.substr(0, 2) == "--" ? name.find('=') : name.npos;
        bool joined = equals != name.npos;  // --frames=5
        if (joined) {
            value = name.substr(equals + 1);
            name = name.substr(0, equals);
        }
        const Option* option = nullptr;
        for (auto& o : list)
            if (o.name == name) option = &o;
        if (!option) throw WrongOption("unknown option " + std::string(name) + "; --help shows the list");
        std::string wanted = std::string(option->name) + (option->value.empty() ? "" : " ") + std::string(option->value);
        // A switch refuses a joined value. Otherwise, without =, the value is the next argument:
        // ++i steps onto it here, so the loop doesn't read it as a name, and fails if there is
        // none.
        if (option->value.empty() ? joined : !joined && ++i == arguments.size()) throw WrongOption("it must read " + wanted);
        if (!option->value.empty() && !joined) value = arguments[i];
        try {
            // Catches "--log=" and an empty argument, which the text options would store without
            // complaint.
            if (value.empty() && !option->value.empty()) throw 0;
            option->set(options, value);
        } catch (int) {
            throw WrongOption("wrong value '" + std::string(value) + "': " + wanted + " (" + std::string(option->meaning) + ")");
        }
    }
    return options;
}

std::string optionsHelp() {
    std::string text = "Options:\n";
    for (auto& o : list) {
        std::string line = "  " + std::string(o.name) + (o.value.empty() ? "" : " ") + std::string(o.value);
        // Meanings begin at column 28, or one blank after a longer name.
        line.resize(std::max<size_t>(line.size() + 1, 28), ' ');
        text += line + std::string(o.meaning) + "\n";
    }
    return text;
}

}  // namespace engine
