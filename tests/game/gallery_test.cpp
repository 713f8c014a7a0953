// The gallery as a player finds it: a script opens and closes all there is, and nothing complains or stays behind.
#include <filesystem>
#include <limits>
#include <gtest/gtest.h>
#include "app/routines/coroutinehandler.h"
#include "engine/core/log.h"
#include "startup/game.h"
#include "startup/rtinvoker.h"
#include "ui/gallery/gallery.h"
#include "ui/panels/common.h"

namespace Mirk {
namespace {

std::string told;
int opened = 0;
bool left = false;  // something that holds the fingers up, or stands in the way

[[noreturn]] void playGallery() {
    engine::log::listen([](engine::LogLevel level, std::string_view line) {
        if (level != engine::LogLevel::Message) told += std::string(line) + "\n";
    });
    engine::Options options;
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    options.scene = "interface";
    options.data = "data/gallery-test";
    options.input = SCENARIOS "/gallery.txt";
    engine::Game all = game();
    all.afterFirstScene = [] {
        RTInvoker::OnASL();
        CoroutineHandler::WaitForAction([] {
            bool open = GalleryPanel::Initialized() && GalleryPanel::Instance()->IsActive();
            opened += open;
            left = open || Common::UITransitionCount() || PurchaseGUIPool::GetLatestActive();
            return true;
        });
    };
    int code = engine::run(options, all);
    std::cerr << told;
    std::exit(code || !told.empty() || !opened || left);
}

TEST(Gallery, CanBePlayedThrough) {
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    std::filesystem::create_directories("data/gallery-test");
    EXPECT_EXIT(playGallery(), testing::ExitedWithCode(0), "");
}

}  // namespace
}  // namespace Mirk
