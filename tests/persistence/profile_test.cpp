/*
 * Drives the player's profile through its controller and checks values, events and files. Most
 * tests change something, then clear the storage as a restart would, so that the next access reads
 * the file again: what survives was saved, what is gone was not. A listener writes down each event
 * as text, which lets a test compare order and amounts in one line. The fixed numbers in the
 * expectations, such as 100 gold, 40 arrows or 3 leagues, come from the rules that the fixture
 * sets. The profile loads at the first access, so tests that don't want to hear of the loading
 * touch it before they listen.
 */
#include <numeric>
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "foundation/files/filehelper.h"
#include "foundation/files/pathhelper.h"
#include "persistence/player.h"
#include "persistence/profile/playcounter.h"

namespace Mirk {
namespace {

using enum LevelSettingTypeEnum;
using enum LevelDifficulty;

// Every value that the profile tells of, in the order of the telling.
struct Told final : Object, IGoldListener, IGemListener, IXPListener, ILevelListener, ILevelCompleteListener, ISoundVolumeListener,
                    IDifficultyListener, IWexaDataStateListener {
    std::string text;
    // Loading is an event too, so a listener made before the first access to the profile hears
    // "loaded" first.
    Told() {
        EventQueue::GoldListeners.Add(this), EventQueue::GemListeners.Add(this), EventQueue::XPListeners.Add(this);
        EventQueue::LevelListeners.Add(this), EventQueue::LevelCompleteListeners.Add(this), EventQueue::SoundVolumeListeners.Add(this);
        EventQueue::DifficultyListeners.Add(this), EventQueue::WexaDataStateListeners.Add(this);
    }
    ~Told() override {
        // The lists still point at this object. It is marked first and then collected from them,
        // before its memory goes.
        markDestroyed();
        EventQueueLists::Collect();
    }
    // Writes the name, each value after a space, and "; " at the end, so add("gold", 111, 11)
    // becomes "gold 111 11; ".
    void add(const char* what, auto... values) {
        text += what;
        ((text += " " + toText(values)), ...);
        text += "; ";
    }
    void OnGoldChanged(int total, int diff) override { add("gold", total, diff); }
    void OnGemChanged(int total, int diff) override { add("gems", total, diff); }
    void OnXPChanged(int total, int diff) override { add("xp", total, diff); }
    void OnLevelChanged(int level) override { add("level", level); }
    void OnLevelCompleted(CompletedLevelHistory* play) override { add("won", play->StarCount); }
    void OnSoundVolumeChanged(float volume) override { add("sound", volume); }
    void OnDifficultyChanged(LevelDifficulty difficulty) override { add("difficulty", int(difficulty)); }
    void OnWexaDataLoaded(WexaData* profile) override { add("loaded", profile->Gold); }
    // Tells the gold twice, from the profile that goes and through the controller, to show that
    // the old one can still be reached at that moment.
    void OnWexaDataInvalidate(WexaData* profile) override { add("gone", profile->Gold, WexaDataController::Gold()); }
    // Empties the text, so each check sees what was told since the last one.
    std::string take() { return std::exchange(text, ""); }
};

// A level of the tables: pays 50 gold for the first time, and 10 for each star.
struct FiftyGold {
    void CalculateRewards(const WexaData& data, int starCount, CompletedLevelHistory& play) const {
        // Rewards must be worked out before the play gets its stars, or the comparison with
        // earlier results would include this one.
        EXPECT_EQ(play.StarCount, 0);
        auto before = data.CompletedLevelForSetting(play.LevelID, LevelSettingTypeEnum(play.SettingID), play.Difficulty)->StarCount();
        auto book = [&](int gold) { play.AddUnclaimedReward(std::make_shared<LevelReward>(LevelReward{gold})); };
        // Three stars at the first win make four rewards, 50 and three times 10. From two stars to
        // three it would be a single 10.
        if (!before) book(50);
        for (int i = before; i < starCount; ++i) book(10);
    }
};

// What each opened profile must have, whatever file it came from. An ASSERT leaves just this
// function, so the caller still goes on after a failure.
void expectShapes(const WexaData& p) {
    ASSERT_EQ(p.MapSettings.size(), 4u);
    for (auto& map : p.MapSettings) ASSERT_EQ(map->Equipments->size(), 5u);
    ASSERT_EQ(p.TrapUpgrades.size(), 6u);
    ASSERT_EQ(p.Arrows.size(), 6u);
    // The place in the list is the kind, which callers rely on when they index with it.
    for (int kind = 0; kind < 6; ++kind) ASSERT_EQ(p.Arrows[size_t(kind)]->InternalType, kind);
    ASSERT_EQ(p.DailyMission->Missions->size(), 3u);
    ASSERT_TRUE(p.ArrowToSlotMap);
    ASSERT_FALSE(p.UserID->empty());
}

TEST_F(Player, BeginsWithWhatTheTablesSay) {
    std::string id;
    // The first round sees a new profile, the second the same one read from its file. The ID must
    // be equal in both.
    for (int start = 0; start < 2; ++start, saveAndRestart()) {
        auto& p = Profile::Data();
        expectShapes(p);
        EXPECT_EQ(std::tie(p.Version, p.OriginalVersion, p.BalanceModifier, p.Gold, p.Premium, p.XP), std::tuple(15, 15, 100, 100, 10, 0));
        EXPECT_EQ(std::tie(p.Music, p.Sound, p.Sensitivity, p.Parallax, p.TargetFocus, p.BloodMode),
                  std::tuple(1, 1, 0.05f, true, true, false));
        // Round brackets make four tens, one for each chest reward in the rules. Braces would make
        // a list of the two numbers.
        EXPECT_EQ(p.ChestPriorty, std::vector(4, 10));
        EXPECT_EQ(p.Arrows[0]->Quantity(), 40);
        EXPECT_TRUE(p.Arrows[0]->Seen && !p.Arrows[1]->Seen && !p.Arrows[1]->Quantity());
        auto& bows = *p.MapSettings[3]->Equipments;
        EXPECT_TRUE(bows[0]->Equipped && bows[0]->Bought && bows[0]->Seen && !bows[1]->Bought);
        EXPECT_EQ(p.UserID->size(), 36u);
        EXPECT_TRUE(id.empty() || id == *p.UserID);
        id = *p.UserID;
    }
}

// Writes a profile as each version would have left it and checks what the conversion on opening
// makes of it.
TEST_F(Player, ProfilesOfAllVersionsOpen) {
    // A profile as it was long ago: levels, bows and tutorials stand in lists of their own.
    auto old = [](int version) {
        auto p = std::make_shared<WexaData>();
        p->Version = version;
        p->Gold = 500 + version, p->XP = 3000, p->SelectedSetting = 2, p->SelectedLevel = 7, p->BalanceModifier = 60;
        // Becomes a bit mask: 1 + 2 + 32 = 35, the value expected for versions 0 and 1.
        p->TutorialSeen = {0, 1, 5};
        p->ChestPriorty = {30};
        // 29 won levels and one that was only started. Opening splits them into 24 for the first
        // map and 5 for the second; the one without stars isn't carried over.
        for (int i = 0; i < 30; ++i) p->OldCompletedLevels.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = i < 29 ? 2 : 0;
        p->BowList.emplace();
        for (int i = 0; i < 7; ++i) p->BowList->push_back(std::make_shared<EquipmentState>());
        // Five bows belong to a map, so the bow at 6 turns up as number 1 of the second map.
        p->BowList->at(6)->Enable();
        // Deliberately out of order: after opening, each kind must stand at its own place, as kind
        // 4 with its 45 shows.
        for (int kind : {0, 4, 5, 2, 1, 3}) {
            auto& stack = p->Arrows.emplace_back(std::make_shared<SpecialArrow>());
            stack->InternalType = kind, stack->m_Quantity = 10 * kind + 5;
        }
        // One entry where the rules have six kinds. The rest has to be filled up on opening.
        p->TrapUpgrades.emplace_back(std::make_shared<TrapUpgradeData>())->Quantity = 3;
        // From version 10 on the profile has maps of its own, and the old lists no longer decide
        // what stands in them.
        for (int map = 0; map < 4 && version >= 10; ++map)
            p->MapSettings.emplace_back(MapSetting::CreateNew())->Normal->push_back(CompletedLevel::BeforeFirstLevel());
        return p;
    };
    Logged logged;
    struct Case {
        int version, balance, chest, traps, tutorials, setting;
    };
    // The steps between the rows are the limits of the conversion: versions 0 and 1 lose balance
    // and chests, the traps are kept from the 9 on, and the selected map from the 14 on.
    constexpr Case cases[] = {{0, 100, 10, 0, 35, 0}, {1, 100, 10, 0, 35, 0}, {5, 60, 30, 0, -1, 0}, {9, 60, 30, 3, -1, 0},  // -1: won without a lesson
                              {14, 60, 30, 3, -1, 2}, {15, 60, 30, 3, -1, 2}, {99, 60, 30, 3, -1, 2}};
    for (auto [version, balance, chest, traps, tutorials, setting] : cases) {
        SCOPED_TRACE(version);
        restart();
        // Uses the serializer that the storage itself would choose, so the file looks like one
        // saved by the game.
        Bytes bytes = StorageManager::GetSerializerForType(*typeSlot<WexaData>).SerializeObject(*typeSlot<WexaData>, old(version).get());
        FileHelper::WriteAllBytes(PathHelper::Documents() + "WexaData", bytes);
        auto& p = Profile::Data();
        expectShapes(p);
        // Older profiles are raised to 15, while one from a later game keeps its 99.
        EXPECT_EQ(p.Version, std::max(version, 15));
        EXPECT_EQ(std::tie(p.Gold, p.XP, p.BalanceModifier, p.ChestPriorty[0], p.TrapUpgrades[0]->Quantity, p.TutorialsSeen,
                           p.SelectedSetting),
                  std::tuple(500 + version, 3000, balance, chest, traps, tutorials, setting));
        EXPECT_EQ(p.Arrows[4]->Quantity(), 45);
        if (version >= 10) {
            EXPECT_EQ(p.MapSettings[1]->Normal->at(0)->StarCount(), 3);
        } else {
            EXPECT_EQ(p.MapSettings[0]->Normal->size(), 24u);
            EXPECT_EQ(p.MapSettings[1]->Normal->size(), 5u);
            EXPECT_EQ(p.MapSettings[1]->Normal->at(4)->StarCount(), 2);
            EXPECT_TRUE(p.MapSettings[1]->Equipments->at(1)->Bought && !p.MapSettings[0]->Equipments->at(0)->Bought);
        }
    }
}

// Cuts and changes the file at each of its bytes. The game must open every time with a complete
// profile, and must never take a damaged one for whole.
TEST_F(Player, StartsWithADamagedFileToo) {
    Logged logged;
    // Fills the profile with plays, rewards and a map of arrows first, so the damage can hit many
    // kinds of data.
    auto play = Profile::StartNewLevel();
    Profile::LevelCompleted(FiftyGold(), 3, *play);
    Profile::StartNewSurvivalLevel();
    Profile::ArrowToSlotMap() = {0, 4};
    Profile::Save();
    // The second save turns the first file into the previous one. The gold tells them apart: 200
    // is the current file, 100 the one before.
    Profile::AddGold(100);
    Profile::Save();
    Bytes now = FileHelper::ReadAllBytes(file("WexaData")), before = FileHelper::ReadAllBytes(file("WexaData.previous"));
    // Starts the game on the given bytes and returns its gold. The previous file is put back or
    // removed each time, so no round depends on the one before.
    auto gold = [&](const Bytes& bytes, bool hasPrevious) {
        restart();
        FileHelper::WriteAllBytes(file("WexaData"), bytes);
        if (hasPrevious) FileHelper::WriteAllBytes(file("WexaData.previous"), before);
        else std::filesystem::remove(file("WexaData.previous"));
        expectShapes(Profile::Data());
        return Profile::Gold();
    };
    // The last six bytes are the seal. Cut off exactly there, the file looks like an unsealed old
    // one and is taken as it is, which gives 200; any other cut falls back to 100.
    const size_t seal = now.size() - 6;
    for (size_t i = 0; i < now.size(); ++i) {
        Bytes cut(now.begin(), now.begin() + ptrdiff_t(i));
        ASSERT_EQ(gold(cut, true), i == seal ? 200 : 100) << "cut at " << i;  // older games' files have none
        // With no previous file nothing is said about the gold, but the profile must still have
        // its shape.
        gold(cut, false);
        // 8 turns a single bit of the byte and 255 turns all of them.
        for (uint8_t bits : {8, 255}) {
            Bytes damaged = now;
            damaged[i] ^= bits;
            const int kept = gold(damaged, true);
            // Ahead of the seal any change must be noticed. Inside it, either file may be taken.
            ASSERT_TRUE(kept == 100 || i >= seal) << "damaged at " << i;
            gold(damaged, false);
        }
    }
    EXPECT_EQ(gold(now, true), 200);
}

TEST_F(Player, GoldGemsAndExperienceStayWithinTheirNumbers) {
    // Loads the profile before the listener exists, so "loaded" isn't among the events.
    Profile::Data();
    Told told;
    // The rows build on each other, so their order matters. The second number told is the change
    // that really happened: from 2147483597, adding 100 stops at 2147483647 and tells 50, and
    // adding 1 more tells nothing.
    struct Case {
        void (*add)(int);
        int amount;
        const char* told;
    } cases[] = {
        {Profile::AddGold, 0, ""},
        {Profile::AddGold, -150, "gold -50 -150; "},
        {Profile::AddGold, INT32_MAX, "gold 2147483597 2147483647; "},
        {Profile::AddGold, 100, "gold 2147483647 50; "},
        {Profile::AddGold, 1, ""},
        {Profile::AddPremium, INT32_MIN, "gems -2147483638 -2147483648; "},
        {Profile::AddPremium, -100, "gems -2147483648 -10; "},
        {Profile::AddXP, 99, "xp 99 99; "},
        {Profile::AddXP, 501, "xp 600 501; level 3; "},
        {Profile::AddXP, -500, "xp 100 -500; "},
        {Profile::AddXP, 12'524'900, "xp 12525000 12524900; level 499; "},
        {Profile::AddXP, INT32_MAX, "xp 2147483647 2134958647; "},
    };
    for (auto& test : cases) {
        test.add(test.amount);
        EXPECT_EQ(told.take(), test.told);
    }
    // The level shown counts from one. It is also the last: the largest possible experience above
    // told no further level.
    EXPECT_EQ(Profile::CurrentLevelString(), "500");
    EXPECT_EQ(ExperienceDatabase::LevelForXP(-1), 0);
    EXPECT_EQ(ExperienceDatabase::RequiredXPForLevel(3), 400);
}

TEST_F(Player, WhatIsGivenComesToWhatThereIs) {
    // Everything is compared with what was there before, so the test doesn't depend on the
    // starting amounts.
    const int gold = Profile::Gold(), gems = Profile::Premium(), piercing = Profile::Arrows()[4]->Quantity();
    // Three traps are there beforehand, so the 8 shows that giving adds and doesn't replace.
    Profile::TrapUpgrades()[2]->Quantity = 3;
    for (auto [type, kind] : {std::pair{CurrencyType::Gold, 0}, {CurrencyType::Gem, 0}, {CurrencyType::Arrow, 4}, {CurrencyType::Trap, 2}}) Profile::Give(type, kind, 5);
    EXPECT_EQ(std::tuple(Profile::Gold(), Profile::Premium(), Profile::Arrows()[4]->Quantity(), Profile::TrapUpgrades()[2]->Quantity), std::tuple(gold + 5, gems + 5, piercing + 5, 8));
}

TEST_F(Player, PlaysEarnStarsAndRewardsOnce) {
    auto play = Profile::StartNewLevel();
    EXPECT_TRUE(play->IsFirst);
    {
        // The counter listens as long as it lives, so the end of this block is the end of the
        // level for it.
        PlayCounter counter(play);
        // Three shots, of which those at an enemy and at a projectile count as hits. The one into
        // the ground doesn't, which gives 3 and 2.
        for (auto type : {ArrowCollisionType::Ground, ArrowCollisionType::Enemy, ArrowCollisionType::Projectile}) {
            EventQueue::NotifyOnArrowShoot(nullptr);
            EventQueue::NotifyOnArrowCollision(nullptr, type);
        }
        EventQueue::NotifyOnEnemyKilled(nullptr, {});
    }
    EventQueue::NotifyOnEnemyKilled(nullptr, {});  // the level has ended
    EXPECT_EQ(std::tie(play->EnemiesKilled, play->ArrowShot, play->ArrowHit), std::tuple(1, 3, 2));
    Told told;
    Profile::LevelCompleted(FiftyGold(), 3, *play);
    // Winning pays nothing yet. The rewards wait in the play until they are claimed.
    EXPECT_EQ(told.take(), "won 3; ");
    EXPECT_TRUE(Profile::IsLevelFinished(0, Man));
    // This starts a second play, which is why the list below has two.
    EXPECT_FALSE(Profile::StartNewLevel()->IsFirst);
    saveAndRestart();

    // After a start the last play is still one and the same, in the list of plays and beside it.
    auto level = Profile::Data().CompletedLevelForSetting(0, Man, Normal);
    EXPECT_EQ(level->StarCount(), 3);
    ASSERT_EQ(level->History->size(), 2u);
    // Compares the pointers, not the contents: loading must not make two objects of one play.
    EXPECT_EQ(level->MostRecentHistoryRecord, level->History->back());
    play = level->History->front();
    auto rewards = *play->UnclaimRewards;
    ASSERT_EQ(rewards.size(), 4u);
    told.take();
    // The second round claims the same rewards again and must pay nothing.
    for (int again = 0; again < 2; ++again)
        for (auto& reward : rewards) play->ClaimReward(reward);
    // A reward that isn't on the play's list isn't paid either, so these 1000 never show up.
    play->ClaimReward(std::make_shared<LevelReward>(LevelReward{1000}));
    EXPECT_EQ(told.take(), "gold 150 50; gold 160 10; gold 170 10; gold 180 10; ");

    // A play is still handed out to the caller, but the map's list stays at its single level.
    EXPECT_EQ(Profile::StartNewLevel(Man, 5, Normal)->LevelID, 5);  // nobody has been there: nothing is noted
    EXPECT_EQ(Profile::Data().Map(Man).Normal->size(), 1u);
}

TEST_F(Player, RewardsAreGivenWholeHalvedOrNotAtAll) {
    LevelReward reward{5, 3, 7};
    auto given = [&](LevelRewardType type) {
        auto r = reward.Award(type, LevelRewardSourceType::Star);
        return std::array{r->Gold, r->Premium, r->XP, int(r->RewardTypeInternal), int(r->RewardSourceTypeInternal)};
    };
    EXPECT_EQ(given(LevelRewardType::Normal), (std::array{5, 3, 7, 0, 1}));
    // 2.5 becomes 2, 1.5 becomes 2 and 3.5 becomes 4.
    EXPECT_EQ(given(LevelRewardType::Reduced), (std::array{2, 2, 4, 1, 1}));  // halves go to the even neighbour
    EXPECT_EQ(given(LevelRewardType::None), (std::array{0, 0, 0, 2, 1}));
}

// Started and won levels count differently: the furthest map goes by what was started, while
// unlocking a map needs the one before it to be won.
TEST_F(Player, TheStoryOpensMapAfterMap) {
    struct Case {
        std::array<int, 4> reached;  // levels that were started on each map
        LevelSettingTypeEnum furthest;
        int next;
        bool dwarf;
    };
    // With 24 levels started on the first map the second is already the furthest, but still
    // locked, because the last of the 24 isn't won. With 3 more on the second map the unwon level
    // lies there, all 24 are won and it opens. With 23 it stays locked.
    const Case cases[] = {{{0, 0, 0, 0}, Man, 0, false},  {{10, 0, 0, 0}, Man, 9, false},  {{24, 0, 0, 0}, Dwarf, 0, false},
                          {{24, 3, 0, 0}, Dwarf, 2, true}, {{23, 3, 0, 0}, Dwarf, 2, false}, {{24, 24, 24, 24}, Graveyard, 23, true}};
    for (auto& [reached, furthest, next, dwarf] : cases) {
        CompletedLevel* last = nullptr;
        for (int map = 0; map < 4; ++map) {
            auto& levels = Profile::Data().MapSettings[size_t(map)]->Normal.emplace();
            // last ends up at the newest level of the furthest map that has any.
            for (int i = 0; i < reached[size_t(map)]; ++i) last = levels.emplace_back(CompletedLevel::BeforeFirstLevel()).get();
            if (!levels.empty()) levels.front()->m_StarCount = 1;  // which is enough
        }
        // Comes after the loop, so that it also wins over the single star given to the first
        // level.
        if (last) last->m_StarCount = 0;  // started, not won
        EXPECT_EQ(Profile::MaxSetting(), furthest);
        EXPECT_EQ(Profile::NextLevelIndexInMaxSetting(), next);
        EXPECT_EQ(Profile::Data().IsSettingUnlocked(Dwarf), dwarf);
        // Adds up over all maps: 24 and 3 make 27.
        EXPECT_EQ(Profile::Data().MaxLevelForDifficulty(Normal), std::accumulate(reached.begin(), reached.end(), 0));
    }
    EXPECT_TRUE(Profile::Data().IsSettingUnlocked(Man));
    EXPECT_TRUE(Profile::EligibleForHardMode());
    EXPECT_EQ(Profile::LastSeenSettingName(), "map_graveyard");  // its key: there are no texts here
    // The row that ran last is still in place: all maps are full, and just the final level of this
    // one lacks a win.
    EXPECT_FALSE(Profile::Data().Map(Graveyard).IsNormalStoryFinished());
    EXPECT_TRUE(Profile::Data().Map(Man).IsEverythingFinished(false));
    EXPECT_FALSE(Profile::Data().Map(Man).IsEverythingFinished(true));

    // Selecting the same level twice must be announced once.
    int changes = 0;
    auto subscription = Profile::OnSelectedSettingChanged.add([&] { ++changes; });
    Profile::SelectLastLevel();
    Profile::SelectLastLevel();
    EXPECT_EQ(std::tuple(Profile::SelectedSetting(), Profile::SelectedLevel(), Profile::SceneIndex(), changes),
              std::tuple(Graveyard, 23, 7, 1));
    // An index far beyond the list gives the last level there.
    EXPECT_EQ(Profile::Data().PreviousCompletedLevelForSetting(99, Man, Normal), Profile::Data().Map(Man).Normal->back());
}

TEST_F(Player, SurvivalKeepsItsScoresWhenLeaguesAreAdded) {
    auto first = Profile::StartNewSurvivalLevel(), second = Profile::StartNewSurvivalLevel();
    EXPECT_TRUE(first->IsEndlessMode);
    first->EnemiesKilled = 5, second->EnemiesKilled = 7;
    // An ordinary play counts into the total as well: 5 + 7 + 1 = 13.
    Profile::StartNewLevel()->EnemiesKilled = 1;
    Profile::SurvivalLeagueScores() = {10, 20, 30};
    saveAndRestart();
    // Raised after the save, so the file holds three scores. The new leagues get zeros at the end
    // and the old scores keep their places.
    profileRules.Leagues = 5;
    EXPECT_EQ(Profile::SurvivalLeagueScores(), (std::vector{10, 20, 30, 0, 0}));
    EXPECT_EQ(Profile::Data().SurvivalMode->History->size(), 2u);
    EXPECT_EQ(Profile::TotalEnemiesKilled(), 13);
    // The clock stands at midnight, and the rules give a survival round 3600 seconds, hence one
    // o'clock.
    setClock(DateTime{2024, 1, 1}.ticks());
    Profile::SetNewSurvivalEndTime();
    EXPECT_EQ(formatDate(Profile::Data().SurvivalEndTick, "HH:mm"), "01:00");
}

TEST_F(Player, IsSavedWithEachChangeOfScenes) {
    Profile::AddGold(5);
    // Nobody calls Save here: the event alone has to do it.
    EventQueue::NotifyOnApplicationSceneChangeStarted(0);
    restart();
    EXPECT_EQ(Profile::Gold(), 105);
}

TEST_F(Player, WhatCostRealMoneyIsSavedAtOnce) {
    PurchaseItem gems;
    gems.RewardType = CurrencyType::Gem;
    gems.Reward = 500;
    // The purchase saves the profile as a whole, so this piece of gold comes through the restart
    // too and makes 101.
    Profile::AddGold(1);  // not saved yet
    Profile::OnItemPurchased(gems);
    restart();
    EXPECT_EQ(std::tuple(Profile::Premium(), Profile::Gold(), Profile::AdDisabled()), std::tuple(510, 101, false));
    Profile::DisableAd();
    restart();
    EXPECT_TRUE(Profile::AdDisabled());

    // Paid in gems, the same purchase isn't saved at once. The 500 gold are there until the
    // restart and gone after it.
    gems.PriceType = CurrencyType::Gem, gems.RewardType = CurrencyType::Gold;
    Profile::OnItemPurchased(gems);
    EXPECT_EQ(Profile::Gold(), 601);
    restart();
    EXPECT_EQ(Profile::Gold(), 101);
    // The adverts' counter is saved as long as none is due.
    EXPECT_FALSE(Profile::GetAdRandom() || Profile::GetAdRandom());
    restart();
    // The rules allow three games without an advert, so the third call is the first to say yes. It
    // goes on saying so until the advert is consumed.
    EXPECT_TRUE(Profile::GetAdRandom() && Profile::GetAdRandom());
    Profile::ConsumeAdCount();
    EXPECT_FALSE(Profile::GetAdRandom());
}

TEST_F(Player, CanBeReplacedAsAWhole) {
    Told told;
    // This first access loads the profile, so the loading is told ahead of the change.
    Profile::AddGold(11);
    EXPECT_EQ(told.take(), "loaded 100; gold 111 11; ");
    auto restored = StorageManager::NewClass<WexaData>();
    restored->Gold = 7000;
    StorageManager::Set(restored, true);
    // Replacing tells that the old profile goes. The new one is announced when somebody first asks
    // for it.
    EXPECT_EQ(told.take(), "gone 111 111; ");
    EXPECT_EQ(Profile::Gold(), 7000);
    EXPECT_EQ(told.take(), "loaded 7000; ");
    restart();
    EXPECT_EQ(Profile::Gold(), 7000);
    Profile::UnloadData();
    told.take();
    // Nothing is loaded any more, so there is nothing to tell.
    Profile::UnloadData();
    EXPECT_EQ(told.take(), "");
}

TEST_F(Player, OptionsTellOnlyRealChanges) {
    Profile::Data();
    Told told;
    // The sound already stands at 1, and setting the same value again must stay silent. So must
    // the difficulty two lines below.
    Profile::SetSound(1);
    Profile::SetSound(0.25f);
    Profile::SetSelectedDifficulty(Normal);
    Profile::SetSelectedDifficulty(Hard);
    EXPECT_EQ(told.take(), "sound 0.25; difficulty 1; ");
    EXPECT_EQ(Profile::SensitivityFormatted(), "2");
    // 70 and 6 are 64 apart and share one flag, so marking or removing either changes both.
    Profile::MarkTutorialCompleted(70);
    EXPECT_TRUE(Profile::IsTutorialCompleted(6));
    Profile::RemoveTutorial(6);
    EXPECT_FALSE(Profile::IsTutorialCompleted(70));
    Profile::MarkTutorialCompleted(3);
    Profile::ResetTutorials();
    EXPECT_FALSE(Profile::IsTutorialCompleted(3));
}

TEST_F(Player, KnowsWhatIsInStock) {
    // In this order: any trap, the sentry, nothing but the sentry, and something other than the
    // sentry.
    auto traps = [] {
        return std::array{Profile::HasPlacableTraps(), Profile::IsSentryPlacable(), Profile::OnlySentryPlacable(),
                          Profile::HasNonSentryPlacableTraps()};
    };
    EXPECT_EQ(traps(), (std::array{false, false, false, false}));
    // The last kind is the sentry, as the answers show. Adding an ordinary trap then turns the
    // last two around.
    Profile::TrapUpgrades()[5]->Add();
    EXPECT_EQ(traps(), (std::array{true, true, true, false}));
    Profile::TrapUpgrades()[0]->Add();
    EXPECT_EQ(traps(), (std::array{true, true, false, true}));

    Profile::NotifyChestCollect(0, true);
    // Twenty refusals take the chest from 10 down to 1 and no further, while one acceptance lifts
    // the first from 10 to 11.
    for (int i = 0; i < 20; ++i) Profile::NotifyChestCollect(1, false);
    EXPECT_EQ(Profile::ChestPriorty(), (std::vector{11, 1, 10, 10}));
    // Each call uses up a number, beginning with 0.
    EXPECT_EQ(Profile::GetPurchaseID(), 0);
    EXPECT_EQ(Profile::GetPurchaseID(), 1);
}

}  // namespace
}  // namespace Mirk
