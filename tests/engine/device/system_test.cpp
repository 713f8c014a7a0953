#include "engine/device/system.h"
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <cstdlib>
#include <filesystem>
#include "engine/device/folders.h"
#include "engine/device/pace.h"

using namespace engine;
namespace {

// The environment for one test.
struct Setting {
    std::string name, before;
    bool was;
    Setting(std::string n, const char* value) : name(std::move(n)), was(std::getenv(name.c_str())) {
        if (was) before = std::getenv(name.c_str());
        value ? setenv(name.c_str(), value, 1) : unsetenv(name.c_str());
    }
    ~Setting() { was ? setenv(name.c_str(), before.c_str(), 1) : unsetenv(name.c_str()); }
};

TEST(System, LanguageFollowsTheEnvironment) {
    struct {
        const char *language, *all, *messages, *lang;
        Language expected;
    } cases[] = {
        {nullptr, nullptr, nullptr, nullptr, {"en", "", ""}},
        {nullptr, nullptr, nullptr, "pl_PL.UTF-8", {"pl", "PL", ""}},
        {nullptr, "", "de_AT@euro", "pl_PL", {"de", "AT", ""}},
        {nullptr, "zh_Hant_TW.UTF-8", "de_DE", "pl_PL", {"zh", "TW", "Hant"}},
        {"fr:en", nullptr, nullptr, "pl_PL.UTF-8", {"fr", "", ""}},
        {"fr:en", "C.UTF-8", nullptr, "pl_PL.UTF-8", {"en", "", ""}},
    };
    for (auto& c : cases) {
        Setting a("LANGUAGE", c.language), b("LC_ALL", c.all), d("LC_MESSAGES", c.messages), e("LANG", c.lang);
        EXPECT_EQ(systemLanguage(), c.expected) << c.expected.code;
    }
}

TEST(System, OnlyPagesAreOpened) {
    openLinksInLogOnly();
    EXPECT_TRUE(openLink("https://example.org/a?b=c&d"));
    for (auto link : {"file:///etc/passwd", "/bin/sh", "--help", "javascript:alert(1)", ""}) EXPECT_FALSE(openLink(link)) << link;
}

TEST(System, TheDataFolderIsThePlayersOwn) {
    auto folder = std::filesystem::temp_directory_path() / ("folders" + std::to_string(getpid()));
    {
        Setting shared("XDG_DATA_HOME", (folder / "share").c_str());
        setDataFolder("game");
        EXPECT_EQ(dataFolder(), folder / "share/game");
        EXPECT_TRUE(std::filesystem::is_directory(dataFolder()));
        setDataFolder("game", folder / "else/where");
        EXPECT_EQ(dataFolder(), folder / "else/where");
    }
    Setting shared("XDG_DATA_HOME", "not/absolute"), home("HOME", folder.c_str());
    setDataFolder("game");
    EXPECT_EQ(dataFolder(), folder / ".local/share/game");
    EXPECT_THROW(setDataFolder("game", "/proc/nothing"), std::runtime_error);
    std::filesystem::remove_all(folder);
}

// How many of the frames in a second of real time were drawn, and how many there were, on a machine
// that needs so long for the drawing and has such a display.
std::pair<int, int> second(double drawing, double refresh, int rate = 60) {
    Pace pace(rate, 0);
    double now = 0;
    int drawn = 0, frames = 0;
    while (now < 10) {
        now += pace.wait(now);
        frames += pace.begin(now) + 1;
        ++drawn;
        now += drawing;
        if (refresh > 0) now = std::ceil(now * refresh - 1e-6) / refresh;  // the picture waits for the display
    }
    return {int(std::lround(drawn / 10.)), int(std::lround(frames / 10.))};
}

TEST(Pace, KeepsSixtyFramesASecond) {
    EXPECT_EQ(second(0.001, 0), std::pair(60, 60));
    EXPECT_EQ(second(0.030, 0), std::pair(33, 60));      // slow drawing: the others go undrawn
    EXPECT_EQ(second(0.050, 60), std::pair(20, 60));
    EXPECT_EQ(second(0.001, 144), std::pair(60, 60));
    EXPECT_EQ(second(0.200, 0), std::pair(5, 25));       // hopeless: the game slows down instead of freezing
    EXPECT_EQ(second(0.002, 144, 144), std::pair(144, 144));
    EXPECT_EQ(second(0.010, 144, 144), std::pair(72, 143));
    EXPECT_EQ(second(0.030, 240, 240), std::pair(30, 239));  // a slow machine at a fast display: no slow motion
    EXPECT_EQ(second(0.002, 50, Pace::rateFor(50)), std::pair(50, 99));
    for (double refresh : {59.94, 60.05}) {              // such a display leads: each frame is shown once
        Pace pace(60, 0);
        int undrawn = 0;
        double now = 0, shown = 0, twice = 0;            // pictures of the display, by number
        while (shown < 10'000) {
            if (double wait = pace.wait(now)) now += wait + 0.0001;  // nobody wakes in time to the moment
            undrawn += pace.begin(now);
            const double next = std::ceil((now + 0.002) * refresh);
            twice += next - shown - 1;
            shown = next;
            now = shown / refresh;
        }
        EXPECT_EQ(undrawn, 0) << refresh;
        EXPECT_LE(twice, 1) << refresh;
    }
}

}  // namespace
