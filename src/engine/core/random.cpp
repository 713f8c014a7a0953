/*
 * Steps one 64-bit state and shapes its 32-bit outputs into ranges and points; each draw moves the
 * state, so the order of calls decides the results.
 */
#include "engine/core/random.h"
#include <cmath>

namespace engine {

void Random::seed(uint64_t seed) {
    state_ = seed + 0x853c49e6748fea9b;
    bits();
}

uint32_t Random::bits() {  // PCG: a linear step, and a turned mix of its upper half
    uint64_t old = state_;
    state_ = old * 6364136223846793005u + 1442695040888963407u;
    uint32_t mixed = uint32_t(((old >> 18) ^ old) >> 27), turn = uint32_t(old >> 59);
    // With a turn of 0 the mask makes the left shift 0 too; a shift by 32 would be undefined.
    return mixed >> turn | mixed << (-turn & 31);
}

int Random::range(int from, int to) {
    if (to <= from) return from;
    uint64_t width = uint64_t(int64_t(to) - from);
    // Scales instead of taking a remainder: for range(0, 6), bits of 0x80000000 give 3.
    return int(from + int64_t(bits() * width >> 32));
}
// 24 bits fit a float exactly, so the share reaches both 0 and 1.
float Random::range(float from, float to) { return std::lerp(from, to, float(bits() >> 8) / 0xffffff); }

vec2 Random::insideCircle() {
    for (;;)
        if (vec2 p{range(-1.f, 1.f), range(-1.f, 1.f)}; glm::dot(p, p) <= 1) return p;
}
vec3 Random::insideSphere() {
    for (;;)
        if (vec3 p{range(-1.f, 1.f), range(-1.f, 1.f), range(-1.f, 1.f)}; glm::dot(p, p) <= 1) return p;
}

}  // namespace engine
