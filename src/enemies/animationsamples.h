// Where a body part is while a clip plays. A clip is gone through once, on a figure made for it, when somebody first asks.
#pragma once
#include <span>
#include <string>
#include "enemies/zones.h"
#include "engine/animation/clip.h"
#include "persistence/records/animations.h"

namespace Mirk::AnimationSamples {

constexpr float Delay = 1.f / 30;  // seconds between two entries

// In the space of the figure, which may turn; empty where it has no such place. All figures of a rig share what is known of a clip.
std::span<const AnimationStateEntry> Entries(const std::string& enemyTemplate, const Clip& clip, HitTypeEnum zone);

}  // namespace Mirk::AnimationSamples
