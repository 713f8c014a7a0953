// Where an enemy's body parts are while it moves: taken from its clips, so that shots can be aimed ahead.
#pragma once
#include "engine/core/math.h"
#include "persistence/records/records.h"

namespace Mirk {

class AnimationStateEntry {
public:
    float Time = 0;
    vec3 Position{0};
};

class AnimationStateInfo {
public:
    MaybeText Name;   // of the clip
    float Delay = 0;  // seconds between two entries
    vec3 HeadPositionAt0{0};
    std::vector<AnimationStateEntry> HeadEntries;
    vec3 ChestPositionAt0{0};
    std::vector<AnimationStateEntry> ChestEntries;
    vec3 LegLeftPositionAt0{0};
    std::vector<AnimationStateEntry> LegLeftEntries;
    vec3 LegRightPositionAt0{0};
    std::vector<AnimationStateEntry> LegRightEntries;
};

}  // namespace Mirk
