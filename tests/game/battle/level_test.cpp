// How a level begins, is judged and ends, and what the profile keeps of it.
#include "app/events/eventqueue.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/level/basegamesequence.h"
#include "battle/level/gamerules.h"
#include "battle/level/playbalancer.h"
#include "battle/tower/tower.h"
#include "economy/services/wexaanalytics.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"
#include "game/battle/battletest.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {
namespace {

using enum LevelEndType;

// ---- the rules

template <class Rules>
LevelEndType judge(int finished, int enemies, int onTower = 0, int towerHP = 100, ShooterState archer = ShooterState::Full) {
    // Each input arrives through its own callback before the verdict is read once. The defaults
    // describe an unharmed tower and a full archer, so a case names only what differs from that.
    Rules rules;
    rules.OnEnemyCountChanged(finished, enemies);
    rules.OnTowerEnemyCountChanged(onTower);
    rules.OnHPChanged(towerHP, 100);
    rules.OnStateChanged(archer);
    return rules.CheckEndType();
}

struct Rules : BattleTest {};

TEST_F(Rules, OfTheStory) {
    // Nothing finished out of nothing is no win, so a level whose enemies aren't counted yet stays
    // open.
    EXPECT_EQ(judge<MainStoryRules>(0, 0), None);
    EXPECT_EQ(judge<MainStoryRules>(4, 5), None);
    // All five are finished in both cases, so the climbers alone decide: two are borne, the third
    // turns the win into a defeat.
    EXPECT_EQ(judge<MainStoryRules>(5, 5, 2), Win);
    EXPECT_EQ(judge<MainStoryRules>(5, 5, 3), Defeat);
    EXPECT_EQ(judge<MainStoryRules>(0, 5, 0, 0), Defeat);
    EXPECT_EQ(judge<MainStoryRules>(5, 5, 0, 100, ShooterState::Died), Defeat);
    // Each climber costs one star, from three stars with nobody up there down to none with three.
    for (int climbed : {0, 1, 2, 3}) {
        MainStoryRules rules;
        rules.OnTowerEnemyCountChanged(climbed);
        EXPECT_EQ(rules.StarCount(), 3 - climbed);
    }
}
TEST_F(Rules, OfTheGraveyard) {
    EXPECT_EQ(judge<GraveyardRules>(0, 0), None);
    EXPECT_EQ(judge<GraveyardRules>(5, 5), Win);
    // Four on the tower would lose the story but decide nothing here, where the end waits for the
    // fifth enemy.
    EXPECT_EQ(judge<GraveyardRules>(4, 5, 4), None);
    EXPECT_EQ(judge<GraveyardRules>(5, 5, 1), None);  // one still stands at the door
    EXPECT_EQ(judge<GraveyardRules>(0, 5, 0, 0), Defeat);
    // The limits belong to the better result: 20 of 30 still earns three stars and 19 two, 10
    // earns two and 9 one.
    for (auto [hp, stars] : {std::pair{30, 3}, {20, 3}, {19, 2}, {10, 2}, {9, 1}, {0, 1}}) EXPECT_EQ(GraveyardRules::CalculateStarCount(hp, 30), stars) << hp;
    // A plain share of the health would give full marks for 2 of 2, but one star is expected, so
    // small totals need their own look when the formula changes.
    EXPECT_EQ(GraveyardRules::CalculateStarCount(2, 2), 1);
    EXPECT_EQ(GraveyardRules::CalculateStarCount(0, 0), 3);
}

// ---- the way through a level

struct LevelTest : BattleTest {
    // Every event appends its word, so one string shows the order as well as any repetition.
    struct Ear : Object, ILevelStateListener {
        std::string heard;
        Ear() { EventQueue::LevelStateListeners.Add(this); }
        void OnLevelInit() override { heard += "init "; }
        void OnLevelStarted() override { heard += "started "; }
        void OnLevelEnded(LevelEndType) override { heard += "ended "; }
    } ear;
    // The cast to a reference throws if the sequence is of another kind, so a wrong setup fails
    // here and not at some later value.
    static CompletedLevelHistory& history() { return *dynamic_cast<BaseGameSequence&>(*game().SequenceControl).CurrentCompletedLevelHistory; }
};

TEST_F(LevelTest, NobodyComesAfterThePlayerHasLeft) {
    // Early enough that the level is initialised but not started. The 120 after leaving go well
    // past 140, by which the start is heard elsewhere, so a start still pending would show up.
    play(60);
    game().EndCurrentGame(Menu);
    play(120);
    EXPECT_EQ(ear.heard, "init ended ");
}
TEST_F(LevelTest, EachLostTowerIsCountedOnce) {
    auto lost = [] { return Profile::AchievementTypeCount()[AchievementCategoryType::Killed_By]; };
    for (auto [scene, kind] : {std::pair{"Level1", EnemyDatabase::GOBLIN_SCOUT},  // three of them climb it; the others blow it up
                               {"Level1", EnemyDatabase::GOBLIN_BOMBER}, {"Level4", EnemyDatabase::SKELETON_BOMBER}}) {
        // The count is taken anew for each scene because the losses of earlier rounds stay in it;
        // only the difference matters.
        const int before = lost();
        engine::scenes().loadOnly(scene);
        play(140);
        // Three attackers close to the tower arrive almost together, so several of them can bring
        // about the same defeat, which must still add just one.
        for (int lane : {1, 2, 3}) game().SpawnController->SpawnEnemy(kind, lane, 0.97f);
        ASSERT_TRUE(playUntil([] { return !game().IsPlaying(); }));
        EXPECT_EQ(lost(), before + 1) << kind;
    }
}
TEST_F(LevelTest, AResultIsBookedOnce) {
    play(140);
    EXPECT_EQ(ear.heard, "init started ");
    // The reward has to be there before the end, which puts it among the unclaimed ones in the
    // history.
    game().SequenceControl->AddReward({.Gold = 7, .XP = 3});
    EXPECT_FALSE(Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man));
    game().EndCurrentGame(Win);
    // The second end contradicts the first and must change nothing: no further "ended ", and the
    // win keeps its stars.
    game().EndCurrentGame(Defeat, "GoblinScout");
    EXPECT_EQ(ear.heard, "init started ended ");
    EXPECT_EQ(history().StarCount, 3);
    EXPECT_EQ(history().UnclaimRewards->front()->Gold, 7);
    EXPECT_TRUE(Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man));
    EXPECT_FALSE(game().IsPlaying());
}
TEST_F(LevelTest, WhoCountsPlaysHearsWhoHasWon) {
    std::string counted;
    // The word is meant from the enemy's side: a Defeat of the player is a victory of the killer.
    // value() throws when no killer is named, so the name must have been passed on.
    auto counts = WexaAnalytics::TrackLevelFinish.add([&](LevelEndType type, auto& play) { counted += play.KillerName.value() + (type == Defeat ? " won" : " left"); });
    play(140);
    game().Defeat(*game().SpawnController->SpawnEnemy(EnemyDatabase::GOBLIN_WARRIOR, 2, 0.5f));
    EXPECT_EQ(counted, "GoblinWarrior won");
}
TEST_F(LevelTest, ATowerCanShowItsHealth) {
    play(140);
    Tower& tower = game().Shooter->Tower();
    Ref<HPBarGUI> bar = tower.HPGUI();
    ASSERT_TRUE(bar);
    // 40 of 100 are taken, so the bar's right edge should come to rest at 0.6 of its width.
    tower.OnDamage(40, TowerDestroyTypeEnum::JustDamage);
    play(60);
    // The bar asked for earlier must still be the tower's own, not one replaced on damage.
    EXPECT_EQ(tower.HPGUI(), bar.get());
    EXPECT_NEAR(bar->BarImage->rectTransform().anchorMax().x, 0.6f, 0.01f);
    game().EndCurrentGame(Menu);
    play(60);
    // Either outcome will do, a bar that is gone or one that is merely hidden.
    EXPECT_FALSE(bar && bar->object().activeInScene());
}

TEST_F(LevelTest, WhoFallsFromTheTowerCostsNoStar) {
    play(140);
    BaseEnemy& climber = *game().SpawnController->SpawnEnemy(0, 2, 0.99f);
    // The star must really be lost first, or getting it back would prove nothing. Stars follow who
    // is on the tower now, not who has ever climbed it.
    ASSERT_TRUE(playUntil([] { return game().StarCount() == 2; }));
    climber.Die(LetsArrowsPass);
    EXPECT_EQ(game().StarCount(), 3);
}

TEST_F(LevelTest, EndsAlsoWhenTheLastEnemyHasRunHome) {
    // The condition does the work itself: at each check it sends away whoever is there, until the
    // level counts as finished without a shot. It walks a snapshot, so the loop doesn't depend on
    // the live list staying as it is.
    EXPECT_TRUE(playUntil([] {
        for (BaseEnemy& enemy : Snapshot(game().SpawnController->CurrentEnemies())) enemy.OnFinished(BaseEnemy::FinishStateEnum::Disappeared);
        return Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man);
    }, 6000));
}

// Whoever wins plays against more, and whoever doesn't against less.
TEST_F(LevelTest, TheGameAdaptsToThePlayer) {
    play(1);
    // A win takes 6 off and any other end here adds 6, kept within 0 and 100: 4 becomes 0 instead
    // of -2, and 98 becomes 100 instead of 104.
    for (auto [before, end, after] : {std::tuple{4, Win, 0}, {50, Win, 44}, {98, Defeat, 100}, {50, Menu, 56}}) {
        Profile::SetBalanceModifier(before);
        EventQueue::NotifyOnLevelEnded(end);
        EXPECT_EQ(Profile::BalanceModifier(), after);
    }
    // No end is notified after this, so the printed values must follow the profile by themselves.
    Profile::SetBalanceModifier(100);
    EXPECT_EQ(game().PlayBalancer->PrintValues(),
              "Speed Modifier: 0.8\nAdditional Delay: 1\nThrowing Delay: 2\nParticle Tick%: 0.7\nCD%: 1\nSimultaniousEnemyModifier: 1\n");
}

}  // namespace
}  // namespace Mirk
