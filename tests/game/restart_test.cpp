// The whole game in processes of their own: what a player has reached is still there after the system has ended it.
#include <gtest/gtest.h>
#include <csignal>
#include <filesystem>
#include "app/routines/coroutinehandler.h"
#include "content/sounds/audiomanager.h"
#include "content/tables/levelrewards.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/records/device.h"
#include "startup/game.h"
#include "startup/rtinvoker.h"

namespace Mirk {
namespace {

using Profile = WexaDataController;

// Starts the game, lets something happen after its first frames, and ends it as the system does.
[[noreturn]] void play(void (*deeds)()) {
    static void (*happens)();
    happens = deeds;
    engine::Options options;
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    options.frames = 1000;
    options.data = "data/restart-test";
    engine::Game all = game();
    all.afterFirstScene = [] {
        RTInvoker::OnASL();
        CoroutineHandler::Invoke([] {
            happens();
            std::raise(SIGTERM);
        }, 0.5f);
    };
    int code = engine::run(options, all);
    std::exit(time.frame < 900 && !code ? 0 : 1);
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

}  // namespace
}  // namespace Mirk
