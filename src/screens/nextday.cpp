/*
 * Points the profile at the day to play and fills the quiver. The scene is asked for last, because
 * it follows from the selection.
 */
#include "screens/nextday.h"
#include "battle/states.h"
#include "economy/arrowstacks.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

int SelectNextDay() {
    using Profile = WexaDataController;
    bool onHeath = Profile::MaxSetting() == LevelSettingTypeEnum::Man;  // nobody fights on the other maps yet
    Profile::SetSelectedSetting(LevelSettingTypeEnum::Man);
    Profile::SetSelectedDifficulty(LevelDifficulty::Normal);
    // Past the first map, its last day is played again; days count from 0, hence the - 1.
    Profile::SetSelectedLevel(onHeath ? Profile::NextLevelIndexInMaxSetting() : LevelsPerMap(LevelDifficulty::Normal) - 1);
    FillQuiver();
    return Profile::SceneIndex();
}
void FillQuiver() {
    SpecialArrow& arrows = *WexaDataController::Arrows().at(size_t(ArrowType::Normal));
    arrows.SetQuantity(std::max(arrows.Quantity(), MaxQuantityByCurrentBow(arrows)));
}

}  // namespace Mirk
