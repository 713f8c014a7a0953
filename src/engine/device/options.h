// The start options: by them the program can be driven, repeated and recorded. `./play --help` shows the list.
#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

struct Options {
    bool help = false;
    bool headless = false;               // no window and no sound card; everything else is real
    bool fullscreen = false;
    int width = 1280, height = 720;
    int frames = 0;                      // then quit; 0: no end
    double speed = 1;                    // of the frames; infinite: nobody waits, only screenshots are drawn
    std::optional<uint32_t> seed;
    std::optional<int64_t> clock;        // UTC in ticks of 100 ns since year 1
    std::string data;                    // empty: the player's own folder
    std::string scene;                   // empty: the game's first one
    std::string input;
    struct Shot {
        std::string file;
        int frame;
    };
    std::vector<Shot> screenshots;
    bool pictures = true;                // false: nothing is drawn, which saves much time where there is no graphics card
    std::string sound;
    std::string log;

    // Whether somebody other than a player drives: then real time and the focus of the window play no part.
    bool driven() const { return headless || speed != 1 || !input.empty(); }
    // Whether its frames are counted or recorded: then no display decides how many there are.
    bool counted() const { return driven() || frames || !screenshots.empty() || !sound.empty(); }
};

struct WrongOption : std::runtime_error {
    using runtime_error::runtime_error;
};

Options readOptions(std::span<char* const> arguments);  // without the program's name; throws WrongOption
std::string optionsHelp();

}  // namespace engine
