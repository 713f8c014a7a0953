// Everyday questions to chance. All of them ask the engine's one generator, so a seed repeats a run exactly.
#pragma once
#include <span>
#include <stdexcept>
#include "engine/core/type.h"
#include "foundation/mirk.h"

namespace Mirk::RandomExtension {

inline int Range(int min, int max) { return random.range(min, max); }  // without max
inline float Range(float min, float max) { return random.range(min, max); }
inline float Range(vec2 v) { return random.range(v.x, v.y); }

inline bool Percentage(float percentage) { return random.range(0.f, 100.f) < percentage; }
inline bool Boolean() { return random.range(0.f, 1.f) > 0.5f; }
inline int Sign() { return Boolean() ? 1 : -1; }

// From min to minceil or from maxfloor to max, each as likely; one that runs backwards is left out, 0 without any.
float Union(float min, float minceil, float maxfloor, float max);

// From min up to max, but not that one: below and above it are equally likely. min when nothing is left.
int Exclude(int min, int max, int excludedNumber);
int Exclude(int min, int max, std::span<const int> excludedNumbers);

}  // namespace Mirk::RandomExtension

namespace Mirk {

template <class E>
E RandomEnum() {  // one of the values that the type's description names
    if (!enumSlot<E>) throw std::logic_error("nobody has described " + nameOf(typeid(E)));
    auto& values = enumSlot<E>->values;
    return E(values[size_t(random.range(0, int(values.size())))].second);
}

}  // namespace Mirk
