/*
 * Finds the levels of the story in two flat lists, one for each difficulty, and adds up the
 * experience that a level's enemies give. Both lists use 24 places per map, so hard day 0 of map 2
 * is at 48, just like the normal one.
 */
#include "content/tables/wexalevelsettings.h"
#include "content/tables/enemydatabase.h"

namespace Mirk {

int Level::EnemyXP() const {
    int xp = 0;
    // The position in the distribution is the enemy's ID. Kinds with count 0 are skipped before
    // the lookup, and those without a reward add nothing.
    for (size_t kind = 0; kind < Pattern.EnemiesDistribution.size(); ++kind)
        if (int count = Pattern.EnemiesDistribution[kind])
            if (auto& reward = EnemyDatabase::Instance().Get(int(kind)).Reward) xp += reward->XP * count;
    return xp;
}

const Level* WexaLevelSettings::GetLevel(int level, int setting, LevelDifficulty difficulty) {
    if (difficulty != LevelDifficulty::Normal && difficulty != LevelDifficulty::Hard) return nullptr;
    auto& levels = difficulty == LevelDifficulty::Hard ? Instance().HardLevels : Instance().NormalLevels;
    size_t place = size_t(level + setting * LevelPerSetting);
    // The signs are tested before the place is used. A level of 24 or more isn't refused but runs
    // into the next map, so callers must keep it below LevelPerSetting.
    return level >= 0 && setting >= 0 && place < levels.size() ? &levels[place] : nullptr;
}
LevelSettingTypeEnum WexaLevelSettings::GetPreviousSettings(LevelSettingTypeEnum setting) {
    return int(setting) > 0 && int(setting) < MaxSetting ? LevelSettingTypeEnum(int(setting) - 1) : LevelSettingTypeEnum::None;
}

void WexaLevelSettings::describe(Types& types) {
    LevelGeneratorPattern::describe(types);
    {
        auto d = types.add<Level>("Level");
        STORED(d, 1, Pattern); STORED(d, 2, PreTutorial); STORED(d, 3, PostTutorial); STORED(d, 4, FinishReward); STORED(d, 5, StarRewards);
    }
    auto d = types.add<WexaLevelSettings>("WexaLevelSettings");
    STORED(d, 1, NormalLevels); STORED(d, 2, HardLevels);
}

}  // namespace Mirk
