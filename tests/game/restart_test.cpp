// The whole game in processes of their own: what a player has reached is still there after the system has ended it, and a
// development build finds nothing to report.
#include <gtest/gtest.h>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <random>
#include <set>
#include <sstream>
#include <thread>
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "app/global.h"
#include "app/input/mirkinput.h"
#include "app/routines/coroutinehandler.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/survival/survivalmodegamesequence.h"
#include "battle/traps/trapcontroller.h"
#include "content/sounds/audiomanager.h"
#include "content/tables/arrowtype.h"
#include "content/tables/levelrewards.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/wexasettings.h"
#include "devtools/autoshooter.h"
#include "devtools/balance/incomesimulator.h"
#include "economy/lessons.h"
#include "economy/rewards/achievements.h"
#include "economy/rewards/dailymissionmanager.h"
#include "economy/shop/equipment.h"
#include "economy/smith/smith.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/device/folders.h"
#include "engine/device/input.h"
#include "engine/scene/world.h"
#include "engine/ui/controls/button.h"
#include "persistence/profile/experiencedatabase.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/records/device.h"
#include "screens/level/gamegui.h"
#include "screens/level/survivalpatterngui.h"
#include "screens/level/survivalwavegui.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/storygui.h"
#include "screens/shop/bundlepromotiongui.h"
#include "startup/game.h"
#include "startup/rtinvoker.h"
#include "tap.h"
#include "ui/panels/common.h"

namespace Mirk {
namespace {

// The clock counts in ticks. A run started with the second value finds 600 seconds gone since one
// started with the first.
constexpr int64_t sunset = 638'000'000'000'000'000, tenMinutesLater = sunset + 600 * ticksPerSecond;

// Each test has its own: two games can't share one.
std::string folder() { return std::string("data/") + testing::UnitTest::GetInstance()->current_test_info()->name(); }

// A run of the game; it ends well when it ends before that many frames.
[[noreturn]] void run(const std::string& data, int frames, void (*afterStart)(), int64_t clock = sunset) {
    // Static, so that the lambda below can reach it without a capture. It is assigned apart from
    // its declaration, because an initializer would take effect on the first call only.
    static void (*next)();
    next = afterStart;
    engine::Options options;
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    options.seed = 1;
    options.frames = frames;
    options.data = data;
    options.clock = clock;
    engine::Game all = game();
    all.afterFirstScene = [] {
        RTInvoker::OnASL();
        Profile::CompleteAllTutorials();       // the walks go through the lessons
        next();
    };
    int code = engine::run(options, all);
    // Reaching the frame limit counts as a failure even if the engine returns 0. A walk that waits
    // forever for a button therefore ends with 1 instead of hanging.
    std::exit(time.frame < frames && !code ? 0 : 1);
}

// Lets something happen after the first frames, and ends the game as the system does.
[[noreturn]] void play(void (*deeds)(), int64_t clock = sunset) {
    static void (*happens)();
    happens = deeds;
    // The deeds come half a second in and SIGTERM follows directly. A deed reports a failure by
    // leaving with a code of its own before the signal. Otherwise the engine has to shut down and
    // return 0 within the 1000 frames.
    run(folder(), 1000, [] {
        CoroutineHandler::Invoke([] {
            happens();
            std::raise(SIGTERM);
        }, 0.5f);
    }, clock);
}

TEST(Restart, ProgressIsThereAgain) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    // In the threadsafe style the child starts the test program anew and walks through the test up
    // to this statement. The folder is therefore cleared inside the statement: outside, the child
    // of the second start would clear it again and find no progress.
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        play([] {
            auto won = Profile::StartNewLevel();
            LevelRewards level;
            level.FinishReward = LevelReward{50, 1, 300};
            Profile::LevelCompleted(level, 3, *won);
            // The loop goes over a copy, so it stays valid if claiming takes rewards out of the
            // list.
            for (auto reward : std::vector(*won->UnclaimRewards)) won->ClaimReward(reward);
            DeviceData::Instance()->SetLanguage(27);
            Profile::SetMusic(0.5f);
        });
    }, testing::ExitedWithCode(0), "");
    EXPECT_EXIT(play([] {
        const int firstEvening = Achievements::Instance().AchievementList[0].Reward;
        bool same = Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man) && Profile::Gold() == 150 && Profile::Premium() == 11 + firstEvening &&
                    Profile::CurrentLevel() == 2 && DeviceData::Instance()->Language() == 27 && AudioManager::MusicVolume() == 0.5f;
        // Code 2 tells a wrong value from the 1 that run() gives for a game that didn't end in
        // time.
        if (!same) std::_Exit(2);
    }), testing::ExitedWithCode(0), "");
}

// A closed terminal, too, ends the game in order.
TEST(Restart, AKilledGameKeepsWhatWasWonAndWhatWasBoughtInTheYard) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        play([] {
            LevelRewards level;
            level.FinishReward = LevelReward{50, 1, 300};
            // Nothing is claimed here, yet the next start expects the gold to be 150 in the main
            // menu.
            Profile::LevelCompleted(level, 3, *Profile::StartNewLevel());
            // SIGKILL can't be handled, so no code runs at shutdown. What the next start finds
            // must have been written by now.
            std::raise(SIGKILL);
        });
    }, testing::KilledBySignal(SIGKILL), "");
    static void (*inYard)();                   // which pays for the day first
    auto start = [](void (*deeds)()) {
        inYard = deeds;
        run(folder(), 1000, [] {
            // The listener hears of every scene that loads and passes over those that aren't the
            // main menu. The finished day is checked before the deeds, so a lost victory shows as
            // code 2 and not as a wrong sum of gold.
            GameManager::OnSceneLoadedListeners.add([](int scene) {
                if (!App::IsMainMenuScene(scene)) return;
                if (!Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man)) std::_Exit(2);
                inYard();
            }).keep();
        });
    };
    // The choice of signal carries the result. SIGHUP has to lead to an orderly end with code 0,
    // while SIGABRT kills the process and so fails the expectation.
    EXPECT_EXIT(start([] { std::raise(Profile::Gold() == 150 && Profile::SelectedLevel() == 1 ? SIGHUP : SIGABRT); }), testing::ExitedWithCode(0), "");
    EXPECT_EXIT(start([] {
        if (Profile::Gold() != 150) std::_Exit(2);
        Profile::AddGold(-20);
        // Nothing here asks for a save. The game has 3.1 seconds to write the spent gold by itself
        // before it is killed, and the next start looks for 150 - 20 = 130.
        CoroutineHandler::Invoke([] { std::raise(SIGKILL); }, 3.1f);
    }), testing::KilledBySignal(SIGKILL), "");
    EXPECT_EXIT(start([] { std::raise(Profile::Gold() == 130 ? SIGHUP : SIGABRT); }), testing::ExitedWithCode(0), "");
}

TEST(Restart, ASecondGameOnTheSameProgressEndsAtOnce) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    setDataFolder("", folder());
    // The parent takes the folder and keeps it while the child runs. The child comes through this
    // line as well and is refused, but it never gets as far as the check of isFirst below, which
    // therefore speaks for the parent alone.
    bool isFirst = claimDataFolder();
    EXPECT_EXIT({
        try {
            run(folder(), 1000, [] {});
        } catch (const std::exception& e) {
            // The text on stderr is what the expectation matches. The code alone wouldn't do,
            // since run() also gives 1 when the frames run out.
            std::fputs(e.what(), stderr);
            std::_Exit(1);
        }
    }, testing::ExitedWithCode(1), "already running");
    EXPECT_TRUE(isFirst);
}

bool canPress(const std::string& button) {
    // While a scene loads or a panel moves, nothing counts as pressable and the world isn't
    // searched at all. An object found under this name must carry a Button.
    SceneObject* found = LoadingHandler::IsLoading() || Common::UITransitionCount() ? nullptr : world().find(button);
    return found && found->activeInScene() && found->get<Button>()->interactable();
}
// The name is taken by value: a coroutine keeps copies of its parameters, so the text outlives the
// caller's temporary through all the waits. There is no time limit here, the frame limit of run()
// is the only one.
Routine press(std::string button) {
    while (!canPress(button)) {
        co_await nextFrame();
    }
    world().find(button)->get<Button>()->click();
}
// All that comes before its buttons is tapped through.
Routine leaveResult() {
    // The same button is watched for while tapping and then pressed, so the taps stop as soon as
    // it can be used.
    const std::string menu = "BottomPanel/MenuButton/MenuInput";
    while (!canPress(menu)) {
        MirkInput::SimulateMouseButtonDown();
        co_await nextFrame();
    }
    co_await press(menu);
}
Routine fight(bool shoots) {
    while (LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    AutoShooter player;
    while (GameControl::Instance->IsPlaying()) {
        // Traps come first, and in a frame in which one is placed no shot is made. Without
        // shooting he still lays his traps, which must not be enough to win the second day.
        if (!player.placeTraps() && shoots) player.act();
        co_await nextFrame();
    }
}
Routine chooseDay(int day) {
    co_await press("Man/ManRect");
    // The days fade in one by one, and the click below goes straight to the button without asking
    // canPress. So the whole page has to be there first. Days count from 0.
    while (!StoryGUI::Initialized() || StoryGUI::Instance()->Faded() < StoryGUI::DayPerPage) {
        co_await nextFrame();
    }
    StoryGUI::Instance()->DayFragments[size_t(day)]->ButtonObject->get<Button>()->click();
}
// One day is won, the next one lost.
Routine evening() {
    co_await chooseDay(0);
    co_await press("MenuGUI/StartGameButton");
    co_await fight(true);
    co_await leaveResult();
    co_await chooseDay(1);
    co_await press("MenuGUI/StartGameButton/Smith");
    co_await press("MenuGUI/Page/StartBeside");
    co_await fight(false);
    co_await leaveResult();
    // The evening counts as done only when the main menu has fully loaded, so that whatever is
    // logged on the way back is caught too.
    while (App::CurrentSceneIndex() != SCENE_MAIN_MENU || LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    // Leaves at once with 0, past the verdict in run(). An evening that gets stuck never comes
    // here and ends with 1 at the frame limit.
    std::_Exit(0);
}

// A pause notice there means that the evening never came to its end.
TEST(Evening, LeavesTheLogOfADevelopmentBuildEmpty) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    // 60 * 600 is 36,000 frames, ten minutes at 60 a second. The first line logged, of whatever
    // level, is printed and ends the child with 1.
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        run(folder(), 60 * 600, [] {
            Global::IsDebugBuild = true;
            log::listen([](LogLevel, std::string_view line) {
                std::fprintf(stderr, "%.*s\n", int(line.size()), line.data());
                std::_Exit(1);
            });
            CoroutineHandler::Instance()->startRoutine(evening());
        });
    }, testing::ExitedWithCode(0), "");
}

// ---- what the player owns

constexpr int bear = TrapDatabase::BEAR;

// Unlike press(), which calls the button directly, this goes through the pointer and keeps it down
// for the given number of frames, as orders that repeat while held need it.
Routine hold(std::string button, int frames) {
    while (!canPress(button)) {
        co_await nextFrame();
    }
    // The position is read once, at the moment of pressing. A button that is still sliding in
    // would have moved away from under the finger.
    for (int slidesIn = 40; slidesIn > 0; --slidesIn) {
        co_await nextFrame();
    }
    input().press(Input::mouse, middleOf(*world().find(button)));
    while (frames-- > 0) {
        co_await nextFrame();
    }
    input().release(Input::mouse, {});
}
// Orders arrows, touches the item in work, orders a trap, buys the next bow and fills the second
// slot. The game is then ended with the orders still open, and the next start checks the result
// ten minutes later by the clock.
Routine visitSmith() {
    co_await press("MenuGUI/SmithButton");
    co_await press("MenuGUI/StartGameButton/Smith");
    BundlePromotionGUI::Hide();
    const std::string page = "SmithGUI/Page/Body/";
    co_await hold(page + "Arrows/0", 40);
    co_await hold(page + "Queue/Busy/Item", 2);
    co_await press(page + "Side/Traps");
    co_await hold(page + "Traps/Make/Order", 2);
    co_await press(page + "Side/Switch");  // arrows
    co_await press(page + "Side/Switch");  // bows
    co_await press(page + "NextBow/Needs/Buy");
    co_await press(page + "Slots/Row/1");
    co_await press("EquipmentGUI/Panel/Row/0");
    std::raise(SIGTERM);
}

// Everything goes on a single line, because the later start reads one line back and compares it as
// text. A line break in here would cut off what follows it.
std::string belongings() {
    std::ostringstream all;
    all << "gold " << Profile::Gold() << " gems " << Profile::Premium() << " xp " << Profile::XP();
    all << " bow " << EquipmentDatabase::EquipmentIndexBySetting(LevelSettingTypeEnum::Man) << " slots";
    for (int kind : Profile::ArrowToSlotMap()) all << ' ' << kind;
    all << " arrows";
    for (auto& stock : Profile::Arrows()) all << ' ' << stock->Quantity();
    all << " traps";
    for (auto& trap : Profile::TrapUpgrades()) all << ' ' << trap->Quantity;
    all << " missions";
    for (auto& mission : *Profile::DailyMission()->Missions) all << ' ' << mission->CurrentValue << (mission->Claimed ? " taken" : "");
    all << " achievements";
    for (auto& achievement : Achievements::Instance().AchievementList) all << ' ' << achievement.CompletedCount() << (achievement.Completed() ? " reached" : "");
    return all.str();
}
// Lies inside the test's own folder, so clearing the progress clears the note with it.
std::string noted() { return folder() + "/belongings.txt"; }

// He lays the trap, opens the chest that the first one drops, wins, and takes what the day's mission pays.
Routine winDay() {
    co_await chooseDay(1);
    co_await press("MenuGUI/StartGameButton");
    while (LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    // Set once the battle has loaded and before the first shot, so that the drop doesn't depend on
    // luck.
    WexaSettings::Instance().ChestPercentage = 100;
    AutoShooter player;
    int traps = 0, chests = 0;
    while (GameControl::Instance->IsPlaying()) {
        // The highest count is kept, since a trap that has been used up may no longer be counted
        // when the battle ends. Exactly one is expected.
        traps = std::max(traps, GameControl::Instance->TrapController->TrapCount(bear));
        if (canPress("Above/Chest/Body")) co_await press("Above/Chest/Body");
        if (canPress("RewardGUI/Panel/Content/Take")) {
            co_await press("RewardGUI/Panel/Content/Take");
            ++chests;
        }
        player.act();
        co_await nextFrame();
    }
    co_await leaveResult();
    co_await press("MenuGUI/BottomPanel/Tab/Open");
    co_await press("MenuGUI/BottomPanel/Buttons/MissionsButton");
    co_await press("MissionsGUI/Page/Panel/Content/Mission0/Complete/Claim");
    if (traps != 1 || !chests) std::_Exit(5);
    if (!Profile::IsLevelFinished(1, LevelSettingTypeEnum::Man) || !Achievements::Contains("first_day")) std::_Exit(6);
    if (!Profile::DailyMission()->Missions->at(0)->Claimed) std::_Exit(7);
    // The stream is a temporary, closed at the end of this statement. The note is thus complete
    // before the signal is raised.
    std::ofstream(noted()) << belongings();
    std::raise(SIGTERM);
}

// The system ends the game while the smith works. Each arrow costs a gold, so that both together stay the same.
TEST(Evening, WhatWasEarnedAndBoughtIsThereAfterEachStart) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        run(folder(), 3600, [] {
            // Enters the first day as won with three stars, so that the walk begins in front of
            // the second.
            Profile::SelectedMapSetting().Normal.emplace().emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 3;
            Profile::StartNewLevel();
            Profile::MarkTutorialCompleted(ILessons::Bow);
            Profile::AddXP(ExperienceDatabase::TotalXPForLevel(7));
            // Brings the gold to exactly 500, whatever a new profile starts with. The sum after
            // the next start relies on it.
            Profile::AddGold(500 - Profile::Gold());
            Profile::Arrows()[size_t(ArrowType::Frozen)]->SetQuantity(7);
            DailyMissionManager::CheckValidity();
            Mission& shots = *Profile::DailyMission()->Missions->at(0);
            // One short of its goal, so that the day played in the next start completes the
            // mission and its reward can be claimed.
            shots.CurrentValue = shots.CompletitionValue - 1;
            CoroutineHandler::Instance()->startRoutine(visitSmith());
        });
    }, testing::ExitedWithCode(0), "");
    EXPECT_EXIT(run(folder(), 60 * 600, [] {
        // Brings the smith's work up to the new clock before anything is counted.
        Smith::Settle();
        const int arrows = Profile::Arrows()[0]->Quantity(), trap = TrapDatabase::Instance().Traps[bear].PriceInt();
        auto& slots = Equipment::Instance().Slots();
        // 40 arrows were there at the start, and holding the button must have brought at least 19
        // more. With 59 arrows and a trap at price p, the gold is 500 - 100 - p - 19 = 381 - p,
        // and gold and arrows together give 440 - p. Each further arrow moves one from gold to
        // arrows and leaves the sum alone.
        if (arrows < 40 + 19 || Profile::Gold() + arrows != 500 - 100 - trap + 40) std::_Exit(2);
        if (EquipmentDatabase::EquipmentIndexBySetting(LevelSettingTypeEnum::Man) != 1) std::_Exit(3);
        if (Equipment::Instance().EquippedQuantityByWeapon(*slots.at(1)) != 5 || Profile::TrapUpgrades()[bear]->Quantity != 1) std::_Exit(4);
        CoroutineHandler::Instance()->startRoutine(winDay());
    }, tenMinutesLater), testing::ExitedWithCode(0), "");
    EXPECT_EXIT(play([] {
        std::string before;
        // If the note is missing, the text stays empty. It then differs from the belongings, which
        // begin with "gold", and the test fails instead of passing unnoticed.
        std::getline(std::ifstream(noted()), before);
        if (before == belongings()) return;
        std::fprintf(stderr, "before: %s\nnow:    %s\n", before.c_str(), belongings().c_str());
        std::_Exit(8);
    }, tenMinutesLater), testing::ExitedWithCode(0), "");
}

// ---- a survival run

// He hits what the challenges ask for until both have paid and the eleventh wave has come, and then lets go of the bow.
Routine survive() {
    co_await press("Survival/Ready");
    co_await press("Cloths/0/Open/Next");
    co_await press("MenuGUI/StartGameButton");
    while (LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    GameControl& game = *GameControl::Instance;
    // Fetched now because it is read again after the battle has been left. The cast to a reference
    // throws if the day that was started isn't a survival run.
    auto play = dynamic_cast<SurvivalModeGameSequence&>(*game.SequenceControl).CurrentCompletedLevelHistory;
    const SurvivalPatternGUI& pattern = *GameGUI::Instance()->SurvivalPattern;
    auto lit = [&](const Ref<Image>& part) { return part->color() != pattern.Default; };
    AutoShooter player(Hand{.Reaction = 0.4f});  // each arrow has landed before the next one takes its aim
    player.TrapsOnTwoLanes = true;
    std::set<int> lanes;
    // With the highest possible number to begin with, the first count can't look like a gain.
    int arrows = INT_MAX, wave = 0;
    std::set<bool> prizes;  // both kinds: only five parts hit in order pay so many arrows
    while (game.IsPlaying()) {
        auto& slots = game.Shooter->WeaponSystem().Slots();
        if (!player.placeTraps() && !slots.empty()) {
            for (auto& place : game.TrapController->Traps())
                if (!place->IsInvalid()) lanes.insert(place->Path);
            const int now = slots[0]->CurrentQuantity();
            // Shooting only lowers the count, so a rise between two looks is a prize. From 180 to
            // 200 enters true, from 180 to 185 enters false. The set holds two values at most, and
            // both are wanted.
            if (now > arrows) prizes.insert(now >= arrows + 20);
            arrows = now;
            // The pattern shows the part to hit by a colour other than the default. Without a lit
            // chest or leg he aims at the head.
            player.Zone = lit(pattern.Chest) ? HitTypeEnum::Chest : lit(pattern.Leg) ? HitTypeEnum::LegLeft : HitTypeEnum::Head;
            // A text of another form leaves the number as it was, so the last wave read stays
            // known.
            std::sscanf(GameGUI::Instance()->SurvivalWave->WaveText->text().c_str(), "Wave %d", &wave);
            if (wave < 11 || prizes.size() < 2) player.act();
        }
        co_await nextFrame();
    }
    co_await leaveResult();
    while (App::CurrentSceneIndex() != SCENE_MAIN_MENU || LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    // The wave in which he falls isn't counted: when the text last said "Wave 11", the record has
    // to be 10.
    if (lanes.size() != 2 || prizes.size() != 2 || wave < 11 || play->MaxWaveCount != wave - 1) {
        std::fprintf(stderr, "traps on %zu lanes, %zu kinds of prizes, %d waves\n", lanes.size(), prizes.size(), play->MaxWaveCount);
        std::_Exit(2);
    }
    std::ofstream(noted()) << play->Current;
    std::raise(SIGTERM);
}

TEST(Evening, TheBestSurvivalRunIsRemembered) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        run(folder(), 60 * 3600, [] {
            auto& won = Profile::SelectedMapSetting().Normal.emplace();
            // Five won days are entered before the next level is started, and the arrows and traps
            // below are ample for a long run.
            for (int day = 0; day < 5; ++day) won.emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 3;
            Profile::StartNewLevel();
            Profile::Arrows()[0]->SetQuantity(200);
            Profile::TrapUpgrades()[bear]->Quantity = 9;
            CoroutineHandler::Instance()->startRoutine(survive());
        });
    }, testing::ExitedWithCode(0), "");
    EXPECT_EXIT(play([] {
        int score = 0;
        std::ifstream(noted()) >> score;
        // The score stays 0 if the note can't be read. Asking for more than 0 keeps that from
        // matching an empty league.
        if (score <= 0 || Profile::SurvivalLeagueScores()[0] != score) std::_Exit(3);
    }), testing::ExitedWithCode(0), "");
}

// ---- killed at any moment

int worth() {
    // The sum that trading must not change. Ordering a trap takes its price from the gold and adds
    // one trap to the queue, claiming moves it from the queue to the stock, and taking an order
    // back returns the gold. An arrow counts as one gold, in the stock as in the queue.
    int sum = Profile::Gold() + Profile::Arrows()[0]->Quantity() + Smith::Arrows::Quantity();
    return sum + TrapDatabase::Instance().Traps[bear].PriceInt() * (Profile::TrapUpgrades()[bear]->Quantity + Smith::Traps::Quantity());
}
// The blow comes from a thread of its own, so that it may also fall in the middle of a save.
void killSoon(int seed) {
    // The seed is captured by value, since the detached thread outlives this call.
    std::thread([seed] {
        // Between 0 and 49,999 microseconds. Seed 1 gives 48271, seed 2 gives 96542 % 50000 =
        // 46542, so each start is hit at another point but at the same delay whenever the test is
        // repeated.
        std::this_thread::sleep_for(std::chrono::microseconds(std::minstd_rand(unsigned(seed))() % 50'000));
        std::raise(SIGKILL);
    }).detach();
}
// Never returns, the kill is its only end. Ordering, taking back and claiming run at different
// intervals (each frame, every third, every seventh), so the saves catch the goods in changing
// places.
Routine buyAllTheTime(int seed) {
    for (int i = 0;; ++i) {
        Smith::Arrows::TryAddToQueue(int(ArrowType::Normal));
        Smith::Traps::TryAddToQueue(bear);
        if (i % 3 == 0) Smith::Arrows::RemoveFromQueue(int(ArrowType::Normal));
        if (i % 7 == 0) Smith::Arrows::Claim(true), Smith::Traps::Claim(true);
        Profile::Save();
        // Started only after the first save. The first pass has already ordered and claimed by
        // then, so even the earliest blow leaves a profile with a trap in it for the next start to
        // check.
        if (i == 0) killSoon(seed);
        co_await nextFrame();
    }
}

// A career depends on its seed alone, so what the balance tells can be looked at again.
TEST(Career, IsTheSameAgainWithTheSameSeed) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    // The diaries lie beside the folder and not in it: the number is appended to the folder's own
    // name. Clearing the progress for the next career leaves them alone.
    auto diary = [](int number) {
        std::ostringstream text;
        text << std::ifstream(folder() + std::to_string(number)).rdbuf();
        return text.str();
    };
    static int number;
    for (number = 0; number < 3; ++number)
        EXPECT_EXIT({
            std::filesystem::remove_all(folder());
            run(folder(), 100'000, [] {
                static std::ofstream pages(folder() + std::to_string(number));
                // The first two careers get 5 and the third gets 6, while everything else, the
                // engine's seed included, is the same.
                CoroutineHandler::Instance()->startRoutine(IncomeSimulator::Play(2, Hand::Fair, number < 2 ? 5 : 6, [](const IncomeSimulator::Day& day) {
                    // Flushed after each day, so the page is in the file however the process ends.
                    pages << day.Won << ' ' << day.Stars << ' ' << day.Arrows << ' ' << day.Seconds << ' ' << day.Purse << std::endl;
                }));
            });
        }, testing::ExitedWithCode(0), "");
    // The first day has to be won with three stars. This also rules out that the comparison below
    // passes on two empty diaries.
    EXPECT_EQ(diary(0).substr(0, 4), "1 3 ");
    EXPECT_EQ(diary(0), diary(1));
    EXPECT_NE(diary(0), diary(2));
}

// Each start looks at what the one before it has left.
TEST(Evening, WhoeverKillsTheGameTakesNeitherMoneyNorGoods) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    static constexpr int all = 100'000;
    static int start;
    // Start 0 clears the folder and sets the sum, and the ten that follow each check it before
    // trading on. A failed check leaves with 2, which isn't the expected SIGKILL.
    for (start = 0; start <= 10; ++start)
        EXPECT_EXIT({
            if (!start) std::filesystem::remove_all(folder());
            run(folder(), 100'000, [] {
                if (!start) Profile::AddGold(all - worth());
                else if (worth() != all || !Profile::TrapUpgrades()[bear]->Quantity) {
                    std::fprintf(stderr, "%d gold, worth %d with all that it bought\n", Profile::Gold(), worth());
                    std::_Exit(2);
                }
                // Counted from 1, because the generator treats a seed of 0 like 1, and the first
                // two starts would be hit after the same delay.
                CoroutineHandler::Instance()->startRoutine(buyAllTheTime(start + 1));
            });
        }, testing::KilledBySignal(SIGKILL), "") << "start " << start;
}

}  // namespace
}  // namespace Mirk
