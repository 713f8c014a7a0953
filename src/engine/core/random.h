// Random: one generator for the whole game, so that a seed repeats a run exactly.
#pragma once
#include <cstdint>
#include <span>
#include "engine/core/math.h"

namespace engine {

class Random {
public:
    void seed(uint64_t seed);
    uint32_t bits();                      // 32 of them
    int range(int from, int to);          // without `to`; `from` when the range is empty
    float range(float from, float to);    // both ends included
    bool chance(float share) { return range(0.f, 1.f) < share; }
    vec2 insideCircle();                  // of radius 1
    vec3 insideSphere();
    template <class T> T& element(std::span<T> all) { return all[size_t(range(0, int(all.size())))]; }

private:
    uint64_t state_ = 0x853c49e6748fea9b;
};
inline constinit Random random;

}  // namespace engine
