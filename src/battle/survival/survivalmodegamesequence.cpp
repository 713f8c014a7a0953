/*
 * Runs a survival play from its preparation to its result. The constructor sets up the first wave
 * and the slots; AdvanceStep then leads through the arrow offer and the trap selector to a delayed
 * startGame, which creates the two challenges. From there each win reported to CanEndLevel becomes
 * a new wave, while a defeat fills in the history and shows the result. Waves holds the numbers of
 * the current wave, and spawning, challenges and display all read them from there.
 */
#include "battle/survival/survivalmodegamesequence.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/level/playbalancer.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/survival/survivalwatcher.h"
#include "battle/traps/trapcontroller.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/wexasettings.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/rewards/rewardcontroller.h"
#include "economy/services/wexaads.h"
#include "economy/shop/equipment.h"
#include "engine/core/random.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// ---- the waves

SurvivalModeGameSequence::Waves::Waves(int league) : distribution_(SurvivalDatabase::GetDistribution(league)), unlocked_(std::min(league + 1, 3)) {
    pattern_.PathDistribution.assign(5, 1);
    pattern_.SimultaniousEnemiesOnScreen = 1;
    pattern_.MinDelay = 3;
    pattern_.MaxDelay = 4;
    draw();
}
void SurvivalModeGameSequence::Waves::draw() {
    pattern_.EnemiesDistribution.assign(EnemyDatabase::Instance().Enemies.size(), 0);
    // The pattern holds a count for each enemy index, and the counts add up to enemyPerWave_. Only
    // the first unlocked_ entries of the league's list are drawn from: one kind in league 0, two
    // in league 1, three above that, before waves unlock more.
    for (int i = 0; i < enemyPerWave_; ++i) ++pattern_.EnemiesDistribution.at(size_t(distribution_[size_t(random.range(0, unlocked_))]));
}
void SurvivalModeGameSequence::Waves::Advance() {
    const int over = ++waveCounter_;
    // Adds the growth set after the previous wave, since more_ changes only below. The sizes run
    // 4, 5, 6, 7, 8, 9, then 11, because more_ becomes 2 when the fifth wave is over.
    enemyPerWave_ += more_;
    if (over % 2 == 0) {
        unlocked_ = std::min(unlocked_ + 1, int(distribution_.size()));
        // Every second wave shortens both delays by a fifth: 3 to 4 becomes 2.4 to 3.2 after two
        // waves, and 1.92 to 2.56 after four.
        pattern_.MinDelay *= 0.8f;
        pattern_.MaxDelay *= 0.8f;
    }
    more_ = over / 5 + 1;
    // One more at once after waves 1, 4, 7 and so on, so the second wave already has two.
    if (over % 3 == 1) ++pattern_.SimultaniousEnemiesOnScreen;
    draw();
}

// ---- the way to the first enemy

SurvivalModeGameSequence::SurvivalModeGameSequence(GameControl& game)
    : CurrentCompletedLevelHistory(Profile::StartNewSurvivalLevel()), game_(&game), waves_(Profile::LeagueIndex) {
    game.Shooter->AbilitySystem().SetCanBePurchased(false);
    game.PlayBalancer->Enabled = false;       // before the schedule is drawn
    RewardController::Instance().Disable();
    game.SpawnController->Generate(waves_.Pattern());
    counter_.emplace(CurrentCompletedLevelHistory);
    game.Shooter->WeaponSystem().SetupSlots(Equipment::Instance().Slots());
    game.Shooter->WeaponSystem().SetCanBePurchased(false);
}

void SurvivalModeGameSequence::AdvanceStep() {
    if (!game_->IsPlaying() || next_ == Started) return;
    // next_ moves on before the step runs, because offerArrows calls AdvanceStep itself when it
    // has nothing to offer. With the old value still in place it would call itself without end.
    switch (std::exchange(next_, Step(next_ + 1))) {
    case CheckReward: return offerArrows();
    case ShowTrapSelector: return game_->TrapController->ShowTrapSelector(*this, MID_MOVE_NEXT, waves_.Pattern());
    case DelayedStartGame: DelayedStartGameToken = CallbackManager::DelayedCallback(this, MID_START_GAME, 0.5f, GameTime); return;
    case Started: return;
    }
}
void SurvivalModeGameSequence::OnCallback(int methodID, float) { methodID == MID_START_GAME ? startGame() : AdvanceStep(); }

void SurvivalModeGameSequence::offerArrows() {
    auto& items = WexaSettings::Instance().RewardItems;
    auto model = std::ranges::find(items, std::string_view("smith_random_arrow"), &RewardItem::ID);
    auto chest = std::make_unique<ChestReward>(ChestReward{ChestTypeEnum::Rewarded, ChestTypeEnum::Rewarded, {}});
    if (WexaAds::IsRewardVideoReadyToShow() && model != items.end())
        for (auto& slot : game_->Shooter->WeaponSystem().Slots()) {
            const int kind = int(slot->InternalType());
            // Slots of the same kind give one item between them, sized by the first such slot.
            if (!slot->CanBePurchased() || std::ranges::any_of(chest->Items, [=](auto& item) { return item->AdditionalField == kind; })) continue;
            auto& item = *chest->Items.emplace_back(DeepCopy(*model));
            item.AdditionalField = kind;
            // Three quarters of what the slot holds now, rounded up: 10 arrows bring 8.
            item.Reward = std::ceil(0.75f * float(slot->CurrentQuantity()));
        }
    if (!chest->HasReward()) return AdvanceStep();
    chest->Title = LanguageManagerGenerated::reward_header;
    chest->Description = LanguageManagerGenerated::reward_before_survival;
    // Serves as both callbacks of the reward, so that either one leads on to the trap selector.
    auto goOn = [this] { AdvanceStep(); };
    RewardController::Instance().SetReward(std::move(chest), goOn, goOn);
    RewardController::RewardPopup();
}

void SurvivalModeGameSequence::startGame() {
    if (!game_->IsPlaying()) return;           // its pause button would come over the result
    // Both challenges must exist before the level starts, as OnWaveFinished uses them without a
    // check. Their first targets are drawn only after StartLevel.
    hits_.emplace(waves_.Pattern().SimultaniousEnemiesOnScreen);
    pattern_.emplace();
    game_->StartLevel();
    CurrentCompletedLevelHistory->StartTime = float(time.now);
    BattleHud::Current().OnWaveChanged(waves_.WaveCounter());
    hits_->GenerateNew();
    pattern_->GenerateNew();
}

// ---- wave after wave

void SurvivalModeGameSequence::OnWaveFinished() {
    // The order matters: Advance comes first because everything below reads the new numbers. The
    // wave is started and EnemiesAtOnce set before hits_ hears of it, since a waiting hit
    // challenge looks at the coming enemies right away.
    waves_.Advance();
    game_->SpawnController->StartNewWave(waves_.Pattern());
    BattleHud::Current().OnWaveChanged(waves_.WaveCounter());
    hits_->EnemiesAtOnce = waves_.Pattern().SimultaniousEnemiesOnScreen;
    hits_->OnNewWave();
    pattern_->OnNewWave();
}

void SurvivalModeGameSequence::AddReward(const LevelReward& reward) {
    CurrentCompletedLevelHistory->AddUnclaimedReward(reward.Award(LevelRewardType::Normal, LevelRewardSourceType::Enemy));
}
LevelEndType SurvivalModeGameSequence::CanEndLevel(LevelEndType type, std::string_view killerName) {
    // A win here means that a wave is over. None as the answer keeps the level going.
    if (type == LevelEndType::Win) {
        OnWaveFinished();
        return LevelEndType::None;
    }
    if (type != LevelEndType::Defeat) return type;  // left: nothing is recorded but the best score
    auto& play = *CurrentCompletedLevelHistory;
    play.Current = SurvivalWatcher::Score;
    play.OldBest = Profile::SurvivalLeagueScores().at(size_t(Profile::LeagueIndex));
    play.Duration = int(time.now - play.StartTime);
    play.MaxWaveCount = waves_.WaveCounter();
    play.KillerName = std::string(killerName);
    // Destroying the challenges cancels their callbacks, so no clock or new challenge reaches the
    // display once the result is shown.
    hits_.reset();
    pattern_.reset();
    Profile::EndlessModeCompleted(play);
    BattleHud::Current().ShowSurvivalResult(CurrentCompletedLevelHistory);
    return type;
}

// May follow a defeat that has already cleared the challenges, as resetting an empty optional does
// nothing. Cancelling the token keeps startGame from being called after the release.
void SurvivalModeGameSequence::Release() {
    DelayedStartGameToken.Cancel();
    counter_.reset();
    hits_.reset();
    pattern_.reset();
}

}  // namespace Mirk
