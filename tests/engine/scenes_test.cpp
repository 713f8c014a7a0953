/*
 * Checks how scenes are loaded, kept, merged and unloaded, and in which order their objects hear
 * of it. The fixture writes three small scene files into a temporary folder, and the component in
 * them appends a mark to one shared trace from each callback. A test acts, runs frames where the
 * work is spread over them, and compares the trace. Reading the trace also empties it, so marks
 * from the set-up have to be taken before the step under test.
 */
#include "engine/scene/scenes.h"
#include <filesystem>
#include <fstream>
#include "engine/enginetest.h"
#include "engine/scene/settings.h"

namespace engine {
namespace {

std::string trace;
std::string taken() { return std::exchange(trace, ""); }

class Actor : public Component {
public:
    static void describe(Types& types) { auto d = types.add<Actor, Component>("Actor"); FIELD(d, litter); }
    bool litter = false;  // leaves something behind whenever it can
    void onWake() override { say("+"); }
    void onDestroy() override { say("-"); }
    void onPause(bool on) override { say(on ? "p" : "r"); }
    void onQuit() override { say("q"); }
    // With now set, the load destroys the very actor this routine runs on, so nothing may follow
    // it in that branch. Otherwise the old scene stays, and the routine goes on once B has woken.
    Routine leave(bool now) {
        co_await nextFrame();
        if (now) {
            scenes().loadOnly("B");
        } else {
            auto loading = scenes().loadAdditive("B");
            co_await loading;
            trace += "loaded ";
        }
    }

private:
    void say(const char* mark) {
        trace += mark + object().name() + " ";
        // This also runs from onDestroy, so an object can be born while its maker's scene is being
        // taken down.
        if (litter) world().create("Litter");
    }
};
struct Rules : Settings<Rules> {
    static void describe(Types& types) { auto d = types.add<Rules>("Rules"); FIELD(d, gravity); FIELD(d, names); }
    float gravity = -9.81f;
    std::vector<std::string> names;
};

class ScenesTest : public EngineTest {
protected:
    ScenesTest() {
        describe<Actor, Rules>();
        // The folder is declared further down but has its own initializer, so it is set before
        // this body runs.
        Resources::setFolder(folder);
        std::filesystem::create_directories(folder + "/scenes");
        std::filesystem::create_directories(folder + "/settings");
        // Only A1 litters, so A gains a third root as it wakes, while B and C keep two.
        for (const char* name : {"A", "B", "C"})
            std::ofstream(folder + "/scenes/" + name + ".xml")
                << "<scene><object name='" << name << "1'><Actor litter='" << (*name == 'A' ? "true" : "false") << "'/></object><object name='" << name << "2'><Actor/></object></scene>";
        scenes().setTable({"A", "B", "C"});
        // The trace is global and outlives a test; what an earlier one left there is dropped.
        taken();
    }
    ~ScenesTest() override { std::filesystem::remove_all(folder); }
    const std::string folder = testing::TempDir() + "scenes" + std::to_string(getpid());
};

TEST_F(ScenesTest, ObjectsBeforeAndAcrossScenes) {
    SceneObject& early = world().create("Early");
    EXPECT_TRUE(early.activeInScene() && !scenes().active());
    Scene& a = scenes().loadOnly("A");
    EXPECT_EQ(taken(), "+A1 +A2 ");
    EXPECT_EQ(a.roots().size(), 3u);  // what is made while a scene wakes belongs to it
    EXPECT_EQ(scenes().active(), &a);
    scenes().keep(*a.roots()[1]);
    Ref<SceneObject> kept = scenes().kept().roots()[1];
    Ref<Scene> old = &a;
    scenes().loadOnly("B");
    // A2 was kept, so only A1 goes. It litters once more while dying, and the loop below checks
    // that this object doesn't land in B.
    EXPECT_EQ(taken(), "-A1 +B1 +B2 ");
    EXPECT_TRUE(kept && kept->name() == "A2" && !old && scenes().loaded().size() == 2);
    for (SceneObject* root : scenes().active()->roots()) EXPECT_NE(root->name(), "Litter");
    Logged log;
    // An unknown name has to fail before B is touched.
    EXPECT_THROW(scenes().loadOnly("Missing"), std::runtime_error);
    EXPECT_EQ(scenes().active()->name(), "B");  // nothing has changed
    EXPECT_THROW(scenes().unload(scenes().kept()), std::logic_error);
}

TEST_F(ScenesTest, SeveralSideBySide) {
    auto listener = scenes().onLoaded.add([](Scene& scene) { trace += "loaded" + scene.name() + " "; });
    Scene& a = scenes().loadOnly("A");
    // Unlike loadOnly, a missing scene doesn't throw here: its handle ends up done, without a
    // scene, and the reason is logged.
    auto b = scenes().loadAdditive("B"), missing = scenes().loadAdditive("Missing");
    taken();
    Logged log;
    float progress = 0;
    // The limit of five frames keeps a load that hangs from blocking the test; until it is done,
    // progress must grow with each frame.
    for (int i = 0; i < 5 && !b->done(); ++i) {
        frame();
        EXPECT_GT(b->progress(), progress);
        progress = b->progress();
    }
    EXPECT_EQ(taken(), "+B1 +B2 loadedB ");
    EXPECT_TRUE(missing->done() && !missing->scene() && log.text.find("no such scene: Missing") != std::string::npos);
    EXPECT_TRUE(scenes().active() == &a && scenes().find("B") == b->scene().get() && scenes().find(1) == scenes().find("B"));

    std::vector<Actor*> actors;
    world().findAllActive(actors);
    EXPECT_EQ(actors.size(), 4u);
    EXPECT_EQ(world().findActive<Actor>()->object().name(), "A1");
    SceneObject& b2 = *world().find("B2");
    world().create("Inner", &b2);
    EXPECT_TRUE(world().find("Inner") && world().find("B2/Inner") && !world().find("A1/Inner"));

    scenes().setActive(*b->scene());
    EXPECT_EQ(world().create("New").scene(), b->scene().get());
    // A2 changes scenes before A is unloaded, so the trace below shows only A1 going.
    scenes().move(*a.roots()[1], *b->scene());
    auto going = scenes().unload("A");
    scenes().unload(a);  // once more: nothing happens
    frame();
    EXPECT_TRUE(going->done() && !scenes().find("A"));
    EXPECT_EQ(taken(), "-A1 ");
    EXPECT_TRUE(world().find("A2"));
}

TEST_F(ScenesTest, ChangesFromInsideARoutineOfTheOldScene) {
    for (bool now : {true, false}) {
        scenes().loadOnly("C");
        taken();
        auto* actor = world().findActive<Actor>();
        // The load starts inside the routine, one frame later, and not from the test itself.
        actor->startRoutine(actor->leave(now));
        for (int i = 0; i < 5; ++i) frame();
        EXPECT_EQ(taken(), now ? "-C1 -C2 +B1 +B2 " : "+B1 +B2 loaded ");
    }
}

TEST_F(ScenesTest, PauseQuitAndSettings) {
    scenes().loadOnly("B");
    // An object that is switched off still hears of pausing and quitting.
    world().find("B2")->setActive(false);
    taken();
    world().pause(true);
    world().quit();
    EXPECT_EQ(taken(), "pB1 pB2 qB1 qB2 ");

    // Semicolons part the list and blanks don't: this gives "a" and "b c".
    std::ofstream(folder + "/settings/Rules.xml") << "<settings gravity='-5' names='a;b c'/>";
    auto rules = Resources::load<Rules>("Rules");
    EXPECT_TRUE(rules->gravity == -5 && rules->names[1] == "b c" && rules == Resources::load<Rules>("Rules"));
    EXPECT_FALSE(Resources::load<Rules>("Missing"));
}

}  // namespace
}  // namespace engine
