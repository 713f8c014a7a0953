// The tools that compile the assets, as the build calls them.
#include <gtest/gtest.h>
#include <png.h>
#include <sndfile.h>
#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <numeric>
#include <regex>
#include "common/run.h"

namespace {
using std::string;

// Gives each test a folder of its own and removes it afterwards. The process id in the name keeps
// tests that run at the same time in separate processes apart. The name contains spaces, so a tool
// that splits its paths at spaces fails here.
class Tools : public testing::Test {
protected:
    void SetUp() override { std::filesystem::create_directories(folder); }
    void TearDown() override { std::filesystem::remove_all(folder); }

    string write(const string& name, const string& text) {
        std::ofstream(folder + name) << text;
        return folder + name;
    }
    // Compiles a source; answers what the tool said when it refused.
    string make(const string& name, const string& text, const string& result) {
        // The ending of the name picks the tool: .snd goes to synth, .abc to music, and anything
        // else, here .svg and .carving, to pictures. The ending of the result plays no part in the
        // choice.
        string source = write(name, text), to = folder + result;
        try {
            if (name.ends_with(".snd")) tools::run({TOOLS "/synth", source, to});
            else if (name.ends_with(".abc")) tools::run({TOOLS "/music", source, to, SOUNDFONT, folder});
            else tools::run({TOOLS "/pictures", ASSETS, source, to});
        } catch (const std::exception& refused) {
            // tools::run throws when a tool refuses, and the text of the exception becomes the
            // answer. An empty answer therefore means success, which is what the tests below
            // compare with before they open a result.
            return refused.what();
        }
        return "";
    }
    // Reads a whole sound file as floats, with the channels interleaved. A file that can't be
    // opened gives an empty vector, not an exception.
    std::vector<float> hear(const string& name) {
        SF_INFO info{};
        SNDFILE* file = sf_open((folder + name).c_str(), SFM_READ, &info);
        if (!file) return {};
        // sf_readf_float counts in frames, not in samples, so the buffer needs room for frames
        // times channels. Two seconds of stereo at 44100 are 88200 frames, but 176400 floats.
        std::vector<float> samples(size_t(info.frames * info.channels));
        sf_readf_float(file, samples.data(), info.frames);
        sf_close(file);
        return samples;
    }

    string folder = testing::TempDir() + "the tools " + std::to_string(getpid()) + "/";
};

// A PNG decoded to four bytes per pixel, whatever format the file itself has. If the file can't be
// read, rgba stays empty and at() throws std::out_of_range, so a missing picture fails the test
// that looks at it.
struct Picture {
    png_image png{};
    std::vector<uint8_t> rgba;

    explicit Picture(const string& file) {
        png.version = PNG_IMAGE_VERSION;
        if (!png_image_begin_read_from_file(&png, file.c_str())) return;
        // This has to stand between the two calls: reading the header fills in the file's own
        // format, and both PNG_IMAGE_SIZE and the finishing read go by this field.
        png.format = PNG_FORMAT_RGBA;
        rgba.resize(PNG_IMAGE_SIZE(png));
        png_image_finish_read(&png, nullptr, rgba.data(), 0, nullptr);
    }
    string at(unsigned x, unsigned y) const {
        // Rows follow one another without padding, from the top. In a picture 16 wide, pixel (3,
        // 3) starts at byte (3 * 16 + 3) * 4 = 204. The bounds check sees the offset and not x
        // alone, so an x beyond the width lands in a later row.
        const uint8_t* p = &rgba.at((y * png.width + x) * 4);
        char hex[10];
        std::snprintf(hex, sizeof hex, "%02x%02x%02x%02x", p[0], p[1], p[2], p[3]);
        return hex;
    }
};

TEST_F(Tools, MistakesAreToldWithFileAndLine) {
    struct Case {
        const char *name, *text, *said;
    } cases[] = {
        {"a.svg", "<svg width='9' height='9'>\n<text>x</text></svg>", "a.svg:2: <text> is refused"},
        {"a.svg", "<svg width='9' height='9'>\n\n<path fill='Golden' d='M0 0h9v9z'/></svg>", "a.svg:3: no such colour: Golden"},
        {"a.svg", "<svg width='9'></svg>", "a.svg:1: width and height are missing"},
        {"a.carving", "# a box\nbox Golden 0 0 0 1 1 1", "a.carving:2: no such colour: Golden"},
        {"a.carving", "at 0 0 1\n  bocks Gold 0 0 0  1 1 1", "a.carving:2: no such volume: bocks"},
        {"a.carving", "paint Red Blood\n  box Red 0 0 0  1 1 1", "a.carving:2: nothing can be indented under paint"},
        {"a.carving", "figure Goblin/Nobody", "a.carving:1: no such figure: Goblin/Nobody"},
        {"a.snd", "noise\nsien hz=400", "a.snd:2: no such wave: sien"},
        {"a.snd", "noise len=long", "a.snd:1: no number: long"},
        {"a.snd", "use of=a", "a.snd:1: a recipe can't use itself"},
        {"a.abc", "X:1\nM:4/4\nL:1/8\nQ:1/4=120\nK:C\nC8 | C6 | C8 |\n", "a.abc:6: "},
    };
    for (auto& c : cases) {
        // Should a tool accept the mistake, make answers with an empty string, the search finds
        // nothing and the case fails. The cases after it still run, because EXPECT doesn't end the
        // test.
        string said = make(c.name, c.text, "result");
        EXPECT_NE(said.find(c.said), string::npos) << c.text << "\n" << said;
    }
}

TEST_F(Tools, CodeNamesOnlyWhatThereIs) {
    string clips = write("clips.txt", "hit/wood\nhit/stone\n"), header = folder + "names.h";
    // Answers with the header that was made or with the refusal, so that one table of cases can
    // check both. The tool's path goes in front of the given words and the header's path behind
    // them.
    auto compile = [&](std::vector<string> words) -> string {
        words.insert(words.begin(), TOOLS "/names");
        words.push_back(header);
        try {
            tools::run(words);
            return tools::readFile(header);
        } catch (const std::exception& refused) {
            return refused.what();
        }
    };
    auto sounds = [&](const string& items) { return compile({"sounds", write("sounds.xml", "<sounds>" + items + "</sounds>"), clips}); };
    auto texts = [&](const string& rows) { return compile({"texts", write("texts.tsv", "key\tEnglish\n" + rows)}); };
    auto days = [&](const string& rows) { return compile({"days", write("manifest.xml", "<manifest>" + rows + "</manifest>")}); };
    // The tools run while this table is being filled, one case after the other. They all write the
    // same header, which works because compile reads it back before the next case starts. In the
    // third case one run has to tell three mistakes together. In the last, Count='2' asks for
    // days/elf-1 and days/elf-2: the first has an entry whose GUID takes its place, the second has
    // none and keeps its path.
    struct {
        string made, said;
    } cases[] = {
        {sounds("<AudioItem Name='Hits/wood.wav' AudioClips='hit/wood; hit/stone'/>"), " Hits_wood_wav = GeneratedAudioObject(\"Hits/wood.wav\");\n"},
        {sounds("<AudioItem Name='a/b' AudioClips='hit/wood'/>\n<AudioItem Name='a_b' AudioClips='hit/wood'/>"), "sounds.xml:2: twice in the catalogue: a_b"},
        {sounds("<AudioItem Name='7' AudioClips=''/>\n<AudioItem Name='a' AudioClips='hit/wood;hit/wool'/>"),
         "sounds.xml:1: not the name of a sound: \"7\"\n" + folder + "sounds.xml:1: 7 has no clip\n" + folder + "sounds.xml:2: no such clip: hit/wool"},
        {texts("exit\tLeave\n# Bows\nexit@phone\tGo\n"), "{\n    static constexpr std::string_view exit = \"exit\";\n\n"
                                                         "    static std::string_view get_exit() { return LanguageManager::Get(exit); }\n}"},
        {texts("exit\tLeave\nlast-day\tDay 24\n"), "texts.tsv:3: code can't name a text \"last-day\""},
        {days("<days Map='Elf' GUID='days/elf-' Count='2'/><day GUID='bf5d' Path='days/elf-1'/>"), " label_Elf_Days[] = { \"bf5d\", \"days/elf-2\" };\n"},
    };
    for (auto& c : cases) EXPECT_NE(c.made.find(c.said), string::npos) << c.made;
}

TEST_F(Tools, DrawingsTakeTheirColoursFromThePalette) {
    // The square covers the left four of eight units, which are pixels 0 to 7 of 16. Pixel (3, 3)
    // therefore lies inside it, and pixel (12, 3) on ground that stays transparent.
    string source = "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='4' data-border='1 2 3 1'><path fill='Oak+Ink:50' d='M0 0h4v4h-4z'/></svg>";
    ASSERT_EQ(make("half.svg", source, "half.png"), "");
    Picture picture(folder + "half.png");
    ASSERT_EQ(picture.png.width, 16u) << "two pixels for each unit";
    EXPECT_EQ(picture.at(3, 3), "5d3f3cff");
    EXPECT_EQ(picture.at(12, 3), "00000000");

    // An ofstream doesn't create folders, so this one must exist before write is called. The table
    // names the picture by its path below pictures, without the ending, and then gives width,
    // height and the four border numbers in units, not in pixels.
    std::filesystem::create_directories(folder + "pictures/kit");
    tools::run({TOOLS "/pictures", ASSETS, "--measures", folder + "table", write("pictures/kit/half.svg", source)});
    EXPECT_EQ(tools::readFile(folder + "table"), "kit/half 8 4 1 2 3 1\n");
}

// One sun for everything: the planes of a turned box show which step of its light they get.
TEST_F(Tools, CarvingsStandInTheLightOfOneSun) {
    string light = "ffbe34ff", middle = "c38831ff", shade = "7c4e32ff";
    // The two points lie in one row, left and right of the edge that a turn brings forward.
    // Without a turn they share a plane and a colour. At -45 and -60 the left one stays light,
    // while the right one drops to the middle step and then to the shade.
    struct Case {
        const char* turn;
        string left, right;
    } cases[] = {{"0", light, light}, {"-45", light, middle}, {"-60", light, shade}};
    for (auto& c : cases) {
        ASSERT_EQ(make("box.carving", string("picture 96 96 pitch 0\nat 0 0 0 turn 0 ") + c.turn + " 0\n  box Gold  0 0 0  1 1 1\n", "box.png"), "");
        Picture picture(folder + "box.png");
        EXPECT_EQ(picture.at(80, 96), c.left) << c.turn;
        EXPECT_EQ(picture.at(116, 96), c.right) << c.turn;
        EXPECT_EQ(picture.at(2, 2), "00000000");
    }
}

TEST_F(Tools, PortraitsAreMadeAgainWhenTheirRigChanges) {
    string source = write("scout.carving", "picture 40 100\nfigure Goblin/Scout of Head");
    tools::run({TOOLS "/pictures", ASSETS, source, folder + "scout.png", folder + "scout.d"});
    // In a make rule a space separates two files, so spaces within a path need a backslash before
    // them. The test's folder has such spaces in its name.
    auto listed = [](const string& path) { return std::regex_replace(path, std::regex(" "), "\\ "); };
    // The rule names the picture, then its source, then the rig that the figure comes from.
    // Without the rig in this list, a change to it would leave the old portrait standing.
    EXPECT_EQ(tools::readFile(folder + "scout.d"), listed(folder + "scout.png") + ": " + listed(source) + " " + listed(ASSETS "/rigs/Goblin.txt") + "\n");
    EXPECT_NE(Picture(folder + "scout.png").at(40, 38), "00000000");
}

TEST_F(Tools, SoundsAreEqualEachTimeAndLoopsHaveNoSeam) {
    // The loop takes its .1 seconds off the length: .6 - .1 leaves .5 seconds, or 22050 samples at
    // 44100.
    string wind = "noise low=300 len=.6 attack=.01 hold=.5 curve=1\nloop len=.1\nlevel gain=.5\n";
    ASSERT_EQ(make("wind.snd", wind, "wind.wav"), "");
    ASSERT_EQ(make("wind.snd", wind, "again.wav"), "");
    EXPECT_EQ(tools::readFile(folder + "wind.wav"), tools::readFile(folder + "again.wav"));

    auto samples = hear("wind.wav");
    // This ends the test if nothing could be read, so front() and back() below have samples to
    // look at.
    ASSERT_NEAR(double(samples.size()), 0.5 * 44100, 2);
    float peak = 0, largestStep = 0;
    for (size_t i = 1; i < samples.size(); ++i) {
        peak = std::max(peak, std::fabs(samples[i]));
        largestStep = std::max(largestStep, std::fabs(samples[i] - samples[i - 1]));
    }
    // The gain of .5 times 0.89 makes 0.445. The test of the takes below expects the same factor.
    EXPECT_NEAR(peak, 0.445, 0.01);
    // When the loop starts over, the last sample is followed by the first. That step may be little
    // larger than the largest one within the sound, or the seam would click.
    EXPECT_LE(std::fabs(samples.front() - samples.back()), largestStep * 1.5f);
}

TEST_F(Tools, OneLineMakesAnotherTakeOfASound) {
    ASSERT_EQ(make("hum.snd", "sine hz=441 len=.2 curve=1\nlevel gain=.4\n", "hum.wav"), "");
    // This source names hum without a path, so it needs the hum.snd that the line above has
    // written into the same folder.
    ASSERT_EQ(make("hum-2.snd", "use of=hum seed=2\n", "hum-2.wav"), "");
    // The largest absolute value of a range, or 0 if it is empty. Reducing in any order is fine
    // here, because the maximum doesn't depend on it.
    auto loudest = [](auto from, auto to) { return std::transform_reduce(from, to, 0.f, [](float a, float b) { return std::max(a, b); }, fabsf); };
    auto first = hear("hum.wav"), second = hear("hum-2.wav");
    EXPECT_NE(first, second);
    for (auto& take : {first, second}) {
        EXPECT_NEAR(loudest(take.begin(), take.end()), 0.4f * 0.89f, 0.002f);
        // The last 882 samples are 20 milliseconds at 44100.
        EXPECT_LT(loudest(take.end() - 882, take.end()), 0.05f) << "it sinks to silence, and isn't cut off";
    }
}

TEST_F(Tools, TunesThatLoopEndWithTheirLastBar) {
    // Both voices fill two bars of three quarters: ccc/c/ is 1 + 1 + 1/2 + 1/2. The second voice
    // has nothing but rests and mustn't change the length.
    string fiddle = "V:1\n%%MIDI program 110\nccc/c/ | ccc |\n", nobody = "V:2\nz3 | z3 |\n";
    // At 180 quarters a minute a quarter lasts a third of a second, and a bar of three lasts one
    // second.
    string notes = "X:1\nM:3/4\nL:1/4\nQ:1/4=180\n%%loop\nK:C\n" + fiddle + nobody;
    ASSERT_EQ(make("tune.abc", notes, "tune.ogg"), "");
    auto samples = hear("tune.ogg");
    ASSERT_EQ(samples.size(), 2 * 2 * 44100u);  // two bars of a second each, two channels
    // A window is 4410 frames of two channels, a tenth of a second, and 176400 samples hold
    // exactly 20 of them, so the last window ends with the data. The shortest note lasts a sixth
    // of a second, so a silent window means that a note has stopped early.
    for (size_t at = 0, tenth = 8820; at < samples.size(); at += tenth)
        EXPECT_GT(*std::max_element(&samples[at], &samples[at] + tenth), 0.02f) << "a note was cut short by the one before it";
    ASSERT_EQ(make("tune.abc", notes, "again.ogg"), "");
    EXPECT_EQ(tools::readFile(folder + "tune.ogg"), tools::readFile(folder + "again.ogg"));
}

// Each case changes one value of the game's own tables.
TEST_F(Tools, TablesTellWhereAMistakeIs) {
    struct Case { const char *file, *from, *to, *said; };
    for (auto [file, from, to, said] : std::initializer_list<Case>{
             {"EnemyDatabase", "RunSpeed=\"1.5\"", "RunSpeed=\"0\"", "needs health and speed"},
             {"EnemyDatabase", "<ScareCrow ", "<Scarecrow ", "here comes ScareCrow"},
             {"EnemyDatabase", "TutorialID=\"63\"", "TutorialID=\"64\"", "no profile can remember"},
             {"EnemyDatabase", "\"goblin_fat\"", "\"goblin_round\"", "needs the text mission_kill_goblin_round"},
             {"WexaSettings", "\"reward_gold\"", "\"reward_golden\"", "names the text reward_golden"},
             {"ArrowDatabase", "LineColor=\"Ice\"", "LineColour=\"Ice\"", "has no field LineColour"},
             {"ArrowDatabase", "\"icons/arrow-ice\"", "\"icons/arrow-iced\"", "names the picture icons/arrow-iced"},
             {"MirkBundleManifest", "\"bows/man-1\"", "\"bows/man-9\"", "there is no picture bows/man-9"},
             {"TrapDatabase", "\"7 6 5 4\"", "\"7 6 5\"", "needs four levels of each property"},
             {"PathDatabase", "sentry=\"0.7\"", "sentry=\"0.5\"", "leaves the sentry no room to shoot"},
             {"PurchaseItemDatabase", "ID=\"gold_pack_4\"", "ID=\"gold_pack_3\"", "needs an ID of its own"},
             {"PurchaseItemDatabase", "elf_gem_reward;", "elf_gems;", "holds elf_gems, which isn't there"},
             {"WexaLevelSettings", "minPause=\"1:1.4", "minPause=\"1:9", "day 1 needs pauses"},
             {"LanguageManager", "\nyes\t", "\nyes@console\t", "needs the key without a device above it"},
             {"WexaLevelSettings", "name=\"GoblinMage\"", "name=\"GoblinMagic\"", "there is no enemy GoblinMagic"},
         }) {
        // Each case starts from fresh tables. Otherwise the mistake of the case before would still
        // be there, and the tool might tell that one instead.
        std::filesystem::remove_all(folder + "tables");
        std::filesystem::copy(ASSETS "/tables", folder + "tables");
        // The palette lies beside the tables and outlives the removal above, so from the second
        // case on it is already there. Without the option, copy_file would throw.
        std::filesystem::copy_file(ASSETS "/palette.txt", folder + "palette.txt", std::filesystem::copy_options::overwrite_existing);
        string name = string("tables/") + file + (string(file) == "LanguageManager" ? ".tsv" : ".xml"), text = tools::readFile(folder + name);
        size_t at = text.find(from);
        // If the game's tables have changed so that the text is gone, the case has lost its
        // meaning. Stopping here also keeps replace from being called with npos. Where the text
        // occurs several times, just the first place is changed.
        ASSERT_NE(at, string::npos) << from;
        write(name, text.replace(at, string(from).size(), to));
        try {
            tools::run({TOOLS "/tables", folder + "tables", folder, TOOLS "/../assets/pictures.txt"});
            // Reached when the tool accepts the broken table. It marks the failure and lets the
            // other cases run.
            ADD_FAILURE() << said;
        } catch (const std::exception& refused) {
            string what = refused.what();
            // The message has to name the table that was changed, even where the mistake is a
            // reference to something in another one, such as a text or a picture.
            EXPECT_NE(what.find(name + ":"), string::npos) << what;
            EXPECT_NE(what.find(said), string::npos) << what;
        }
    }
}

}  // namespace
