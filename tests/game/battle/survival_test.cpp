// Wave after wave, the two challenges beside them, and what stays of a run.
#include "battle/survival/survivalmodegamesequence.h"
#include "battle/survival/survivalwatcher.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tower/tower.h"
#include "enemies/loosepart.h"
#include "enemies/snapshot.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

// Plays the survival mode with enemies that fall as soon as they come, and checks its waves,
// challenges and final score. The wave sizes and the choice of a target are tested as plain
// calculations. The challenges are real objects, but the tests report kills and hits to them
// directly and read the reward from the arrows in the selected weapon slot. Mode and league are
// static values, so they are put back when a test ends.
struct SurvivalMode {  // is chosen before the level begins
    SurvivalMode() { WexaDataController::IsSurvivalMode = true, WexaDataController::LeagueIndex = 1; }
    ~SurvivalMode() { WexaDataController::IsSurvivalMode = false, WexaDataController::LeagueIndex = 0; }
};

// The order of the bases matters: SurvivalMode is built before BattleTest and destroyed after it,
// so the mode holds for the battle's whole life.
class Survival : SurvivalMode, public BattleTest {
protected:
    Survival() { SurvivalWatcher::Init(); }
    static SurvivalModeGameSequence& run() { return *dynamic_cast<SurvivalModeGameSequence*>(game().SequenceControl.get()); }
    static void killAll() {
        // Dying takes an enemy off the list of current ones, so the loop runs over a snapshot of
        // it.
        for (BaseEnemy& enemy : Snapshot(game().SpawnController->CurrentEnemies())) enemy.Die(Corpse::LetsArrowsPass);
    }
    // Whoever comes falls at once, until so many waves are over.
    static bool survive(int waves) {
        // A wave counts as over when EnemyCount changes. In league 1 the changes from 4 to 5, 5 to
        // 6 and 6 to 7 make three waves. Two neighbouring waves of equal size would pass
        // unnoticed.
        int begun = 0, before = game().SpawnController->EnemyCount();
        return playUntil([&] {
            killAll();
            int now = game().SpawnController->EnemyCount();
            begun += now != before;
            before = now;
            return begun >= waves;
        }, waves * 3000);
    }
};

TEST_F(Survival, WavesGrowAndHurry) {
    SurvivalModeGameSequence::Waves waves(1);
    std::vector<int> sizes, atOnce;
    for (int i = 0; i < 12; ++i) {
        // Read before Advance, so the first entry belongs to the first wave.
        sizes.push_back(waves.EnemyPerWave());
        atOnce.push_back(waves.Pattern().SimultaniousEnemiesOnScreen);
        EXPECT_EQ(std::ssize(waves.Pattern().Generate()), sizes.back());
        waves.Advance();
    }
    // The waves grow by one up to 9, then by two up to 19, then by three.
    EXPECT_EQ(sizes, (std::vector{4, 5, 6, 7, 8, 9, 11, 13, 15, 17, 19, 22}));
    EXPECT_EQ(atOnce, (std::vector{1, 2, 2, 2, 3, 3, 3, 4, 4, 4, 5, 5}));
    EXPECT_EQ(waves.UnlockedEnemyIndex(), 5);  // all of the league's
    // After twelve advances the pause has shrunk by a fifth six times: 3 * 0.262 is about 0.786.
    EXPECT_NEAR(waves.Pattern().MinDelay, 3 * std::pow(0.8, 6), 0.001);
    EXPECT_EQ(SurvivalModeGameSequence::Waves(0).UnlockedEnemyIndex(), 1);
    EXPECT_EQ(SurvivalModeGameSequence::Waves(5).UnlockedEnemyIndex(), 3);
}

TEST_F(Survival, AsksForTheKindThatComesMostOften) {
    enum { goblin = 1, orc = 8, skeleton = 12 };
    auto target = SurvivalHitController::Choose({goblin, goblin, orc, goblin, skeleton}, {}, 2);
    // Three goblins among five coming enemies make goblin the target, with a count of 3.
    EXPECT_EQ(std::tuple(target.EnemyID, target.MaxCount, target.Time, target.Reward()), std::tuple(goblin, 3, 26.f, 8));
    target = SurvivalHitController::Choose({goblin}, {orc, orc}, 5);  // who is there already counts as due now
    // Two orcs on the field outnumber the one goblin to come.
    EXPECT_EQ(std::tuple(target.EnemyID, target.MaxCount, target.Time), std::tuple(orc, 2, 7.f));
    EXPECT_EQ(SurvivalHitController::GetRandomEnemyId({}), -1);
    EXPECT_EQ(SurvivalHitController::GetEnemyCountForThisWave({goblin, orc, goblin}, goblin), 2);
}

TEST_F(Survival, CountsWhoFallsWhileItIsAnnounced) {
    playUntil([] { return game().SpawnController->EnemyCount() > 0; });
    std::vector<int> living;
    for (auto& enemy : game().SpawnController->CurrentEnemies()) living.push_back(enemy->EnemyId());
    // Worked out from the coming and the living before the challenge chooses, so the test knows
    // which kind to report and how often.
    const auto target = SurvivalHitController::Choose(game().SpawnController->ComingEnemies(SurvivalHitController::LOOK_AHEAD_DISTANCE), living, 1);
    SurvivalHitController challenge(1);
    challenge.GenerateNew();
    BaseEnemy& one = *game().SpawnController->SpawnEnemy(target.EnemyID, 2, 0.5f);
    auto arrows = [] { return game().Shooter->WeaponSystem().SelectedSlot()->CurrentQuantity(); };
    const int before = arrows();
    // No frame is played after GenerateNew, so the announcement is still running. The same enemy
    // can be reported again and again.
    for (int i = 0; i < target.MaxCount; ++i) challenge.OnEnemyKilled(&one, {});
    EXPECT_EQ(arrows(), before + target.Reward());
}

TEST_F(Survival, PaysForPartsThatAreHitInOrder) {
    playUntil([] { return game().SpawnController->EnemyCount() > 0; });
    SurvivalPatternController challenge;
    auto arrows = [] { return game().Shooter->WeaponSystem().SelectedSlot()->CurrentQuantity(); };
    // Indexed by the numbers that Pattern() holds.
    constexpr HitTypeEnum zones[] = {HitTypeEnum::HeadShield, HitTypeEnum::Shield, HitTypeEnum::LegRight};
    const int before = arrows();
    challenge.GenerateNew();
    challenge.OnHit(zones[challenge.Pattern()[0]], false);  // it is only announced yet
    // Lets the announcement pass; from here on hits count.
    play(60);
    for (int part : challenge.Pattern()) challenge.OnHit(zones[part], false);
    EXPECT_GE(arrows(), before + 20);
    challenge.GenerateNew();
    play(60);
    const int paid = arrows();
    // This hit spoils the round, and the five on the head that follow must not change the stock.
    challenge.OnHit(HitTypeEnum::ArmLeft, false);
    for (int i = 0; i < 5; ++i) challenge.OnHit(HitTypeEnum::Head, true);  // too late
    EXPECT_EQ(arrows(), paid);
    EXPECT_EQ(SurvivalPatternController::ConvertHitTypeToPatternType(HitTypeEnum::Shield), SurvivalPatternController::None);
}

TEST_F(Survival, ClearsAwayWhoFellAndAllHisPieces) {
    playUntil([] { return !game().SpawnController->CurrentEnemies().empty(); });
    Ref<BaseEnemy> first = game().SpawnController->CurrentEnemies().front();
    // Collected while the pieces still hang below the enemy. After the explosion only these
    // references tell whether a piece still exists.
    std::vector<LoosePart*> found;
    first->object().getAllInChildren(found);
    std::vector<Ref<LoosePart>> pieces(found.begin(), found.end());
    // With no pieces the last check would hold for nothing.
    ASSERT_FALSE(pieces.empty());
    first->Explode(Anyway);
    ASSERT_TRUE(survive(3));
    EXPECT_FALSE(first);
    EXPECT_TRUE(std::ranges::none_of(pieces, [](auto& piece) { return bool(piece); }));
}

// Its pause button would come with it, and stop the result for good.
TEST_F(Survival, DoesntBeginOnceItIsOver) {
    play(10);
    game().EndCurrentGame(LevelEndType::Defeat);  // before its first enemy
    // Time enough for a start that was still pending to show itself.
    play(60);
    tapOn(*world().find("GamePauseGUI/Debug/Pause"));
    EXPECT_EQ(time.scale, 1);
}

TEST_F(Survival, GoesOnUntilTheTowerIsTaken) {
    Profile::SurvivalLeagueScores()[1] = 20;  // his best run in this league
    ASSERT_TRUE(survive(3));
    EXPECT_EQ(game().SpawnController->EnemyCount(), 7);
    // The three waves that are over had 4 + 5 + 6 enemies; the fourth, with 7, has begun.
    EXPECT_EQ(SurvivalWatcher::Score, 15);
    EXPECT_TRUE(game().IsPlaying());
    game().EndCurrentGame(LevelEndType::Defeat);
    EXPECT_FALSE(game().IsPlaying());
    auto& play = *run().CurrentCompletedLevelHistory;
    EXPECT_EQ(std::tuple(play.Current, play.OldBest, play.MaxWaveCount), std::tuple(15, 20, 3));
    // 15 is less than 20, so the old best stays.
    EXPECT_EQ(Profile::SurvivalLeagueScores()[1], 20);
}

}  // namespace
}  // namespace Mirk
