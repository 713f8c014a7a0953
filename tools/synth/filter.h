// A filter that lets through what lies below, around or above a pitch, and may move while it sounds.
#pragma once
#include <algorithm>
#include <cmath>

namespace tools {

class Filter {
public:
    enum Part { Low, Band, High };

    float run(float x, float hz, float q, Part part) {
        float g = std::tan(3.14159265f * std::clamp(hz, 10.f, 18000.f) / 44100), damping = 1 / q;
        float band = (band_ + g * (x - low_)) / (1 + g * (g + damping)), low = low_ + g * band;
        band_ = 2 * band - band_;
        low_ = 2 * low - low_;
        return part == Low ? low : part == Band ? band * damping : x - damping * band - low;
    }

private:
    float low_ = 0, band_ = 0;
};

}  // namespace tools
