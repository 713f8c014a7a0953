// Counts what the player does. The whole game reports it here, and nobody else has to know for what it counts.
//
//   DailyMissionManager::Consume(AchievementCategoryType::Destroy_Fireball, 1);
#pragma once
#include "app/events/eventqueue.h"
#include "app/singletons/singleton.h"
#include "persistence/records/achievementcategories.h"

namespace Mirk {

class DailyMissionManager final : public Object, public BasicSingleton<DailyMissionManager>, public ILevelCompleteListener {
public:
    static void Init() { EventQueue::LevelCompleteListeners.Add(&Instance()); }
    static void Consume(ID4 category, int value);
    void OnLevelCompleted(CompletedLevelHistory* play) override;
};

}  // namespace Mirk
