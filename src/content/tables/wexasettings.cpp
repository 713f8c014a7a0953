/*
 * Picks how many chests a game may give and registers the game's general settings. Without a
 * restriction one limit holds everywhere; otherwise the map selected in the profile decides, so
 * the answer can change when the player switches maps.
 */
#include "content/tables/wexasettings.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

int WexaSettings::GetChestCountPerGame() {
    auto& settings = Instance();
    if (settings.ChestRestrictionType == ChestRestrictionTypeEnum::None) return settings.MaxChestPerGame;
    switch (WexaDataController::SelectedSetting()) {
        case LevelSettingTypeEnum::Dwarf: return settings.MaxChestPerGameDwarfSetting;
        case LevelSettingTypeEnum::Elf: return settings.MaxChestPerGameElfSetting;
        // Takes in every map but the two named above, so a new map shares this limit until it gets
        // its own case.
        default: return settings.MaxChestPerGameManSetting;
    }
}

void WexaSettings::describe(Types& types) {
    using enum ChestRestrictionTypeEnum;
    // The enumeration is registered ahead of the class that has a field of it. None here is the
    // chest restriction's value, brought in by the using line, and the strings are the names under
    // which the values are registered.
    types.enumeration<ChestRestrictionTypeEnum>("ChestRestrictionTypeEnum", {{"None", None}, {"PerSetting", PerSetting}});
    auto d = types.add<WexaSettings>("WexaSettings");
    // Number 5 isn't used. The Android start amounts are separate fields beside the general ones,
    // and nothing here chooses between them.
    STORED(d, 1, RewardedChestPercentage); STORED(d, 2, ChestPercentage); STORED(d, 3, m_Version); STORED(d, 4, RewardItems);
    STORED(d, 6, MaxChestPerGame); STORED(d, 7, NormalChestRewardConversionPercentage); STORED(d, 8, RewardDistributionPercentage);
    STORED(d, 9, MaximumGamesWithoutAd); STORED(d, 10, AdPercentage); STORED(d, 11, NormalArrowBase);
    STORED(d, 12, NormalArrowLVLFactor); STORED(d, 13, SpecialArrowBase); STORED(d, 14, SpecialArrowLVLFactor);
    STORED(d, 15, StartGold); STORED(d, 16, StartGem); STORED(d, 17, DailyRewardResetGem); STORED(d, 18, ChestRestrictionType);
    STORED(d, 19, MaxChestPerGameManSetting); STORED(d, 20, MaxChestPerGameDwarfSetting); STORED(d, 21, MaxChestPerGameElfSetting);
    STORED(d, 22, IsChestChanceStacking); STORED(d, 23, TutorialNeededForChest);
    STORED(d, 24, StartGoldAndroid); STORED(d, 25, StartGemAndroid);
}

}  // namespace Mirk
