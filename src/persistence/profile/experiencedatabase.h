// How much experience each level takes. Levels count from 0; the last one has no end.
#pragma once

namespace Mirk::ExperienceDatabase {

inline constexpr int LastLevel = 499;
constexpr int RequiredXPForLevel(int level) { return 100 * (level + 1); }           // from there to the next one
constexpr int TotalXPForLevel(int level) { return 50 * (level + 1) * (level + 2); }  // from the very beginning to the next one
constexpr int LevelForXP(int xp) {
    int level = 0;
    while (level < LastLevel && TotalXPForLevel(level) <= xp) ++level;
    return level;
}

struct Progress {
    int Level, Gathered, Needed;  // since that level began, and for the next one
};
constexpr Progress ProgressFor(int xp) {
    const int level = LevelForXP(xp);
    return {level, xp - (level ? TotalXPForLevel(level - 1) : 0), RequiredXPForLevel(level)};
}

}  // namespace Mirk::ExperienceDatabase
