// Script: plays pointers and keys from a text file, as a player would. One step a line; # begins a remark.
//
//   wait 30                    frames; or seconds: wait 0.5s
//   press 20% 50%              x and y, of the screen, from its lower left corner; or in pixels: press 256 360
//   move 35% 30% over 0.5s     the next line follows when it has arrived
//   release
//   tap 50% 50%                press and release
//   press 80% 20% finger 1     another finger than the mouse; also for move, release and tap
//   key Escape
//   type Hello                 text, to the end of the line
//   scroll 0 -1                notches of the wheel
//   screenshot after.png       of the frame that these steps lead to
//   pause                      as when the player turns to another window; resume
//   close                      as when the player closes the window
#pragma once
#include <string>
#include <vector>
#include "engine/device/input.h"

namespace engine {

class Script {
public:
    Script() = default;
    Script(std::string_view text, const std::string& file);  // throws with file and line
    static Script load(const std::string& file);

    // The steps that are due in the coming frame. What concerns more than the input is left to the caller.
    struct Wish {
        enum What { Screenshot, Pause, Resume, Close } what;
        std::string file = {};
    };
    std::vector<Wish> step(Input& input);
    bool over() const { return next_ == lines_.size() && waiting_ == 0; }

private:
    enum class Verb : uint8_t { Wait, Press, Move, Release, Tap, Key, Type, Scroll, Screenshot, Pause, Resume, Close };
    struct Line {
        Verb verb;
        vec2 place{0};
        bool share[2] = {};     // place is a part of the screen
        int frames = 0;         // to wait, or to move
        int finger = 0;         // 0: the mouse
        Key key{};
        std::string text = {};
    };
    static Line read(std::string_view line);
    void move(Input& input);
    static vec2 placeOf(const Line& line, const Input& input);

    std::vector<Line> lines_;
    size_t next_ = 0;
    int waiting_ = 0;
    vec2 places_[10] = {};      // of the fingers
};

}  // namespace engine
