// The four maps of the story and their two difficulties. Their numbers are stored.
#pragma once
#include <cstdint>
#include <string_view>

namespace Mirk {

enum class LevelSettingTypeEnum : int32_t { None = -1, Man, Dwarf, Elf, Graveyard };
enum class LevelDifficulty : int { Normal, Hard };

inline constexpr int mapCount = 4, bowsPerMap = 5;
constexpr int LevelsPerMap(LevelDifficulty difficulty) { return difficulty == LevelDifficulty::Normal ? 24 : 12; }
constexpr bool HasHardDays(LevelSettingTypeEnum map) { return map != LevelSettingTypeEnum::Graveyard; }

// How tables, texts and pictures name them: "man_bow_0", "survival_requirement_elf".
inline constexpr std::string_view mapKeys[mapCount] = {"man", "dwarf", "elf", "graveyard"};

}  // namespace Mirk
