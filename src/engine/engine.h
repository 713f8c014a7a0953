// The engine as a whole: it starts every module, runs the frames, and ends everything in order.
#pragma once
#include <string>
#include <vector>
#include "engine/core/log.h"
#include "engine/core/type.h"
#include "engine/device/options.h"

namespace engine {

// What the game above tells the engine.
struct Game {
    std::string title;
    std::string folder;                       // name of the player's data folder
    std::string icon = {};                    // a picture, for the desktop
    std::vector<std::string> scenes = {};     // by build index; the first is where the game starts
    LogLevel shown = LogLevel::Message;       // what the terminal sees of the log
    void (*describe)(Types&) = nullptr;       // registers the game's types
    void (*beforeFirstScene)() = nullptr;     // no scene stands yet, but objects can be made
    void (*afterFirstScene)() = nullptr;      // its objects have woken; their first frame is still to come
    std::string (*damaged)(const std::string& cause) = nullptr;  // what a player reads when a file of the game is missing or damaged
};

// Until the end; answers the exit code. Throws when the game can't start, or can't go on: a file of it is missing or damaged.
int run(const Options& options, const Game& game);
void wantPictures();                          // from the next frame on, in a run that began without them
void quit(int exitCode = 0);                  // at the end of this frame; everybody is told to pause first

// For tests, which run frames without a window.
enum class Draw { No, Yes, Smooth };
void describeEngine(Types& types);            // registers the engine's own types, if that isn't done yet
void frame(Draw draw = Draw::No);             // one whole frame
void pauseGame(bool on);                      // as when the player turns to another window

}  // namespace engine
