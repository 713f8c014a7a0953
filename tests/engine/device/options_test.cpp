/*
 * Tests how command line words become options, and that a wrong word throws instead of being
 * passed over.
 */
#include "engine/device/options.h"
#include <cmath>
#include <gtest/gtest.h>

using namespace engine;
namespace {

// The words are taken by value, so their writable characters stay alive until the options are
// read. No program name stands in front.
Options read(std::vector<std::string> words) {
    std::vector<char*> arguments;
    for (auto& w : words) arguments.push_back(w.data());
    return readOptions(arguments);
}

TEST(Options, AreRead) {
    Options o = read({"--headless", "--size", "960x540", "--speed=max", "--frames", "90", "--seed", "4294967295", "--clock", "2024-02-29T01:02:03",
                      "--screenshot", "a@b.png@5", "--screenshot", "c.png@9", "--scene", "range"});
    EXPECT_TRUE(o.headless && o.driven() && std::isinf(o.speed));
    EXPECT_EQ(o.width, 960);
    EXPECT_EQ(o.height, 540);
    EXPECT_EQ(o.frames, 90);
    EXPECT_EQ(o.seed, 4294967295u);
    // Ticks of 100 ns since the year 1: 1709168523 seconds after 1970 times 10,000,000, plus
    // 621355968000000000.
    EXPECT_EQ(o.clock, 638447653230000000);
    ASSERT_EQ(o.screenshots.size(), 2u);
    EXPECT_EQ(o.screenshots[0].file, "a@b.png");
    EXPECT_EQ(o.screenshots[1].frame, 9);
    EXPECT_FALSE(read({}).driven());
}

TEST(Options, WrongOnesAreRefused) {
    for (auto& words : std::vector<std::vector<std::string>>{
             {"range"}, {"--nothing"}, {"--headless=1"}, {"--frames"}, {"--frames", "0"}, {"--frames", "5x"}, {"--size", "1280"}, {"--size", "0x0"},
             {"--speed", "0"}, {"--speed", "nan"}, {"--seed", "-1"}, {"--clock", "2023-02-29"}, {"--clock", "2024-01-01 10:00"}, {"--screenshot", "a.png"}, {"--scene", ""}})
        EXPECT_THROW(read(words), WrongOption) << words.back();
}

}  // namespace
