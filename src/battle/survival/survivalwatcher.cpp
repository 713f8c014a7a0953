#include "battle/survival/survivalwatcher.h"
#include "battle/states.h"
#include "content/tables/survivaldatabase.h"
#include "economy/services/gamecenterservice.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void SurvivalWatcher::OnLevelStarted() {
    isSurvivalMatch_ = WexaDataController::IsSurvivalMode;
    if (!isSurvivalMatch_) return;
    leagueIndex_ = WexaDataController::LeagueIndex;
    Score = 0;
}
void SurvivalWatcher::OnLevelEnded(LevelEndType type) {
    if (!isSurvivalMatch_) return;
    if (GameCenterService::IsAuthenticated())
        GameCenterService::ReportScore(Score, SurvivalDatabase::Instance().Entries.at(size_t(leagueIndex_)).LeaderboardID.value_or(""));
    int32_t& best = WexaDataController::SurvivalLeagueScores().at(size_t(leagueIndex_));
    if (Score <= best && type != LevelEndType::Defeat) return;  // he has left, and keeps nothing of it
    best = std::max(best, Score);
    WexaDataController::Data().Played();
    WexaDataController::Save();  // while the result is shown, the game may be killed
}

}  // namespace Mirk
