// Ear: hears a recording sample by sample as loud as we do, so that sounds and tunes are balanced by the same measure.
// It hardly hears low tones: the A curve, as three filters of second order in a row. All its zeros lie at 1 or -1.
#pragma once
#include <cmath>

namespace tools {

class Ear {
public:
    explicit Ear(double rate) {
        auto pole = [&](double hz) { return (rate - M_PI * hz) / (rate + M_PI * hz); };
        double low = pole(20.599), middle = pole(107.653), upper = pole(737.862), high = pole(12194.2);
        stages_[0] = {-2, 2 * low, -low * low};
        stages_[1] = {-2, middle + upper, -middle * upper};
        stages_[2] = {2, 2 * high, -high * high};
        double w = 2 * M_PI * 1000 / rate, size = 1;  // at 1000 Hz nothing changes
        for (auto& s : stages_) {
            auto part = [&](double a, double b) { return std::hypot(1 + a * std::cos(w) + b * std::cos(2 * w), a * std::sin(w) + b * std::sin(2 * w)); };
            size *= part(s.zero, 1) / part(-s.back, -s.back2);
        }
        gain_ = 1 / size;
    }
    double hear(double x) {
        x *= gain_;
        for (auto& s : stages_) {
            double kept = x + s.back * s.one + s.back2 * s.two;
            x = kept + s.zero * s.one + s.two;
            s.two = s.one;
            s.one = kept;
        }
        return x;
    }

private:
    struct Stage {
        double zero, back, back2, one = 0, two = 0;
    } stages_[3];
    double gain_ = 1;
};

}  // namespace tools
