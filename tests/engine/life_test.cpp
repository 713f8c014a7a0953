// Waking, switching on and off, and destruction, also from inside hooks.
#include <malloc.h>
#include <random>
#include "engine/enginetest.h"
#include "engine/scene/template.h"

namespace engine {
namespace {

// One record for all tracers, in the order of the calls; taken() reads and empties it.
std::string trace;

// Writes down every hook, and may do something inside one of them.
class Tracer : public Component {
public:
    std::string doing;  // "Enable:off": the hook and the deed
    static void describe(Types& types) { auto d = types.add<Tracer, Component>("Tracer"); FIELD(d, doing); }

protected:
    // Writes the hook down before the deed, so hooks set off by the deed appear after it. With
    // "Enable:off", the hook Enable matches and the text from position 7 on, "off", is the deed.
    void say(const char* hook) {
        trace += object().name() + hook + " ";
        if (!doing.starts_with(hook)) return;
        // Emptied first, so a deed happens once even if it sets off the same hook again. The local
        // copy also outlives this component, should the deed destroy it.
        std::string deed = std::exchange(doing, "").substr(std::strlen(hook) + 1);
        if (deed == "off") object().setActive(false);
        if (deed == "on") object().setActive(true);
        if (deed == "destroy") world().destroy(object());
        if (deed == "destroyNow") world().destroyNow(object());
        if (deed == "destroyRoot") world().destroyNow(*object().parent());
        if (deed == "move") object().setParent(nullptr);
        if (deed == "fail") throw std::runtime_error("on purpose");
    }
    void onFieldsSet() override { say("Fields"); }
    void onWake() override { say("Wake"); }
    void onEnable() override { say("Enable"); }
    void onStart() override { say("Start"); }
    void onFixed() override { say("Fixed"); }
    void onFrame() override { say("Frame"); }
    void onLate() override { say("Late"); }
    void onDisable() override { say("Disable"); }
    void onDestroy() override { say("Destroy"); }
    void onParentChanging() override { say("Leave"); }
    void onParentChanged() override { say("Join"); }
};
class Control : public Tracer {
public:
    static void describe(Types& types) { types.add<Control, Tracer>("Control"); }
    bool wakesLast() const override { return true; }
};

class LifeTest : public EngineTest {
protected:
    LifeTest() { describe<Tracer, Control>(); }
    static std::string taken() { return std::exchange(trace, ""); }
    // A root A with a child B, which does something in one of its hooks.
    SceneObject& pair(const std::string& doing) {
        auto t = Template::parse("<object name='A'><Tracer/><object name='B'><Tracer doing='" + doing + "'/></object></object>", "pair.xml");
        // Drops whatever was traced up to here, so that the record begins with the making of the
        // pair.
        taken();
        return t->make();
    }
};

TEST_F(LifeTest, OrderOfAWholeTree) {
    auto t = Template::parse(R"(<object name="A" active="false"><Control/><Tracer enabled="false"/>
        <object name="B"><Tracer/></object><object name="C" active="false"><Tracer/></object></object>)", "tree.xml");
    taken();
    SceneObject& a = t->make();
    // Fields are set on all four components, even the disabled and the inactive; nothing wakes
    // under an inactive root.
    EXPECT_EQ(taken(), "AFields AFields BFields CFields ");
    a.setActive(true);
    // A's disabled tracer wakes but is not enabled, while C, inactive itself, does neither.
    EXPECT_EQ(taken(), "AWake BWake AWake AEnable BEnable ");  // the control wakes last; all wake before the first is enabled
    frame();
    EXPECT_EQ(taken(), "AStart BStart AFixed BFixed AFrame BFrame ALate BLate ");
    a.setActive(false);
    a.setActive(true);
    EXPECT_EQ(taken(), "ADisable BDisable AEnable BEnable ");
    frame();
    EXPECT_EQ(taken(), "AFixed BFixed AFrame BFrame ALate BLate ");  // only one start in a life
    a.find("B")->setParent(nullptr);
    // B stays active through the move, so it is neither disabled nor enabled again.
    EXPECT_EQ(taken(), "BLeave BJoin ");
    a.find("C")->setActive(true);
    taken();
    world().destroy(a);
    EXPECT_EQ(a.children().size(), 1u);  // stays until the end of the frame
    world().endFrame();
    // A is destroyed twice in the record because it has two components, but only the enabled one
    // is disabled first. B has moved away and is not touched.
    EXPECT_EQ(taken(), "ADisable CDisable ADestroy ADestroy CDestroy ");
}

TEST_F(LifeTest, DeedsInsideHooks) {
    // The bars separate making the pair, one frame, and destroying the root. Switched off while
    // waking, B is never enabled but still gets its Destroy. Destroying it with destroy() lets it
    // finish the frame, while destroyNow() in Start takes its frame hook away. Deeds during
    // destruction, such as "Disable:on", change nothing.
    const char* cases[][2] = {
        {"Wake:off", "AFields BFields AWake BWake AEnable | AFrame | ADisable ADestroy BDestroy "},
        {"Enable:off", "AFields BFields AWake BWake AEnable BEnable BDisable | AFrame | ADisable ADestroy BDestroy "},
        {"Enable:destroy", "AFields BFields AWake BWake AEnable BEnable | AFrame BFrame BDisable BDestroy | ADisable ADestroy "},
        {"Enable:destroyRoot", "AFields BFields AWake BWake AEnable BEnable ADisable BDisable ADestroy BDestroy | | "},
        {"Start:destroyNow", "AFields BFields AWake BWake AEnable BEnable | BDisable BDestroy AFrame | ADisable ADestroy "},
        {"Frame:off", "AFields BFields AWake BWake AEnable BEnable | AFrame BFrame BDisable | ADisable ADestroy BDestroy "},
        {"Disable:on", "AFields BFields AWake BWake AEnable BEnable | AFrame BFrame | ADisable BDisable ADestroy BDestroy "},
        {"Disable:destroyRoot", "AFields BFields AWake BWake AEnable BEnable | AFrame BFrame | ADisable BDisable ADestroy BDestroy "},
        {"Destroy:destroyRoot", "AFields BFields AWake BWake AEnable BEnable | AFrame BFrame | ADisable BDisable ADestroy BDestroy "},
    };
    for (auto& [doing, expected] : cases) {
        Ref<SceneObject> a = &pair(doing);
        std::string got = taken() + "| ";
        frame();
        // Cuts the record into words. This relies on the space that ends each entry: without one
        // the word would be empty and the loop endless.
        for (std::string rest = taken(); !rest.empty();) {  // the frame hooks alone are enough
            std::string word = rest.substr(0, rest.find(' ') + 1);
            rest.erase(0, word.size());
            if (!word.ends_with("Start ") && !word.ends_with("Fixed ") && !word.ends_with("Late ")) got += word;
        }
        got += "| ";
        // Empty in the case where the root was destroyed while being made, which leaves the last
        // part blank.
        if (a) world().destroyNow(*a);
        EXPECT_EQ(got + taken(), expected) << doing;
        world().endFrame();
    }
}

TEST_F(LifeTest, AHookThatFailsOrDestroysWhileMoving) {
    Logged log;
    SceneObject& a = pair("Wake:fail");
    EXPECT_TRUE(a.find("B")->get<Tracer>()->activeAndEnabled());
    // The failure is logged and goes no further: B is enabled all the same.
    EXPECT_EQ(log.text, "wake: on purpose\n");
    SceneObject& c = pair("Leave:destroyNow");
    // B destroys itself when told it is leaving, so the move comes to nothing and A keeps only its
    // own child.
    c.find("B")->setParent(&a);
    EXPECT_EQ(a.children().size(), 1u);
    EXPECT_THROW(a.setParent(a.find("B")), std::logic_error);
    EXPECT_THROW(world().destroy(a.transform()), std::logic_error);
}

// The mask must come out right whatever the access of the override, and must include what a base
// class overrides.
TEST_F(LifeTest, WhichHooksAClassOverrides) {
    struct Nothing : Component {};
    struct Public : Component { void onFrame() override {} };
    class Private : public Component { void onFrame() override {} };
    class Protected : public Component { protected: void onFrame() override {} };
    struct Above : Protected { void onLate() override {} };
    struct AbovePublic : Public {};
    struct AbovePrivate : Private {};
    struct Hidden : Component { void onFrame(int) {} using Component::onFrame; };
    EXPECT_EQ(Nothing::hooksOf<Nothing>(), 0u);
    EXPECT_EQ(Public::hooksOf<Public>(), Component::FrameHook);
    EXPECT_EQ(Public::hooksOf<Private>(), Component::FrameHook);
    EXPECT_EQ(Public::hooksOf<Protected>(), Component::FrameHook);
    EXPECT_EQ(Public::hooksOf<Above>(), Component::FrameHook | Component::LateHook);
    EXPECT_EQ(Public::hooksOf<AbovePublic>(), Component::FrameHook);
    EXPECT_EQ(Public::hooksOf<AbovePrivate>(), Component::FrameHook);
    EXPECT_EQ(Public::hooksOf<Hidden>(), Component::FrameHook);  // can't be told: called in vain, never missed
}

// Random deeds, also inside hooks, up to six deep. After each one the hooks must agree with the flags.
std::mt19937 dice;
// All chance comes from one seeded generator, so a failing seed can be played again. n must not be
// 0.
int pick(size_t n) { return int(dice() % n); }
// Entries turn empty when their object dies and stay in the list until erased.
std::vector<Ref<SceneObject>> all;
int depth;
void act();

class Probe : public Component {
public:
    // The order a life must keep: New, Awake, then On and Off by turns, then Dead. Awake may go
    // straight to Dead if the probe was never enabled.
    enum { New, Awake, On, Off, Dead } state = New;
    static void describe(Types& types) { types.add<Probe, Component>("Probe"); }
    ~Probe() override { EXPECT_TRUE(state == Dead || state == New); }

    // Acts once a frame for as long as it is resumed. The check after each wait proves that a
    // routine never runs on for a dead probe or an inactive object; a disabled probe may go on.
    Routine acts() {
        for (;;) {
            co_await nextFrame();
            EXPECT_TRUE(Ref<Probe>(this) && object().activeInScene());
            act();
        }
    }

private:
    // Checks that the hook was due and the probe alive, then moves on before acting, because hooks
    // set off by act() must already find the new state. act() may destroy this probe, so nothing
    // of it is used afterwards.
    void step(bool right, decltype(state) next) {
        EXPECT_TRUE(right && Ref<Probe>(this));
        state = next;
        if (depth < 6 && pick(3) == 0) {
            ++depth;
            act();
            --depth;
        }
        // One hook in twenty fails, which must not upset the order of the others.
        if (pick(20) == 0) throw 1;
    }
    void onWake() override { step(state == New && object().activeInScene(), Awake); }
    void onEnable() override { step((state == Awake || state == Off) && activeAndEnabled(), On); }
    void onDisable() override { step(state == On, Off); }
    // Being On is not allowed here: disabling has to come before destruction.
    void onDestroy() override { step(state == Off || state == Awake, Dead); }
    void onStart() override { step(state == On, On); }
    void onFrame() override { step(state == On && activeAndEnabled(), state); }
    void onParentChanging() override { step(true, state); }
};

// Tries ten times, as entries may be empty. Null means no object was found; used as a parent it
// means none.
SceneObject* any() {
    for (int i = 0; i < 10 && !all.empty(); ++i)
        if (auto* o = all[size_t(pick(all.size()))].get()) return o;
    return nullptr;
}
// One random deed out of thirteen kinds, with creation twice as likely as each other kind. Those
// with a second throw, such as destroyNow, come once in 39 times.
void act() {
    SceneObject* o = any();
    int deed = pick(13);
    // The limit of 60 counts list entries, not objects: a copy brings its children along but is
    // entered once. With no object found, one is made regardless of the limit.
    if (deed < 2 && (all.size() < 60 || !o)) {
        SceneObject& made = world().create("Object", pick(3) ? o : nullptr);
        all.emplace_back(&made);
        if (pick(4) == 0) made.setActive(false);
        for (int i = pick(2); i >= 0; --i) made.add<Probe>();
    }
    if (!o) return;
    if (deed == 2 || deed == 3) o->setActive(pick(2));
    if (deed == 4) o->components()[size_t(pick(o->components().size()))]->enable(pick(2));
    if (deed == 5) {
        try {
            // The new parent may be the object itself or one of its descendants, which is refused
            // with an exception.
            o->setParent(pick(4) ? any() : nullptr);
        } catch (const std::logic_error&) {  // its own ancestor
        }
    }
    if (deed == 6) world().destroy(*o);
    if (deed == 7 && pick(3) == 0) world().destroyNow(*o);
    if (deed == 8 && pick(3) == 0) o->add<Probe>();
    // An object can't lose its transform, so one component has to remain.
    if (deed == 9 && o->components().size() > 1) world().destroy(*o->components().back());
    if (deed == 10 && all.size() < 60 && pick(3) == 0) all.emplace_back(&world().copy(*o, pick(2) ? any() : nullptr));
    if (deed == 11)
        if (auto* probe = o->get<Probe>(); probe && o->activeInScene()) probe->startRoutine(probe->acts());
    if (deed == 12)
        if (auto* probe = o->get<Probe>()) probe->stopRoutines();
}
// Compares the flags with what the hooks have told. "above" says whether all ancestors are active;
// a probe must be On exactly when they, its object and the probe itself are switched on.
void verify(SceneObject& o, bool above) {
    bool live = above && o.active();
    ASSERT_EQ(o.activeInScene(), live);
    std::vector<Probe*> probes;
    o.getAll(probes);
    for (auto* p : probes) ASSERT_EQ(p->state == Probe::On, live && p->enabled());
    for (auto* child : o.children()) {
        ASSERT_EQ(child->parent(), &o);
        verify(*child, live);
    }
}
// Starts from the scenes' roots, not from the list, so it reaches copied children as well.
void verify() {
    for (Scene* scene : scenes().loaded())
        for (SceneObject* root : scene->roots()) verify(*root, true);
}

TEST_F(LifeTest, RandomDeedsInsideHooks) {
    describe<Probe>();
    Logged log;
    // Each seed begins with an empty world, and the first failure stops both loops while the trace
    // names its seed.
    for (unsigned seed = 1; seed <= 60 && !HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        dice.seed(seed);
        for (int i = 0; i < 300 && !HasFailure(); ++i) {
            act();
            verify();
            // A frame follows about one deed in ten, so several deeds can pile up before pending
            // destruction is carried out.
            if (pick(10)) continue;
            frame();
            std::erase_if(all, [](auto& r) { return !r; });
            verify();
        }
        world().clear();
        EXPECT_EQ(world().count(), 0u);
        all.clear();
    }
}

TEST_F(LifeTest, MemoryStaysLevel) {
    describe<Probe>();
    // The depth of 6 fails the condition in step(). It is global, so it goes back to 0 at the end.
    depth = 6;  // no deeds inside hooks here
    Logged log;
    dice.seed(1);
    auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            act();
            frame();
            // Without this, dead entries would fill the list to its limit and hardly anything new
            // would be made.
            if (i % 16 == 0) std::erase_if(all, [](auto& r) { return !r; });
        }
        log.text = {};
        world().clear();
        all = {};
        // Bytes in use on the heap plus those in separately mapped blocks, measured after the
        // world is cleared.
        return mallinfo2().uordblks + mallinfo2().hblkhd;
    };
    // The first run lets lasting buffers grow. The second may add 20,000 bytes over 50,000 frames,
    // so a leak of even one byte a frame would fail.
    size_t before = run(50'000);
    EXPECT_LE(run(50'000), before + 20'000);
    depth = 0;
}

}  // namespace
}  // namespace engine
