/*
 * Runs one story level from its setup to its result. The constructor picks the level, opens the
 * record of this play, has the enemies generated and sets up the weapon slots. OnLevelStarted
 * shows the day and starts a delay; after it, callbacks move a short chain of steps onward until
 * the battle itself begins. At the end CanEndLevel books the result in that same record and shows
 * the screen that fits.
 */
#include "battle/level/basegamesequence.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/states.h"
#include "battle/traps/trapcontroller.h"
#include "battle/tutorial/ibattlelessons.h"
#include "content/tables/trapdatabase.h"
#include "economy/rewards/rewardcontroller.h"
#include "economy/services/wexaanalytics.h"
#include "economy/shop/equipment.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

BaseGameSequence::BaseGameSequence(GameControl& game)
    : CurrentLevel(*WexaLevelSettings::GetLevel(WexaDataController::SelectedLevel(), int(game.Setting), WexaDataController::SelectedDifficulty())),
      CurrentCompletedLevelHistory(WexaDataController::StartNewLevel()),
      game_(&game) {
    game.SpawnController->Generate(CurrentLevel.Pattern);
    counter_.emplace(CurrentCompletedLevelHistory);
    game.Shooter->WeaponSystem().SetupSlots(Equipment::Instance().Slots());
    RewardController::Instance().Enable();
}

// ---- the way to the first enemy

void BaseGameSequence::OnLevelStarted() {
    BattleHud::Current().ShowDay(WexaDataController::SelectedLevel());
    StartToken = CallbackManager::DelayedCallback(this, 0, 2.2f, GameTime);
}
void BaseGameSequence::OnCallback(int, float) { advanceStep(); }

// Each step calls back when it is done. After the last one, and when the player has left meanwhile, nothing follows.
void BaseGameSequence::advanceStep() {
    if (!game_->IsPlaying() || next_ == Started) return;
    // The next step is stored before the current one runs, so a call back from within already
    // finds it. Stored afterwards, the same step would run again.
    switch (std::exchange(next_, Step(next_ + 1))) {
    case CheckTutorial: return BattleLessons::Current().CheckTutorial(*this, 0, CurrentLevel);
    case ShowTrapSelector:
        // While the first trap of the table is locked there is nothing to select: the chain goes
        // straight on to StartGame without waiting for a callback.
        if (!TrapDatabase::Instance().Traps.front().IsUnlocked()) return advanceStep();
        return game_->TrapController->ShowTrapSelector(*this, 0, CurrentLevel.Pattern);
    case StartGame: return game_->StartLevel();
    case Started: return;
    }
}

// ---- the result

void BaseGameSequence::AddReward(const LevelReward& reward) {
    CurrentCompletedLevelHistory->AddUnclaimedReward(reward.Award(LevelRewardType::Normal, LevelRewardSourceType::Enemy));
}
// An end is never refused here: the type comes back unchanged. Types other than win and defeat are
// tracked, but neither booked as completed nor given a result screen.
LevelEndType BaseGameSequence::CanEndLevel(LevelEndType type, std::string_view killerName) {
    auto& play = CurrentCompletedLevelHistory;
    play->KillerName = std::string(killerName);
    RewardController::Instance().TakeWhatWaits();
    if (type == LevelEndType::Win) {
        WexaDataController::LevelCompleted(CurrentLevel, game_->StarCount(), *play);
        BattleHud::Current().ShowVictory(play, CurrentLevel);
    } else if (type == LevelEndType::Defeat) {
        // StarCount isn't asked after a defeat, since it doesn't look at the archer: if he dies
        // while the story's tower is empty, it would still give 3.
        WexaDataController::LevelCompleted(CurrentLevel, 0, *play);
        BattleHud::Current().ShowGameOver(play, CurrentLevel);
    }
    WexaAnalytics::TrackLevelFinish(type, *play);
    return type;
}

void BaseGameSequence::Release() {
    StartToken.Cancel();
    counter_.reset();
}

}  // namespace Mirk
