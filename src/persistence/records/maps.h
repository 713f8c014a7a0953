// The four maps of the story and their two difficulties. Their numbers are stored.
#pragma once
#include <cstdint>

namespace Mirk {

enum class LevelSettingTypeEnum : int32_t { None = -1, Man, Dwarf, Elf, Graveyard };
enum class LevelDifficulty : int { Normal, Hard };

inline constexpr int mapCount = 4, bowsPerMap = 5;
constexpr int LevelsPerMap(LevelDifficulty difficulty) { return difficulty == LevelDifficulty::Normal ? 24 : 12; }

}  // namespace Mirk
