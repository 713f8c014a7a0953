/*
 * Turns events of the game into counts by category, which move the daily missions and the
 * achievements. The handlers pick a category and an amount, and Consume books them there and in
 * the categories above. CheckValidity replaces the day's missions when they are due, and
 * TryPurchaseMissionReset does so earlier for gems; both end in CreateNewDailyMission, which also
 * claims the missions of the old set.
 */
#include "economy/rewards/dailymissionmanager.h"
#include <cmath>
#include "content/tables/arrowdatabase.h"
#include "content/tables/wexasettings.h"
#include "economy/payments/store.h"
#include "economy/rewards/achievements.h"
#include "economy/rewards/missions.h"
#include "engine/core/clock.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

using namespace AchievementCategoryType;

void DailyMissionManager::Init() {
    Instance().Join();
    CheckValidity();
}

// ---- what is counted

void DailyMissionManager::Consume(ID4 category, int value) {
    // Missions count occasions, the profile counts amounts: spending 30 gold adds 30 to the count,
    // but 1 to a mission for it.
    const int occasion = value < 0 ? -1 : 1;
    // Climbs through super() until none, so one event also counts for the wider categories.
    for (; category != ID4::none; category = category.super()) {
        int32_t& count = Profile::AchievementTypeCount()[int32_t(category)];
        // A negative value can't take the count below 0.
        count = std::max(count + value, 0);
        // A complete mission is left alone, so a later negative value can't undo it.
        for (auto& mission : *Profile::DailyMission()->Missions)
            if (ID4(mission->Type) == category && !mission->IsComplete()) mission->CurrentValue = std::max(mission->CurrentValue + occasion, 0);
        Achievements::Check(int32_t(category));  // pays: no reference into the counts lives over it
    }
}

void DailyMissionManager::OnGoldChanged(int, int diff) {
    // Gains are ignored; a change of -20 is booked as 20 spent.
    if (diff < 0) Consume(Spend_Gold, -diff);
}
void DailyMissionManager::OnGemChanged(int, int diff) {
    if (diff < 0) Consume(Spend_Gem, -diff);
}
void DailyMissionManager::OnAllEquipmentPurchased() { Consume(Buy_All_Weapon, 1); }
void DailyMissionManager::OnJobFinished(const FinishedJob& job) {
    Consume(ArrowDatabase::Instance().Get(job.InternalType).ManufactureType, job.Quantity);
}
// Maps that are finished count again with each won level.
void DailyMissionManager::OnLevelCompleted(CompletedLevelHistory* play) {
    if (play->StarCount > 0) Consume(Complete_Level, 1);
    auto& maps = Profile::Data().MapSettings;
    bool everything = true;
    for (int map = 0; map < mapCount; ++map) {
        // Relies on the categories of the maps following one another in map order: map 2 books
        // Finish_Level_Man + 2.
        if (maps[size_t(map)]->IsNormalStoryFinished()) Consume(Finish_Level_Man + map, 1);
        everything &= maps[size_t(map)]->IsEverythingFinished(HasHardDays(LevelSettingTypeEnum(map)));
    }
    if (everything) Consume(Finish_Level_Everything, 1);
}

// ---- the missions of the day

void DailyMissionManager::CheckValidity() {
    DailyMission& set = *Profile::DailyMission();
    set.Day = std::min(set.Day, utcNow());  // the clock was ahead: it is today's
    if (set.NeedNew()) CreateNewDailyMission();
}
bool DailyMissionManager::HasClaimableDailMission() {
    // Comes first, because a renewal replaces the missions that are asked about here.
    CheckValidity();
    return Any(*Profile::DailyMission()->Missions, [](auto& mission) { return mission->IsClaimable(); });
}

void DailyMissionManager::CreateNewDailyMission() {
    auto set = std::make_shared<DailyMission>();
    set->Day = utcNow();
    auto& missions = set->Missions.emplace();
    auto add = [&](Category category, int target) {
        auto& mission = *missions.emplace_back(std::make_shared<Mission>());
        mission.Type = category;
        mission.CompletitionValue = target;
        // A rate of 0.25 for a target of 3 gives 0.75 and so 1. Halves go to the even number in
        // the default rounding mode: 12.5 becomes 12.
        mission.Reward = int(std::nearbyint(Missions::Instance().Get(category).RewardPer1 * float(target)));
    };
    add(Shoot, 50);
    add(Kill_Goblin, 50);
    add(Complete_Level, 3);
    // The new set is in the profile before the old missions are claimed, so whatever a claim sets
    // off finds the new one. The local pointer keeps hold of the old set through the loop.
    auto old = std::exchange(Profile::DailyMission(), set);
    // It needs a name to live until the end of the function; an unnamed object would be gone
    // before the loop.
    const Profile::PaidEverywhere pay;
    for (auto& mission : *old->Missions) mission->Claim();
    EventQueue::NotifyOnDailyMissionChanged(set.get());
}
void DailyMissionManager::TryPurchaseMissionReset() {
    // Asked before the store, so no gems are taken for a set that is due anyway.
    if (Profile::DailyMission()->NeedNew()) return CheckValidity();  // they come for nothing
    Store::TryPurchase(Price{WexaSettings::Instance().DailyRewardResetGem, CurrencyType::Gem}, CreateNewDailyMission);
}

}  // namespace Mirk
