// The levels of the story: four maps with 24 normal and 12 hard days each.
#pragma once
#include "content/tables/levelgeneratorpattern.h"
#include "content/tables/levelrewards.h"
#include "persistence/records/maps.h"
#include "persistence/storage/loader.h"

namespace Mirk {

class Level : public LevelRewards {
public:
    int EnemyXP() const;              // for killing everybody

    LevelGeneratorPattern Pattern;
    int32_t PreTutorial = 0;          // in the level, at its start; 1 brings the intro too
    int32_t PostTutorial = 0;         // in the menu, after it was won
};

class WexaLevelSettings final : public ByteLoader<WexaLevelSettings> {
public:
    static constexpr int MaxSetting = 4, LevelPerSetting = 24, LevelsForHardMode = 12, LevelsNeededForSurvivalMode = 5;
    // Hard days have the same room in the table as normal ones, though there are half as many.
    static const Level* GetLevel(int level, int setting, LevelDifficulty difficulty);  // null: there is none
    static int LevelPerSettingForMode(LevelDifficulty difficulty) { return difficulty == LevelDifficulty::Hard ? LevelsForHardMode : LevelPerSetting; }
    static int GetSceneIndexFromSetting(int setting) { return setting > 0 && setting < MaxSetting ? setting + 4 : 4; }
    static LevelSettingTypeEnum GetPreviousSettings(LevelSettingTypeEnum setting);

    std::vector<Level> NormalLevels, HardLevels;
    static void describe(Types&);
};

}  // namespace Mirk
