// Pace: when the next frame is due. Where drawing is too slow for so many a second, some go undrawn. A display that runs a little
// faster or slower than it says leads the way, so that none is ever missed or shown twice.
#pragma once
#include <algorithm>
#include <cmath>

namespace engine {

class Pace {
public:
    // How many frames a second suit a display. SDL tells whole numbers: 59 is 59.94, and 0 is unknown.
    static int rateFor(int display) {
        if (display <= 0 || display == 59) return 60;
        while (display < 60) display *= 2;  // each is shown for two frames
        return display;
    }
    Pace(double framesPerSecond, double now) : due_(now) { setRate(framesPerSecond); }
    void setRate(double framesPerSecond) {
        length_ = 1 / framesPerSecond;
        most_ = std::max(4, int(std::ceil(framesPerSecond / 15)));  // what is caught up with, however short the frames are
    }
    // How long to sleep until then. A little early isn't too early: the display has held the last picture back and wants the next one.
    double wait(double now) {
        slept_ = due_ - now > length_ / 10;
        return slept_ ? due_ - now : 0;
    }
    // Frames begin now. Answers how many of them go undrawn before one is drawn.
    int begin(double now) {
        double late = now - due_;
        int undrawn = std::clamp(int(late / length_), 0, most_);
        double rest = late - undrawn * length_;
        if (rest >= length_) due_ += rest;  // too much to catch up: that time is lost
        else if (!slept_) due_ += std::clamp(rest, -length_ / 100, length_ / 100);  // nobody wakes in time to the moment: that is no display
        due_ += (undrawn + 1) * length_;
        return undrawn;
    }
    void restart(double now) { due_ = now; }

private:
    bool slept_ = false;
    double length_, due_;
    int most_;
};

}  // namespace engine
