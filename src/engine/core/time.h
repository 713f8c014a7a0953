// The clocks of the game. A frame lasts as long as the display shows a picture, and never longer than 1/60 s. Runs that must repeat
// exactly have 60 a second on every machine.
#pragma once
#include <cstdint>

namespace engine {

struct Time {
    static constexpr int steadyRate = 60;                       // frames a second where no display leads
    static inline float frameLength = 1.f / steadyRate;         // seconds of unscaled time

    int frame = 0;             // since the start
    float scale = 1;           // 0 stands still; per-frame callbacks go on
    float delta = 0;           // of this frame, scaled
    float unscaledDelta = 0;   // of this frame
    double now = 0;            // scaled game time since the start
    double unscaledNow = 0;
    float fixedStep = 1.f / 60;  // length of a physics step in scaled time

    double real() const;       // seconds of the machine's clock since the start, or frame time where nobody waits

    void beginFrame() {
        ++frame;
        unscaledDelta = frameLength;
        delta = frameLength * scale;
        now += delta;
        unscaledNow += unscaledDelta;
    }
    bool steady = false;       // real() follows the frames: for runs that must repeat exactly
};
inline constinit Time time;

}  // namespace engine
