// Counts what the player does. The whole game reports it here, and nobody else has to know for what it counts: achievements add up
// amounts, missions occasions.
//
//   DailyMissionManager::Consume(AchievementCategoryType::Destroy_Fireball, 1);
//
// Each day (in UTC) has three missions. Who shows them asks here first whether they are still those of today.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "persistence/records/achievementcategories.h"

namespace Mirk {

class DailyMissionManager final : public Object, public BasicSingleton<DailyMissionManager>,
                                  public Listens<IWexaDataStateListener, IGoldListener, IGemListener, IAllEquipmentPurchasedListener,
                                                 ILevelCompleteListener, IJobFinishListener> {
public:
    static void Init();
    static void Consume(ID4 category, int value);  // below 0: so much was undone

    static void CheckValidity();                   // a new day brings new missions
    static bool HasClaimableDailMission();
    static void CreateNewDailyMission();           // what was earned with the old ones is paid
    static void TryPurchaseMissionReset();         // the same, for gems

    void OnWexaDataLoaded(WexaData*) override { CheckValidity(); }
    void OnGoldChanged(int amount, int diff) override;
    void OnGemChanged(int amount, int diff) override;
    void OnAllEquipmentPurchased() override;
    void OnLevelCompleted(CompletedLevelHistory* play) override;
    void OnJobFinished(const FinishedJob& job) override;
};

}  // namespace Mirk
