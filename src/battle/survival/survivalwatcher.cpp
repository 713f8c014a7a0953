#include "battle/survival/survivalwatcher.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void SurvivalWatcher::OnLevelStarted() {
    isSurvivalMatch_ = WexaDataController::IsSurvivalMode;
    if (!isSurvivalMatch_) return;
    leagueIndex_ = WexaDataController::LeagueIndex;
    Score = 0;
}
void SurvivalWatcher::OnLevelEnded(LevelEndType) {  // however it ended
    if (!isSurvivalMatch_) return;
    int32_t& best = WexaDataController::SurvivalLeagueScores().at(size_t(leagueIndex_));
    if (Score <= best) return;
    best = Score;
    WexaDataController::Data().Played();
}

}  // namespace Mirk
