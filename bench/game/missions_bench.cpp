// What it costs to count for missions and achievements: each hit does it. A new player, and one who has all behind him.
#include "economy/rewards/dailymissionmanager.h"
#include "economy/rewards/achievements.h"
#include "persistence/profile/wexadatacontroller.h"
#include "started.h"

namespace Mirk {
namespace {

void Consume(benchmark::State& state) {
    start();
    WexaDataController::CompletedAchievements().Clear();
    WexaDataController::AchievementTypeCount().Clear();
    if (state.range(0))
        for (auto& achievement : Achievements::Instance().AchievementList) DailyMissionManager::Consume(int32_t(achievement.ID4), achievement.Value);
    for (auto _ : state) DailyMissionManager::Consume(AchievementCategoryType::Hit_Enemy_Head, state.range(0) ? 1 : 0);
}
BENCHMARK(Consume)->ArgName("veteran")->Arg(0)->Arg(1);

}  // namespace
}  // namespace Mirk
