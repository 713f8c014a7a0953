// A whole scene change, with scenes of the test's own: who is called, and in which order.
#include <gtest/gtest.h>
#include <filesystem>
#include <fstream>
#include "app/appworld.h"
#include "app/events/eventqueue.h"
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "app/pools/poolable.h"
#include "app/routines/coroutinehandler.h"
#include "app/routines/enumerators.h"

using namespace Mirk;

namespace {

using engine::time;
// One log for controls, screen, listeners and events, so that their order among each other shows.
// Each word ends with a space, which OnProgressChanged relies on to find the last one.
std::string trace;
void say(std::string_view what) { trace += std::string(what) + " "; }

struct TestPanel : MirkSingleton<TestPanel> {
    static void describe(Types& t) { t.add<TestPanel, MirkSingletonBehaviour, ISingleton>("TestPanel"); }
};
struct TestControl : WexaAppControlBehaviour {
    static inline bool isBroken = false;
    void Setup(int i) override {
        say("setup" + std::to_string(i));
        EXPECT_EQ(TestPanel::Instance()->object().name(), "Closed");  // the scene's own, though it is inactive
    }
    void Initialize() override {
        say("initialize");
        if (isBroken) throw std::runtime_error("no lanes");
    }
    void Enable() override { say("enable"); }
    void Disable() override { say("disable"); }
    void Release() override { say("release"); }
    void Destroy(int) override { say("destroy"); }
    static void describe(Types& t) { t.add<TestControl, WexaAppControlBehaviour, IControl>("TestControl"); }
};
struct TestScreen : BaseBehaviour, virtual ILoadingGUI {
    Routine Initialize() override {
        say("screen-in");
        co_await nextFrame();
    }
    void OnProgressChanged(float, const std::string& name) override {
        // A step can be reported more than once, so only a change of name is written. In the
        // expected order loading stands twice because setup, initialize and enable were written in
        // between.
        if (!trace.ends_with(name + " ")) say(name);
    }
    Routine OnFinish() override {
        co_await nextFrame();
        say("screen-out");
    }
    static void describe(Types& t) { t.add<TestScreen, BaseBehaviour, ILoadingGUI>("TestScreen"); }
};
struct TestPreload final : IPreloadSingleton {
    std::string name;
    bool late;
    // finish keeps a late step's callback until the test calls it. deed runs first in each preload
    // and starts as a lambda that does nothing, since calling an empty std::function throws.
    std::function<void()> finish, deed = [] {};
    TestPreload(std::string name, bool late) : name(std::move(name)), late(late) {}
    void AsyncPreload(std::function<void()> onFinish) override {
        deed();
        if (late) finish = std::move(onFinish);
        else onFinish();
    }
    std::string Name() const override { return name; }
};
struct BrokenPreload : BaseBehaviour, virtual IPreload {
    void AsyncPreload(std::function<void()>) override { throw std::runtime_error("no meadow in " + scenes().active()->name()); }
    static void describe(Types& t) { t.add<BrokenPreload, BaseBehaviour, IPreload>("BrokenPreload"); }
};
struct TestListener : Object, IApplicationSceneChangeStartedListener {
    void OnApplicationSceneChangeStarted(int i) override { say("change" + std::to_string(i)); }
};

struct Flow : AppWorld {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("wexholt-flow-" + std::to_string(getpid()));
    std::string before = Resources::folder();
    std::vector<Subscription> subscriptions;
    TestListener listener;
    // first reports back inside the call, cloud only when the test calls its finish, so a change
    // stands still there until it is released.
    TestPreload first{"first", false}, cloud{"syncing", true};

    Flow() {
        describe<TestControl, TestScreen, TestPanel, BrokenPreload>();
        std::filesystem::create_directories(folder / "scenes");
        write("Logo", "<object name='Logo'/>");
        write("Loading", "<object name='Screen'><TestScreen/></object>");
        std::string panel = "<object name='Closed' active='false'><TestPanel/></object>";
        write("Main_menu", "<object name='Menu'><TestControl SceneID='3'/></object>" + panel);
        write("Level1", "<object name='Level'><TestControl SceneID='4'/></object>" + panel);
        Resources::setFolder(folder);
        // The place in this table is the scene's index: Loading is 2, Main_menu 3 and Level1 4,
        // the numbers that the trace and each SceneID use.
        scenes().setTable({"Startup", "Logo", "Loading", "Main_menu", "Level1"});
        auto tell = [this](Event<int>& e, const char* name) {
            subscriptions.push_back(e.add([name](int i) { say(name + std::to_string(i)); }));
        };
        tell(GameManager::OnSceneActivatedListeners, "activated");
        tell(GameManager::OnSceneLoadedListeners, "loaded");
        tell(GameManager::OnSceneUnloadedListeners, "unloaded");
        subscriptions.push_back(GameManager::OnLevelLoadStarted.add([] { say("load-started"); }));
        subscriptions.push_back(GameManager::OnBeforeLevelLoaded.add([] { say("between"); }));
        EventQueue::ApplicationSceneChangeStartedListeners.Add(&listener);
        // The list holds plain pointers to members of this fixture, so the destructor empties it
        // before they go.
        LoadingHandler::IPreloadSingletons = {&first, &cloud};
        CoroutineHandler::Initialize();
        scenes().loadOnly("Main_menu");
    }
    ~Flow() override {
        LoadingHandler::IPreloadSingletons.clear();
        Resources::setFolder(before);
        std::filesystem::remove_all(folder);
    }
    void write(const std::string& name, const std::string& objects) {
        std::ofstream(folder / "scenes" / (name + ".xml")) << "<scene>" << objects << "</scene>";
    }
    void frames(int n) {
        while (n--) frame();
    }
    void change(int index) {
        trace.clear();
        App::LoadLevel(index);
        frames(20);
        EXPECT_TRUE(LoadingHandler::IsLoading());  // it waits for the cloud
        App::LoadLevel(3);                         // dropped, without any effect
        // Takes the callback out before calling it, so the next change can't meet an old one; if
        // the step was never reached it is empty and the call throws.
        std::exchange(cloud.finish, nullptr)();
        frames(20);
        EXPECT_FALSE(LoadingHandler::IsLoading());
    }
};

TEST_F(Flow, ASceneChangeRunsInItsOrder) {
    frame();
    // Both are still in force when the change begins and would make 0.5 * 0.2 = 0.1; the scale of
    // 1 below shows that the change drops them.
    GameManager::AddTimeScaleModifier(TimeKey(7), 0.5f);
    GameManager::BulletTime(0.2f, 10);
    change(4);
    // Scene 2, the loading screen, is active before menu 3 is unloaded and goes only after level 4
    // is loaded, so there is no moment without a scene. The old control is disabled early but
    // released only once its scene has been unloaded.
    EXPECT_EQ(trace,
              "change4 disable load-started screen-in activated2 unloaded3 release destroy between first syncing loading "
              "setup4 initialize enable loading activated4 loaded4 screen-out unloaded2 ");
    EXPECT_EQ(time.scale, 1);
    EXPECT_EQ(App::CurrentSceneIndex(), 4);
    EXPECT_EQ(scenes().loaded().size(), 2u);  // the level and what is kept

    // To and fro with pooled effects still flying, or back below what is kept: always the same order, and nothing stays behind.
    auto effect = Template::parse("<object name='Effect'><BaseBehaviourPoolable/></object>", "effect.xml");
    SceneObject& canvas = world().create("Canvas");
    scenes().keep(canvas);
    // Menu and level both consist of two objects, so one count fits after each change, whichever
    // way it goes.
    size_t objects = world().count();
    int jobs = CallbackManager::Count(), listeners = EventQueueLists::ListenerCount();
    std::string traces[2];
    for (int i = 0; i < 50; ++i) {
        for (int n = 0; n < 5; ++n) PoolManagement::ObjectPool::Spawn(effect->root(), {});
        PoolManagement::ObjectPool::Spawn(effect->root(), {}, &canvas)->get<BaseBehaviourPoolable>()->Despawn();
        // Even rounds go to the menu, odd ones to the level; the first two record the order that
        // later rounds of the same direction must repeat.
        change(i % 2 ? 4 : 3);
        if (i < 2) traces[i] = trace;
        EXPECT_EQ(trace, traces[i % 2]);
        EXPECT_EQ(world().count(), objects);
    }
    EXPECT_EQ(CallbackManager::Count(), jobs);
    EXPECT_EQ(EventQueueLists::ListenerCount(), listeners);
}

TEST_F(Flow, AStepThatFailsCountsAsFinished) {
    write("Level1", "<object name='Meadow'><BrokenPreload/></object>");
    first.deed = [] { throw std::runtime_error("no answer"); };
    Logged log;
    change(4);
    EXPECT_EQ(App::CurrentSceneIndex(), 4);
    EXPECT_NE(log.text.find("TestPreload: no answer"), std::string::npos) << log.text;
    // Here the level's preloads run while Loading is still the active scene.
    EXPECT_NE(log.text.find("BrokenPreload: no meadow in Loading"), std::string::npos) << log.text;

    // This way in makes the new scene active before its preloads run, so the same component now
    // names Level1.
    GameManager::LoadLevel("Level1");
    frames(20);
    std::exchange(cloud.finish, nullptr)();
    frames(20);
    EXPECT_NE(log.text.find("BrokenPreload: no meadow in Level1"), std::string::npos) << log.text;
}

TEST_F(Flow, AControlThatHasntWokenIsNeitherPlayedNorForgiven) {
    TestControl::isBroken = true;
    change(4);
    TestControl::isBroken = false;
    EXPECT_NE(trace.find("initialize loading"), std::string::npos) << trace;  // and no "enable" between them
    EXPECT_EQ(Resources::damage(), "no lanes");  // which ends the run
}

// As after a login that failed: out of a step, or by a button while the change waits for it.
TEST_F(Flow, EverythingCanBeginAnewInTheMiddleOfAChange) {
    // In the first round the new start comes out of cloud's own preload, in the second from
    // outside while the change waits for cloud.
    for (bool byStep : {true, false}) {
        auto begin = [] { App::LoadAtOnce(SCENE_LOGO); };
        if (byStep) cloud.deed = begin;
        App::LoadLevel(4);
        frames(20);
        GameManager::Pause();
        if (!byStep) begin();
        // The abandoned change gets its answer late; it must not go on to level 4.
        std::exchange(cloud.finish, nullptr)();
        cloud.deed = [] {};
        frames(20);
        EXPECT_EQ(App::CurrentSceneIndex(), SCENE_LOGO);
        EXPECT_EQ(scenes().loaded().size(), 2u);  // with what is kept
        change(3);
        EXPECT_EQ(App::CurrentSceneIndex(), SCENE_MAIN_MENU);
    }
}

TEST_F(Flow, TimeIsTheProductOfItsModifiers) {
    using GM = GameManager;
    GM::AddTimeScaleModifier(TimeKey(5), 0.5f);
    GM::AddTimeScaleModifier(TimeKey(6), 0);
    EXPECT_EQ(time.scale, 0);
    // The scale can't be had by dividing the removed factor out again, for a product of 0 leaves
    // nothing to divide; only the modifiers that remain count: 0.5.
    GM::RemoveTimeScaleModifier(TimeKey(6));
    EXPECT_EQ(time.scale, 0.5f);

    int pauses = 0, resumes = 0;
    Subscription a = GM::OnPause.add([&] { ++pauses; }), b = GM::OnResume.add([&] { ++resumes; });
    GM::Resume();
    GM::Pause();
    GM::Pause();
    EXPECT_EQ(std::pair(pauses, resumes), std::pair(1, 0));
    // Half a second is 30 frames, so after 15 of them half of the remaining modifier 0.5 is back:
    // 0.25.
    GM::Resume(0.5f);
    frames(15);
    EXPECT_NEAR(time.scale, 0.25f, 0.02f);
    GM::Pause();  // while time is still coming back
    // Longer than the return had left, so one that still ran would have lifted the scale from 0.
    frames(60);
    EXPECT_EQ(time.scale, 0);
    EXPECT_EQ(std::pair(pauses, resumes), std::pair(2, 1));
    GM::Resume();
    EXPECT_EQ(time.scale, 0.5f);

    // Scaled things follow, the others go on.
    struct Mover : Object, ICallbackReceiver {
        float way = 0;
        void OnCallback(int, float seconds) override { way += seconds; }
    };
    std::vector<std::unique_ptr<Mover>> movers;
    // Even places move with the scaled time, odd ones without it; unique_ptr keeps the addresses
    // that the manager was given valid while the vector grows.
    for (int i = 0; i < 300; ++i) CallbackManager::OnUpdate(movers.emplace_back(std::make_unique<Mover>()).get(), 0, JobTime(i % 2));
    GM::SetDefault();
    float scaled = 0;
    for (float scale : {0.f, 0.3f, 1.f}) {
        // The same key replaces its value: were the three multiplied, the first 0 would hold
        // everything still. Each round is 60 frames, one second, so the way grows to 0, 0.3 and
        // 1.3.
        GM::AddTimeScaleModifier(TimeKey(1), scale);
        frames(60);
        scaled += scale;
        EXPECT_NEAR(movers[150]->way, scaled, 0.05f);
    }
    EXPECT_NEAR(movers[151]->way, 3, 0.01f);
    movers.clear();

    GM::SetDefault();
    GM::BulletTime(0.2f, 0.5f, 2);
    // The looks are at about 0.52, 1.27 and 2.1 seconds: the slow motion holds at the first two
    // and is over, its modifier removed, at the third.
    frames(31);
    EXPECT_NEAR(time.scale, 0.2f, 0.001f);
    frames(45);
    EXPECT_NEAR(time.scale, 0.2f, 0.001f);
    frames(50);
    EXPECT_EQ(time.scale, 1);
    EXPECT_EQ(GM::GetTimeScaleModifier(TimeKey::MODIFIER_BULLET_TIME), nullptr);
}

TEST_F(Flow, DelayedCallsRunInTheOrderOfTheirTime) {
    std::string calls;
    auto call = [&](char name, float delay, const char* group = "") {
        CoroutineHandler::Invoke([&calls, name] { calls += name; }, delay, group);
    };
    call('b', 0.2f);
    call('a', 0.1f);
    call('c', 0.2f);
    call('x', 0.15f, "cancelled");
    // Without a delay the call is made inside Invoke, before any frame.
    call('0', 0);
    EXPECT_EQ(calls, "0");
    CoroutineHandler::Invoke([] { throw std::runtime_error("a fault in a delayed call"); }, 0.1f);
    CoroutineHandler::CancelMethodInvoke("cancelled");
    // The false puts this one on scaled time, so the pause stops it: of its 0.1 seconds nothing
    // has passed until Resume.
    CoroutineHandler::Invoke([&] { calls += 's'; }, 0.1f, "", false);
    GameManager::Pause();
    frames(6);
    EXPECT_EQ(calls, "0a");
    frames(30);
    EXPECT_EQ(calls, "0abc");
    GameManager::Resume();
    frames(7);
    EXPECT_EQ(calls, "0abcs");
}

TEST_F(Flow, ARepeatGoesOnWhereFramesFillItsTimeExactly) {
    int calls = 0;
    CoroutineHandler::Instance()->startRoutine(RepeatScaledEnumerator(0.2f, [&] { ++calls; }));  // twelve frames
    frames(60);
    // Sixty frames are five times twelve, yet only four calls are due: the fifth is still to come
    // when the frames have just filled its time.
    EXPECT_EQ(calls, 4);
}

}  // namespace
