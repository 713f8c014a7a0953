// Numbers that tune the whole game.
#pragma once
#include "persistence/records/item.h"
#include "persistence/storage/loader.h"

namespace Mirk {

class WexaSettings final : public ByteLoader<WexaSettings> {
public:
    static int GetChestCountPerGame();  // in a level of the selected map

    // Chests: the chance grows by a percentage with each kill, and by another one while there is an advert to watch.
    int32_t ChestPercentage = 0;
    int32_t RewardedChestPercentage = 0;
    std::vector<RewardItem> RewardItems;
    int32_t NormalChestRewardConversionPercentage = 0;  // of a reward, without an advert
    enum class ChestRestrictionTypeEnum : int32_t { None, PerSetting };
    ChestRestrictionTypeEnum ChestRestrictionType{};
    int32_t MaxChestPerGame = 0;
    int32_t MaxChestPerGameManSetting = 0, MaxChestPerGameDwarfSetting = 0, MaxChestPerGameElfSetting = 0;

    // Arrows that a level gives at its end.
    int32_t NormalArrowBase = 0, SpecialArrowBase = 0;
    float NormalArrowLVLFactor = 0, SpecialArrowLVLFactor = 0;

    int32_t StartGoldAndroid = 0, StartGemAndroid = 0;  // of a new player
    int32_t DailyRewardResetGem = 0;
    int32_t MaximumGamesWithoutAd = 0;

    // Of no use to the game, but kept when a table is rewritten.
    int32_t m_Version = 0, RewardDistributionPercentage = 0, AdPercentage = 0, StartGold = 0, StartGem = 0, TutorialNeededForChest = 0;
    bool IsChestChanceStacking = false;
    static void describe(Types&);
};

}  // namespace Mirk
