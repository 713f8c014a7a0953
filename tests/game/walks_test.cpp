// A runner that can't fail is worth nothing: each of these small scenes has a fault that would stop a player, and the walk must name it.
#include <gtest/gtest.h>
#include <filesystem>
#include <fstream>
#include "devtools/types.h"
#include "devtools/walks/reportingtestsrunner.h"
#include "devtools/walks/uitest.h"
#include "devtools/workshop.h"
#include "engine/device/folders.h"
#include "engine/scene/template.h"
#include "engine/ui/text/text.h"
#include "foundation/files/filehelper.h"
#include "foundation/lists/search.h"
#include "persistence/json/jsonmapper.h"
#include "persistence/player.h"
#include "startup/game.h"

namespace Mirk {
namespace {

// Its routine comes to a regular end. The line in the log alone has to make the walk fail.
struct ComplainingTest : UITest {
    Routine Test() override {
        log::error("the well is dry");
        co_return;
    }
};
// Ends with the outcome the graph asks for by Choice, or with none if Choice is empty or unknown.
// Results() names the outcomes that an edge may wait for.
struct ChoosingTest : UITest {
    std::string Choice;
    Routine Test() override {
        Result = Choice == "Left" ? "Left" : Choice == "Right" ? "Right" : "";
        co_return;
    }
    std::vector<std::string_view> Results() const override { return {"Left", "Right"}; }
};

// The scene is put on a canvas called Sheet, and the steps are the nodes of the graph from 2 on.
// The cause is used twice, as a pattern for the error output and as plain text in the report, so
// it has to be right as both.
struct Case {
    const char *name, *scene, *steps, *cause;  // no cause: it comes to its end
};
// Googletest finds this by its name and prints the case by it instead of by its bytes.
void PrintTo(const Case& walk, std::ostream* out) { *out << walk.name; }

constexpr const char* button = R"(<use template="Kit/Button" name="Go" size="200 80"/>)";
// Node 2 presses Go, with 5 seconds to do so, and leads on to node 1, where every walk ends.
constexpr const char* press = R"({"id": 2, "FixtureType": "PressTest", "Data": {"Path": "Go", "Seconds": "5"}, "events": [{"targetId": 1}]})";

// A name serves as name of the test, of the graph and of the report's folder. It must be unique
// and made of letters, digits or underscores.
const Case cases[] = {
    {"Sound", button, press, nullptr},
    {"PlateOverButton", R"(<use template="Kit/Button" name="Go" size="200 80"/><rect name="Plate" size="300 100"><Image/></rect>)", press, "Go lies under /Scene/Sheet/Plate"},
    {"ButtonOutside", R"(<use template="Kit/Button" name="Go" at="3000 0" size="200 80"/>)", press, "Go can't be touched at"},
    {"DeafButton", R"(<rect name="Go" size="200 80"><Image/></rect>)", press, "Go does not have a Button component attached"},
    {"ErrorInTheLog", button, R"({"id": 2, "FixtureType": "ComplainingTest", "events": [{"targetId": 1}]})", "the well is dry"},
    {"EndlessStep", button, R"({"id": 2, "FixtureType": "WaitforLevelToStart", "Data": {"Seconds": "2"}, "events": [{"targetId": 1}]})", "it took longer than 2 s: WaitforLevelToStart.2 waited for BoolCondition"},
    {"MissingButton", button, R"({"id": 2, "FixtureType": "PressTest", "Data": {"Path": "Go/Label/Sign", "Seconds": "2"}, "events": [{"targetId": 1}]})", "but all that is there is Go"},
    {"PanelWithoutExit", R"(<use template="Kit/Button" name="Go" size="200 80"/><rect name="Panel" anchors="0 0 1 1" size="0 0"><Image/></rect>)",
     R"({"id": 2, "FixtureType": "WaitforLevelToStart", "events": [{"targetId": 1}]})", "a dead end: nothing could be pressed"},
    {"MisspeltOutcome", button, R"({"id": 2, "FixtureType": "WaitforLevelEndTest", "events": [{"targetId": 1, "ResultTypeString": "OnVictroy"}]})", "node 2: it has no outcome OnVictroy"},
    {"WayWithoutEnd", button, R"({"id": 2, "FixtureType": "ChoosingTest", "Data": {"Choice": "Left"}, "events": [{"targetId": 1, "ResultTypeString": "Right"}]})", "no path leads on to Stop"},
    {"LeftWithoutOutcome", button, R"({"id": 2, "FixtureType": "ChoosingTest", "events": [{"targetId": 3, "ResultTypeString": "Left"}, {"targetId": 1}]}, {"id": 3, "FixtureType": "ComplainingTest"})", nullptr},
    {"NoStep", button, R"({"id": 2, "events": [{"targetId": 1}]})", "no step was run"},
};

std::string reportsOf(const Case& walk) { return programFolder() + "/test-report/" + walk.name; }

// Runs in a process of its own and ends it: the engine's result becomes the exit code that the
// test looks at.
[[noreturn]] void play(const Case& walk) {
    // Static, because the functions handed to the game below capture nothing and still have to
    // find the case.
    static const Case* played;
    played = &walk;
    engine::Options options;
    options.headless = true;
    // No frame waits for the real clock, so even the walks that run into their limit are over
    // soon.
    options.speed = std::numeric_limits<double>::infinity();
    // Lies inside the reports' folder, which is emptied before each walk, so every player starts
    // anew.
    options.data = reportsOf(walk) + "/data";
    // One minute of play, a last bound for a walk that doesn't end by itself.
    options.frames = 60 * 60;
    engine::Game game{.title = "walk", .folder = "walk"};
    game.describe = [](Types& types) {
        workshop().describe(types);
        types.add<ComplainingTest, UITest>("ComplainingTest");
        auto d = types.add<ChoosingTest, UITest>("ChoosingTest");
        FIELD(d, Choice);
    };
    game.afterFirstScene = [] {
        // The names made here come back in the complaints: a plate in the case's scene is reported
        // as /Scene/Sheet/Plate.
        const std::string scene = std::string("<object name=\"Scene\"><use template=\"Kit/Events\"/><use template=\"Kit/Canvas\" name=\"Sheet\">") + played->scene + "</use></object>";
        Template::parse(scene, "test")->make();
        // The runner gets quit to call when it is done. That ends the loop of the engine and leads
        // on to the exit.
        ReportingTestsRunner::Start(played->name, reportsOf(*played), quit);
    };
    std::exit(engine::run(options, game));
}

class Walks : public testing::TestWithParam<Case> {};

TEST_P(Walks, FailOnWhatStopsAPlayer) {
    // In this style the program is started afresh for the walk instead of being forked with its
    // threads. The child runs this test from its beginning, so all that stands before EXPECT_EXIT
    // happens twice and must bear it.
    testing::GTEST_FLAG(death_test_style) = "threadsafe";
    const Case& walk = GetParam();
    const std::string file = stateScene::FileOf(walk.name);
    // Old reports would otherwise be read below as those of this walk.
    std::filesystem::remove_all(reportsOf(walk));
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    // The frame of each graph: node 0 leads to 2, the first step of the case, and 1 is the stop.
    std::ofstream(file) << R"({"states": [{"id": 0, "events": [{"targetId": 2}]}, {"id": 1}, )" << walk.steps << "]}";
    // The first proof is what the process leaves behind: exit code 1 and the cause in the error
    // output, or 0 and the line of success if the case has no cause.
    EXPECT_EXIT(play(walk), testing::ExitedWithCode(walk.cause ? 1 : 0), walk.cause ? walk.cause : "ALL UI TESTS PASSED");
    std::filesystem::remove(file);

    std::string reports;
    for (auto& report : std::filesystem::directory_iterator(reportsOf(walk)))
        if (report.path().extension() == ".xml") reports += FileHelper::ReadAllText(report.path());
    // The second proof is the written report. It must hold a failure just when a cause is given,
    // and the cause has to stand inside that failure, not merely somewhere in the file.
    const size_t failure = reports.find("<failure");
    EXPECT_EQ(failure != reports.npos, walk.cause != nullptr);
    EXPECT_TRUE(!walk.cause || reports.substr(failure, reports.find("</failure>") - failure).find(walk.cause) != reports.npos) << reports;
}
INSTANTIATE_TEST_SUITE_P(, Walks, testing::ValuesIn(cases), [](auto& info) { return info.param.name; });

// ---- what steps wait for

struct Steps : Player {
    Steps() {
        if (!findType("LevelScene")) game().describe(types);
        if (!findType("stateScene")) describeDevtools(types);
    }
};

// A condition gives no text when it is fulfilled, and otherwise says what is wrong: other words,
// no text at all, or an object that is switched off and so counts as not there.
TEST_F(Steps, SayWhatTheyWaitFor) {
    SceneObject& sheet = Template::parse(R"(<use template="Kit/Canvas" name="Sheet"><rect name="Title"><Text text="Options"/></rect><rect name="Off" active="false"/><rect name="Plate"/></use>)", "test")->make();
    for (auto& [path, text, says] : std::initializer_list<std::tuple<const char*, const char*, const char*>>{
             {"Sheet/Title", "Options", ""},
             {"Sheet/Title", "Shop", "Label Sheet/Title\n text expected: Shop,\n actual: Options"},
             {"Sheet/Plate", "Shop", "Label object Sheet/Plate has no Text attached"},
             {"Sheet/Off", "Shop", "Label object Sheet/Off does not exist"}})
        EXPECT_EQ(LabelTextAppeared(path, text).ToString(), says);
    ObjectAppeared<> appeared("Sheet/Title");
    EXPECT_TRUE(appeared.Satisfied() && !ObjectDisappeared<>("Sheet/Title").Satisfied());
    // Still active, but shrunk to nothing, which no player could see.
    sheet.transform().setLocalScale(0);
    EXPECT_FALSE(appeared.Satisfied());
    EXPECT_EQ(SceneLoaded("Level1").ToString(), "SceneLoaded 'Level1'");
    EXPECT_EQ(&FindUIElement<engine::Text>("Title"), sheet.find("Title")->get<engine::Text>());
    // Plate is there but carries no text. The search has to complain instead of handing back
    // nothing.
    EXPECT_THROW(FindUIElement<engine::Text>("Plate"), std::runtime_error);
}

// ---- graphs

struct Graphs : Steps {
    ~Graphs() override { std::filesystem::remove(file); }
    void write(const std::string& text) const {
        std::filesystem::create_directories(std::filesystem::path(file).parent_path());
        FileHelper::WriteAllText(file, text);
    }
    // The number of the process keeps test programs that run side by side from writing to the same
    // file. The name is declared first because the file's path is made from it.
    const std::string name = "Graph" + std::to_string(getpid()), file = stateScene::FileOf(name);
};

TEST_F(Graphs, AreRefusedWhereTheyNameWhatIsNotThere) {
    // Each pair is the nodes of a graph and a part of the complaint they must bring. One graph
    // names itself as its own piece, which would never end, and the last breaks off in the middle,
    // where the complaint has at least to name the graph.
    const std::pair<std::string, std::string> faults[] = {
        {R"({"id": 0, "FixtureType": "OpenSmithTset"})", "node 0: there is no step OpenSmithTset"},
        {R"({"id": 0, "events": [{"targetId": 7}]})", "node 0: there is no node 7 to go to"},
        {R"({"id": 0, "events": [{"targetId": 0, "Type": 3}]})", "no edge has the type 3"},
        {R"({"id": 0, "FixtureType": "PressTest", "Data": {"Pth": "Go"}})", "node 0: it has no field Pth"},
        {R"({"id": 0}, {"id": 0})", "another one has the same id"},
        {R"({"id": 2})", "has no node 0 to begin with"},
        {R"({"id": 0, "FixtureSceneString": ")" + name + "\"}", "contains itself"},
        {R"({"id": 0, "FixtureSceneString": "../Profile"})", "no name of a graph: '../Profile'"},
        {R"({"id": )", "graph " + name},
    };
    for (auto& [nodes, complaint] : faults) {
        write("{\"states\": [" + nodes + "]}");
        try {
            // Refused means thrown while loading, before any step is run. If the call returns,
            // that is the failure.
            stateScene::LoadScene(name);
            ADD_FAILURE() << "it was taken: " << nodes;
        } catch (const std::exception& e) {
            EXPECT_NE(std::string(e.what()).find(complaint), std::string::npos) << e.what();
        }
    }
}

// Screens can be started alone and has to be in the list. The others are used inside larger graphs
// and have to stay out of it.
TEST_F(Graphs, ThatArePiecesOfOthersArentOffered) {
    const auto names = stateScene::availableScenes();
    EXPECT_TRUE(Contains(names, std::string("Screens")));
    for (std::string piece : {"Yard", "Smith", "Pause", "OpenSignIn"}) EXPECT_FALSE(Contains(names, piece)) << piece;
}

TEST_F(Graphs, LeadOnByOutcomeAndByTime) {
    stateScene made = stateScene::CreateNew();
    // The new graph already has nodes 0 and 1, so these five become 2 to 6: Battle is 2, Won 3,
    // Lost 4, Late 5 and Archer 6.
    for (auto* title : {"Battle", "Won", "Lost", "Late", "Archer"}) made.AddState({}, title);
    statePanel& battle = *made.Find(2);
    battle.FixtureType = "WaitforLevelEndTest";
    battle.Data.Set("Seconds", "600");
    using enum EventConnectionType;
    // The first edge names no outcome and is taken after every regular end. The next two need
    // their outcome, 5 is for a battle that takes too long, and 6 begins beside it.
    battle.events = {{1}, {3, Sequence, "OnVictory"}, {4, Sequence, "OnDefeat"}, {5, Timeout}, {6, Parallel}, {99}};
    // An edge to a missing node is refused on loading, so it has to be gone before the graph is
    // written.
    made.Refactor();  // nobody is the 99th
    write(JSONExtension::ToJson(made));

    auto scene = stateScene::LoadScene(name);
    const statePanel& read = *scene->Find(2);
    auto ids = [](const std::vector<statePanel*>& nodes) {
        std::vector<int> ids;
        for (auto* node : nodes) ids.push_back(node->id);
        return ids;
    };
    EXPECT_EQ(read.Limit(), 600);
    // The edge without an outcome is taken together with the fitting one, so a victory leads to 1
    // and 3, but not to 4.
    EXPECT_EQ(ids(read.GetNextNodes(false, "OnVictory")), (std::vector{1, 3}));
    EXPECT_EQ(ids(read.GetNextNodes(false, "")), (std::vector{1}));  // a battle that was left is neither won nor lost
    // After a timeout not even the edge without an outcome counts, so 1 is missing here.
    EXPECT_EQ(ids(read.GetNextNodes(true, "")), (std::vector{5}));
    EXPECT_EQ(ids(read.GetParallelNodes()), (std::vector{6}));
}

}  // namespace
}  // namespace Mirk
