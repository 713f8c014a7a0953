// The whole game in processes of their own: what a player has reached is still there after the system has ended it, and a
// development build finds nothing to report.
#include <gtest/gtest.h>
#include <csignal>
#include <filesystem>
#include "app/flow/app.h"
#include "app/global.h"
#include "app/input/mirkinput.h"
#include "app/routines/coroutinehandler.h"
#include "battle/gamecontrol.h"
#include "content/sounds/audiomanager.h"
#include "content/tables/arrowtype.h"
#include "content/tables/levelrewards.h"
#include "devtools/marksman.h"
#include "economy/rewards/achievements.h"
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
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/storygui.h"
#include "screens/shop/bundlepromotiongui.h"
#include "startup/game.h"
#include "startup/rtinvoker.h"
#include "tap.h"
#include "ui/panels/common.h"

namespace Mirk {
namespace {

using Profile = WexaDataController;

// Each test has its own: two games can't share one.
std::string folder() { return std::string("data/") + testing::UnitTest::GetInstance()->current_test_info()->name(); }

// A run of the game; it ends well when it ends before that many frames.
[[noreturn]] void run(const std::string& data, int frames, void (*afterStart)()) {
    static void (*next)();
    next = afterStart;
    engine::Options options;
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    options.seed = 1;
    options.frames = frames;
    options.data = data;
    engine::Game all = game();
    all.afterFirstScene = [] {
        RTInvoker::OnASL();
        next();
    };
    int code = engine::run(options, all);
    std::exit(time.frame < frames && !code ? 0 : 1);
}

// Lets something happen after the first frames, and ends the game as the system does.
[[noreturn]] void play(void (*deeds)()) {
    static void (*happens)();
    happens = deeds;
    run(folder(), 1000, [] {
        CoroutineHandler::Invoke([] {
            happens();
            std::raise(SIGTERM);
        }, 0.5f);
    });
}

TEST(Restart, ProgressIsThereAgain) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        play([] {
            auto won = Profile::StartNewLevel();
            LevelRewards level;
            level.FinishReward = LevelReward{50, 1, 300};
            Profile::LevelCompleted(level, 3, *won);
            for (auto reward : std::vector(*won->UnclaimRewards)) won->ClaimReward(reward);
            DeviceData::Instance()->SetLanguage(27);
            Profile::SetMusic(0.5f);
        });
    }, testing::ExitedWithCode(0), "");
    EXPECT_EXIT(play([] {
        const int firstEvening = Achievements::Instance().AchievementList[0].Reward;
        bool same = Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man) && Profile::Gold() == 150 && Profile::Premium() == 11 + firstEvening &&
                    Profile::CurrentLevel() == 2 && DeviceData::Instance()->Language() == 27 && AudioManager::MusicVolume() == 0.5f;
        if (!same) std::_Exit(2);
    }), testing::ExitedWithCode(0), "");
}

// A closed terminal, too, ends the game in order.
TEST(Restart, AWonDayIsPaidThoughTheGameWasKilled) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        play([] {
            LevelRewards level;
            level.FinishReward = LevelReward{50, 1, 300};
            Profile::LevelCompleted(level, 3, *Profile::StartNewLevel());
            std::raise(SIGKILL);
        });
    }, testing::KilledBySignal(SIGKILL), "");
    for (int start = 0; start < 2; ++start)
        EXPECT_EXIT(play([] {
            if (!Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man) || Profile::Gold() != 150) std::_Exit(2);
            std::raise(SIGHUP);
        }), testing::ExitedWithCode(0), "");
}

TEST(Restart, ASecondGameOnTheSameProgressEndsAtOnce) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    setDataFolder("", folder());
    bool isFirst = claimDataFolder();
    EXPECT_EXIT({
        try {
            run(folder(), 1000, [] {});
        } catch (const std::exception& e) {
            std::fputs(e.what(), stderr);
            std::_Exit(1);
        }
    }, testing::ExitedWithCode(1), "already running");
    EXPECT_TRUE(isFirst);
}

bool canPress(const std::string& button) {
    SceneObject* found = LoadingHandler::IsLoading() || Common::UITransitionCount() ? nullptr : world().find(button);
    return found && found->activeInScene() && found->get<Button>()->interactable();
}
Routine press(std::string button) {
    while (!canPress(button)) {
        co_await nextFrame();
    }
    world().find(button)->get<Button>()->click();
}
// All that comes before its buttons is tapped through.
Routine leaveResult() {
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
    Marksman player;
    while (GameControl::Instance->IsPlaying()) {
        if (!player.placeTraps() && shoots) player.act();
        co_await nextFrame();
    }
}
Routine chooseDay(int day) {
    co_await press("Man/ManRect");
    while (!StoryGUI::Initialized() || StoryGUI::Instance()->Faded() < StoryGUI::DayPerPage) {
        co_await nextFrame();
    }
    StoryGUI::Instance()->DayFragments[size_t(day)]->ButtonObject->get<Button>()->click();
}
// One day is won, the next one lost.
Routine evening() {
    co_await chooseDay(0);
    co_await press("Buttons/Yes");  // blood
    co_await fight(true);
    co_await leaveResult();
    co_await chooseDay(1);
    co_await press("MenuGUI/StartGameButton/Smith");
    co_await press("MenuGUI/Page/StartBeside");
    co_await fight(false);
    co_await leaveResult();
    while (App::CurrentSceneIndex() != SCENE_MAIN_MENU || LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    std::_Exit(0);
}

// A pause notice there means that the evening never came to its end.
TEST(Evening, LeavesTheLogOfADevelopmentBuildEmpty) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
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

// ---- at the smith's

constexpr int64_t sunset = 638'000'000'000'000'000;

Routine hold(std::string button, int frames) {
    while (!canPress(button)) {
        co_await nextFrame();
    }
    input().press(Input::mouse, middleOf(*world().find(button)));
    while (frames-- > 0) {
        co_await nextFrame();
    }
    input().release(Input::mouse, {});
}
Routine visitSmith() {
    co_await press("MenuGUI/SmithButton");
    co_await press("MenuGUI/StartGameButton/Smith");
    BundlePromotionGUI::Hide();
    const std::string page = "SmithGUI/Page/Body/";
    co_await hold(page + "Arrows/0", 40);
    co_await hold(page + "Queue/Busy/Item", 2);
    co_await press(page + "Side/Switch");
    co_await press(page + "NextBow/Needs/Buy");
    co_await press(page + "Slots/Row/1");
    co_await press("EquipmentGUI/Panel/Row/0");
    std::raise(SIGTERM);
}

// The system ends the game while he works. Each arrow costs a gold, so that both together stay the same.
TEST(Evening, TheSmithKeepsHisWord) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all(folder());
        run(folder(), 3600, [] {
            setClock(sunset);
            Profile::SelectedMapSetting().Normal.emplace().emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 3;
            Profile::StartNewLevel();
            Profile::AddXP(ExperienceDatabase::TotalXPForLevel(7));
            Profile::AddGold(500 - Profile::Gold());
            Profile::Arrows()[size_t(ArrowType::Frozen)]->SetQuantity(7);
            CoroutineHandler::Instance()->startRoutine(visitSmith());
        });
    }, testing::ExitedWithCode(0), "");
    EXPECT_EXIT(play([] {
        setClock(sunset + 600 * ticksPerSecond);
        Smith::Settle();
        const int arrows = Profile::Arrows()[0]->Quantity();
        auto& slots = Equipment::Instance().Slots();
        if (arrows < 40 + 19 || Profile::Gold() + arrows != 500 - 100 + 40) std::_Exit(2);
        if (EquipmentDatabase::EquipmentIndexBySetting(LevelSettingTypeEnum::Man) != 1) std::_Exit(3);
        if (Equipment::Instance().EquippedQuantityByWeapon(*slots.at(1)) != 5) std::_Exit(4);
    }), testing::ExitedWithCode(0), "");
}

}  // namespace
}  // namespace Mirk
