// The range as a player finds it: pointers from a script, the real scene, and what was heard.
#include <algorithm>
#include <filesystem>
#include <limits>
#include <gtest/gtest.h>
#include <sndfile.h>
#include "engine/core/log.h"
#include "range/range.h"

namespace {

// How loud the beginning, up to `from`, and the rest of a recording are at their loudest. Seconds.
std::pair<float, float> loudness(const std::string& file, double from) {
    SF_INFO info{};
    SNDFILE* in = sf_open(file.c_str(), SFM_READ, &info);
    if (!in) return {};
    std::vector<float> samples(size_t(info.frames * info.channels));
    sf_readf_float(in, samples.data(), info.frames);
    sf_close(in);
    auto cut = samples.begin() + std::min<ptrdiff_t>(ptrdiff_t(samples.size()), ptrdiff_t(from * info.samplerate) * info.channels);
    auto loudest = [](auto begin, auto end) { return begin == end ? 0 : *std::max_element(begin, end); };
    return {loudest(samples.begin(), cut), loudest(cut, samples.end())};
}

TEST(Range, ArrowsMeetHeadChestAndLegOfARunningGoblin) {
    std::string told;
    int id = engine::log::listen([&](engine::LogLevel level, std::string_view line) {
        told += std::string(level == engine::LogLevel::Message ? "" : "COMPLAINT ") + std::string(line) + "\n";
    });
    engine::Options options;
    options.headless = true;
    options.speed = std::numeric_limits<double>::infinity();
    options.frames = 2000;  // the script ends it before
    options.scene = "range";
    options.data = "data/range-test";
    options.input = SCENARIOS "/range.txt";
    options.sound = "data/range-test.wav";
    std::filesystem::create_directories(options.data);
    EXPECT_EQ(engine::run(options, range::game()), 0);
    engine::log::unlisten(id);

    EXPECT_EQ(told, "a goblin falls, hit in the HeadZone\na goblin falls, hit in the ChestZone\na goblin falls, hit in the LegZoneRight\n");
    auto [steps, shots] = loudness(options.sound, 1.4);  // the bow is drawn after 1.5 s
    EXPECT_GT(steps, 0.002f);
    EXPECT_GT(shots, steps * 2);
}

}  // namespace
