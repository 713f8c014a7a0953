// Pace: when the next frame is due. There are always 60 a second: where drawing is too slow, some frames go undrawn.
// A display that runs a little faster or slower than that leads the way, so that none is ever missed or shown twice.
#pragma once
#include <algorithm>
#include <cmath>

namespace engine {

class Pace {
public:
    Pace(double speed, double now) : length_(1 / (60 * speed)), due_(now), most_(int(std::ceil(4 * std::max(speed, 1.0)))) {}
    double due() const { return due_; }
    // Frames begin now. Answers how many of them go undrawn before one is drawn.
    int begin(double now) {
        double late = now - due_;
        int undrawn = std::clamp(int(late / length_), 0, most_);
        double rest = late - undrawn * length_;
        if (rest >= length_) due_ += rest;  // too much to catch up: that time is lost
        else due_ += std::clamp(rest, -length_ / 100, length_ / 100);
        due_ += (undrawn + 1) * length_;
        return undrawn;
    }
    void restart(double now) { due_ = now; }

private:
    double length_, due_;
    int most_;
};

}  // namespace engine
