// Input: what the player does, as it stands in this frame. Positions are pixels, x right and y up.
//
// Every pointer is both a touch and the mouse: the left mouse button appears as a touch, and the first finger moves
// the mouse and holds its button 0. Read one of the two: while touching() says yes, button 0 only repeats finger 0.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>
#include "engine/core/event.h"
#include "engine/core/math.h"

namespace engine {

enum class TouchPhase : int32_t { Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
    int finger = 0;                     // the lowest free number when it began: the first finger is 0
    TouchPhase phase = TouchPhase::Began;
    vec2 position{0}, delta{0};         // delta: since the frame before
    int64_t pointer = 0;                // what made it: Input::mouse, or the device's own name for the finger
    bool over() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

// Letters, digits and signs are their own small characters: Key('a').
enum class Key : int32_t {
    Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = ' ', Delete = 127,
    F1 = 1 << 30 | 58, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Home = 1 << 30 | 74, PageUp, End = 1 << 30 | 77, PageDown, Right, Left, Down, Up,
};

class Input {
public:
    static constexpr int64_t mouse = -1;

    // A touch that has ended stands in the list for one more frame, with that phase.
    const std::vector<Touch>& touches() const { return touches_; }
    const Touch* touch(int finger) const;  // null: that finger is not down
    bool touching() const { return !touches_.empty(); }

    vec2 mousePosition() const { return mouse_; }
    bool buttonDown(int button) const { return down_ >> button & 1; }  // went down in this frame; 0 left, 1 right, 2 middle
    bool buttonHeld(int button) const { return held_ >> button & 1; }
    bool buttonUp(int button) const { return up_ >> button & 1; }
    vec2 scroll() const { return scroll_; }  // notches of the wheel; y up is positive

    bool keyDown(Key key) const;             // went down in this frame, and was up before; Escape is also the back key
    bool keyHeld(Key key) const;
    bool anyDown() const { return down_ || !keysPressed_.empty(); }  // a key or a button went down in this frame
    const std::vector<Key>& keysDown() const { return keysDown_; }  // with the repeats of held ones: for texts and lists
    const std::string& text() const { return text_; }  // typed in this frame, UTF-8

    // How fast the device is turned about its own axes, in radians a second; empty where no gyroscope tells.
    const std::optional<vec3>& rotationRate() const { return rotationRate_; }

    int width() const { return width_; }
    int height() const { return height_; }
    vec2 screenSize() const { return {width_, height_}; }
    Event<> onResized;                       // the sizes are new already
    // As if the window were a phone held sideways: how the aim feels follows from it.
    float dpi() const { return float(height_) / 2.6f; }

    // What feeds it: the window, a script, tests. It shows from the next step() on, one step for each frame.
    // A press and its release never fall into the same frame.
    void press(int64_t pointer, vec2 position) { add({Change::Press, pointer, position}); }
    void move(int64_t pointer, vec2 position) { add({Change::Move, pointer, position}); }
    void release(int64_t pointer, vec2 position) { add({Change::Release, pointer, position}); }
    void pressButton(int button) { add({Change::ButtonDown, button}); }  // 1 and up; the left one is a pointer
    void releaseButton(int button) { add({Change::ButtonUp, button}); }
    void turnWheel(vec2 notches) { add({Change::Wheel, 0, notches}); }
    void pressKey(Key key) { add({Change::KeyDown, int64_t(key)}); }
    void releaseKey(Key key) { add({Change::KeyUp, int64_t(key)}); }
    void type(std::string_view text) { typing_ += text; }
    void turnDevice(std::optional<vec3> rate) { rotationRate_ = rate; }  // at once
    void letGo();  // all touches are cancelled, all keys and buttons are up: the window has lost the player
    void resize(int width, int height);
    void step();

private:
    struct Change {
        enum Kind : uint8_t { Press, Move, Release, Cancel, ButtonDown, ButtonUp, Wheel, KeyDown, KeyUp } kind;
        int64_t which = 0;
        vec2 position{0};
        bool ofPointer() const { return kind <= Cancel; }
    };
    void add(Change change) { waiting_.push_back(change); }
    bool apply(const Change& change);          // false: not in this frame any more
    bool applyPointer(const Change& change);

    std::vector<Touch> touches_;
    std::vector<Change> waiting_;
    std::vector<Key> keysDown_, keysPressed_, keysHeld_;
    std::string text_, typing_;
    vec2 mouse_{0}, scroll_{0};
    std::optional<vec3> rotationRate_;
    uint32_t down_ = 0, held_ = 0, up_ = 0;    // mouse buttons, one bit each
    int width_ = 1280, height_ = 720;
};
Input& input();

}  // namespace engine
