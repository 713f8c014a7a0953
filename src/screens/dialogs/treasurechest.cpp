/*
 * Poses the chest for a given moment: its fall, shaking, lid, dust and light. ShowAt keeps no
 * state and works everything out from the seconds, which are negative while it falls, so it can be
 * called for moments in any order. The helpers give eased curves that hold their end values
 * outside their span.
 */
#include "screens/dialogs/treasurechest.h"
#include <cmath>

namespace Mirk {
namespace {

float way(float from, float to, float seconds) { return smoothStep(0, 1, clamp01((seconds - from) / (to - from))); }

// Up beyond its place, and back.
float lidAt(float seconds) {
    // Opens to 112 degrees by 0.84 seconds, and from 0.86 sinks back to 100 by 0.97.
    constexpr float widest = 112, open = 100, springs = TreasureChest::Springs;
    return widest * way(springs, springs + 0.09f, seconds) - (widest - open) * way(springs + 0.11f, springs + 0.22f, seconds);
}
// How much flatter it is: where it lands, and before it springs up.
float flatnessAt(float seconds) {
    constexpr float springs = TreasureChest::Springs;
    // Negative means taller and narrower: so it is in the fall, and again just after the lid
    // springs.
    if (seconds < 0) return -0.06f;
    if (seconds < 0.08f) return 0.15f;
    if (seconds < springs - 0.06f) return 0.15f * (1 - way(0.08f, 0.24f, seconds));
    if (seconds < springs) return 0.08f;
    return -0.08f * (1 - way(springs + 0.06f, springs + 0.22f, seconds));
}

}  // namespace

void TreasureChest::ShowAt(float seconds) {
    constexpr float height = 640, tilt = 7;      // from beyond the upper edge of most pictures
    // From 0 to 1 during the fall, then it stays 1. At -0.12 it is 0.5, and the chest is 640 * (1
    // - 0.25) = 480 high; the square makes it fall faster and faster.
    const float fallen = 1 + std::min(seconds, 0.f) / -Falls, shaken = clamp01((seconds - Shakes) / (Springs - Shakes));
    // Three half swings between Shakes and Springs; the sine is zero at both ends, so it starts
    // and stops upright.
    const float swing = std::sin(shaken * 3 * 180 * radians), flat = flatnessAt(seconds);
    Body->object().setActive(seconds > Falls);
    Body->setAnchoredPosition({0, height * (1 - fallen * fallen) + 8 * std::fabs(swing)});
    Body->setLocalEulerAngles({0, 0, -tilt * swing});
    Body->setLocalScale({1 + flat, 1 - flat, 1});

    size_t lid = 0;
    // Takes the picture whose angle is nearest, the earlier one on a tie. Angles and Lids belong
    // together index by index; at() throws if Lids is the shorter.
    for (size_t i = 1; i < Angles.size(); ++i)
        if (std::fabs(Angles[i] - lidAt(seconds)) < std::fabs(Angles[lid] - lidAt(seconds))) lid = i;
    Picture->setPicture(Lids.at(lid));

    Dust->setAlpha(seconds < 0 ? 0 : 1 - way(0.1f, 0.25f, seconds));
    Dust->transform().setLocalScale({1 + 0.25f * way(0, 0.2f, seconds), 1, 1});
    // Flares up within 0.08 seconds, then settles at 0.7; the rays sink further, to 0.35.
    Glow->setAlpha(way(Springs, Springs + 0.08f, seconds) - 0.3f * way(Springs + 0.2f, Springs + 0.6f, seconds));
    Glow->transform().setLocalScale(0.5f + 0.5f * way(Springs, Springs + 0.12f, seconds));
    Rays->setAlpha(way(Springs, Springs + 0.08f, seconds) - 0.65f * way(Springs + 0.2f, Springs + 0.7f, seconds));
    Rays->transform().setLocalScale(0.3f + 0.7f * way(Springs, Springs + 0.15f, seconds));
}

void TreasureChest::describe(Types& types) {
    auto d = types.add<TreasureChest, BaseBehaviour>("TreasureChest");
    FIELD(d, Body);
    FIELD(d, Picture);
    FIELD(d, Lids);
    FIELD(d, Angles);
    FIELD(d, Dust);
    FIELD(d, Glow);
    FIELD(d, Rays);
}

}  // namespace Mirk
