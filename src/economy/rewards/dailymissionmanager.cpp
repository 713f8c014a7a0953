#include "economy/rewards/dailymissionmanager.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

using namespace AchievementCategoryType;

void DailyMissionManager::Consume(ID4 category, int value) {
    for (; category != ID4::none; category = category.super()) {
        WexaDataController::AchievementTypeCount()[int32_t(category)] += value;
        for (auto& mission : *WexaDataController::DailyMission()->Missions)  // these count occasions
            if (ID4(mission->Type) == category && mission->CurrentValue < mission->CompletitionValue) ++mission->CurrentValue;
    }
}

// Maps that are finished count again with each won level.
void DailyMissionManager::OnLevelCompleted(CompletedLevelHistory* play) {
    if (play->StarCount > 0) Consume(Complete_Level, 1);
    auto& maps = WexaDataController::Data().MapSettings;
    bool everything = true;
    for (int map = 0; map < mapCount; ++map) {
        if (maps[size_t(map)]->IsNormalStoryFinished()) Consume(Finish_Level_Man + map, 1);
        bool hasHardMode = LevelSettingTypeEnum(map) != LevelSettingTypeEnum::Graveyard;
        everything &= maps[size_t(map)]->IsEverythingFinished(hasHardMode);
    }
    if (everything) Consume(Finish_Level_Everything, 1);
}

}  // namespace Mirk
