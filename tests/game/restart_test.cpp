// The whole game in processes of their own: what a player has reached is still there after the system has ended it, and a
// development build finds nothing to report.
#include <gtest/gtest.h>
#include <csignal>
#include <filesystem>
#include "app/flow/app.h"
#include "app/global.h"
#include "app/routines/coroutinehandler.h"
#include "battle/gamecontrol.h"
#include "content/sounds/audiomanager.h"
#include "content/tables/levelrewards.h"
#include "devtools/marksman.h"
#include "engine/core/log.h"
#include "engine/scene/world.h"
#include "engine/ui/controls/button.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/records/device.h"
#include "startup/game.h"
#include "startup/rtinvoker.h"

namespace Mirk {
namespace {

using Profile = WexaDataController;

// A run of the game; it ends well when it ends before that many frames.
[[noreturn]] void run(const char* data, int frames, void (*afterStart)()) {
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
    run("data/restart-test", 1000, [] {
        CoroutineHandler::Invoke([] {
            happens();
            std::raise(SIGTERM);
        }, 0.5f);
    });
}

TEST(Restart, ProgressIsThereAgain) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all("data/restart-test");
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
        bool same = Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man) && Profile::Gold() == 150 && Profile::Premium() == 11 &&
                    Profile::CurrentLevel() == 2 && DeviceData::Instance()->Language() == 27 && AudioManager::MusicVolume() == 0.5f;
        if (!same) std::_Exit(2);
    }), testing::ExitedWithCode(0), "");
}

Routine press(std::string button) {
    while (LoadingHandler::IsLoading() || !world().find(button)) {
        co_await nextFrame();
    }
    world().find(button)->get<Button>()->click();
}
Routine fight(bool shoots) {
    while (LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    Marksman player;
    while (GameControl::Instance->IsPlaying()) {
        if (shoots) player.act();
        co_await nextFrame();
    }
}
// One day is won, the next one lost.
Routine evening() {
    co_await press("Canvas/Play");
    co_await press("Buttons/Yes");  // blood
    co_await fight(true);
    co_await press("Victory/Panel/Content/Menu");
    co_await press("Canvas/Play");
    co_await fight(false);
    co_await press("GameOver/Panel/Content/Menu");
    while (App::CurrentSceneIndex() != SCENE_MAIN_MENU || LoadingHandler::IsLoading()) {
        co_await nextFrame();
    }
    std::_Exit(0);
}

// A pause notice there means that the evening never came to its end.
TEST(Evening, LeavesTheLogOfADevelopmentBuildEmpty) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    EXPECT_EXIT({
        std::filesystem::remove_all("data/evening-test");
        run("data/evening-test", 60 * 600, [] {
            Global::IsDebugBuild = true;
            log::listen([](LogLevel, std::string_view line) {
                std::fprintf(stderr, "%.*s\n", int(line.size()), line.data());
                std::_Exit(1);
            });
            CoroutineHandler::Instance()->startRoutine(evening());
        });
    }, testing::ExitedWithCode(0), "");
}

}  // namespace
}  // namespace Mirk
