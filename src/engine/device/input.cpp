/*
 * Gathers what happens between two frames in waiting_ and lets step() turn it into the state of
 * one frame. step() first drops what held for the last frame only, then applies the changes in
 * order. A change that can't be shown yet stays in waiting_, with the later ones of the same
 * pointer behind it. Button 0 is worked out last, from finger 0.
 */
#include "engine/device/input.h"
#include <algorithm>

namespace engine {

Input& input() {
    static auto* input = new Input;
    return *input;
}

const Touch* Input::touch(int finger) const {
    for (auto& t : touches_)
        if (t.finger == finger) return &t;
    return nullptr;
}
bool Input::keyDown(Key key) const { return std::find(keysPressed_.begin(), keysPressed_.end(), key) != keysPressed_.end(); }
bool Input::keyHeld(Key key) const { return std::find(keysHeld_.begin(), keysHeld_.end(), key) != keysHeld_.end(); }

void Input::resize(int width, int height) {
    // A size of 0 or less becomes 1, so neither side is ever 0.
    width = std::max(width, 1);
    height = std::max(height, 1);
    if (width == width_ && height == height_) return;
    width_ = width;
    height_ = height;
    onResized();
}

void Input::letGo() {
    // add() lengthens waiting_ inside this loop, so the count is taken before it and each change
    // is copied out.
    for (size_t i = 0, n = waiting_.size(); i < n; ++i)  // also those that nobody has seen yet
        if (Change c = waiting_[i]; c.kind == Change::Press) add({Change::Cancel, c.which, c.position});
    for (auto& t : touches_)
        if (!t.over()) add({Change::Cancel, t.pointer, t.position});
    // Starts at 1, since button 0 goes up in step() when the touch of finger 0 is cancelled.
    for (int button = 1; button < 32; ++button)
        if (buttonHeld(button)) releaseButton(button);
    // releaseKey() only queues, so keysHeld_ doesn't change under this loop.
    for (Key key : keysHeld_) releaseKey(key);
}

void Input::step() {
    // These were shown as ended for one frame already; now their finger numbers are free again.
    std::erase_if(touches_, [](const Touch& t) { return t.over(); });
    for (auto& t : touches_) {
        t.phase = TouchPhase::Stationary;
        t.delta = vec2(0);
    }
    keysDown_.clear();
    keysPressed_.clear();
    scroll_ = vec2(0);
    down_ = up_ = 0;
    text_.clear();
    text_.swap(typing_);

    size_t left = 0;  // changes that must wait for the next frame, and what the same pointer did after them
    // Press, release and press of one pointer before a single step take three: the first shows
    // Began, the second Ended, the third a new touch. What waits is moved to the front of the same
    // list; left never passes i, so nothing unread is overwritten.
    for (size_t i = 0; i < waiting_.size(); ++i) {
        Change change = waiting_[i];
        bool behind = change.ofPointer() && std::any_of(waiting_.begin(), waiting_.begin() + ptrdiff_t(left), [&](const Change& c) {
            return c.ofPointer() && c.which == change.which;
        });
        if (behind || !apply(change)) waiting_[left++] = change;
    }
    waiting_.resize(left);

    // A touch can't begin and end in one frame, so button 0 never goes down and up in the same one
    // either.
    const Touch* first = touch(0);
    if (!first) return;
    if (first->phase == TouchPhase::Began) down_ |= 1, held_ |= 1;
    if (first->over()) up_ |= 1, held_ &= ~1u;
}

bool Input::apply(const Change& c) {
    switch (c.kind) {
        case Change::ButtonDown:
            down_ |= 1u << c.which;
            held_ |= 1u << c.which;
            return true;
        case Change::ButtonUp:
            up_ |= 1u << c.which;
            held_ &= ~(1u << c.which);
            return true;
        case Change::Wheel:
            scroll_ += c.position;
            return true;
        case Change::KeyDown:
            keysDown_.push_back(Key(c.which));
            // A repeat of a held key reaches keysDown_ only, so keyDown() stays false for it.
            if (keyHeld(Key(c.which))) return true;
            keysPressed_.push_back(Key(c.which));
            keysHeld_.push_back(Key(c.which));
            return true;
        case Change::KeyUp:
            std::erase(keysHeld_, Key(c.which));
            return true;
        default:
            return applyPointer(c);
    }
}

bool Input::applyPointer(const Change& c) {
    auto touch = std::find_if(touches_.begin(), touches_.end(), [&](const Touch& t) { return t.pointer == c.which; });
    if (touch == touches_.end()) {
        if (c.kind == Change::Press) {
            // Takes the lowest number not in use: with fingers 0 and 2 down, the new one is 1.
            int finger = 0;
            while (this->touch(finger)) ++finger;
            touches_.push_back({.finger = finger, .position = c.position, .pointer = c.which});
            if (finger == 0) mouse_ = c.position;
        } else if (c.which == mouse) {
            mouse_ = c.position;
        }
        // A move or an end without a touch is used up here; from the mouse it has still moved the
        // pointer, as with no button held.
        return true;
    }
    if (touch->over()) return false;                       // pressed again, or moved on, in the frame of its end
    if (c.kind == Change::Press) return true;              // it is down already
    bool ends = c.kind != Change::Move, begins = touch->phase == TouchPhase::Began;
    // The end has to wait, or nobody would see this touch as Began.
    if (ends && begins) return false;
    // Several moves in a frame add up: x from 10 to 14 to 20 gives a delta of 10. In the first
    // frame the position follows but the delta stays 0.
    if (!begins) touch->delta += c.position - touch->position;
    touch->position = c.position;
    if (touch->finger == 0) mouse_ = c.position;
    if (ends) touch->phase = c.kind == Change::Release ? TouchPhase::Ended : TouchPhase::Cancelled;
    else if (!begins && touch->delta != vec2(0)) touch->phase = TouchPhase::Moved;
    return true;
}

}  // namespace engine
