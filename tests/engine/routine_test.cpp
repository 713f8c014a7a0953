/*
 * Runs coroutines on components and checks in which frame, and in which order, their steps come.
 * The routines append short marks to one shared text; next() runs a frame and returns the marks
 * made since the last look, emptying the text. Guards add a mark when a coroutine's frame is
 * destroyed, so a text such as "s~" tells both that the step went to its end and that the frame
 * went after it. The tests cover waiting, errors, clocks, and the ends that come from stopping,
 * switching off or destroying.
 */
#include "engine/enginetest.h"

namespace engine {
namespace {

std::string said;
void say(const std::string& s) { said += s; }
std::string taken() { return std::exchange(said, ""); }
struct Guard {  // shows when a routine's frame goes
    const char* mark;
    explicit Guard(const char* mark) : mark(mark) {}
    ~Guard() { say(mark); }
};

struct Walker : Component {
    int health = 5;
    // Filled in by the test once startRoutine has returned, which is after the first step has run.
    // A routine may therefore use it only from a later step on.
    RoutineHandle own;
    static void describe(Types& types) { types.add<Walker, Component>("Walker"); }

    Routine endsAtOnce() { say("c"); co_return; }
    Routine twoSteps() { say("l"); co_await nextFrame(); say("m"); }
    // Start says "1c2", the next frame "3l" and the one after "m4": a parent goes on in the same
    // frame in which its child ends.
    Routine parent() {
        say("1");
        co_await endsAtOnce();
        say("2");
        co_await nextFrame();
        say("3");
        co_await twoSteps();
        say("4");
    }
    Routine stopsItself() {
        Guard g("~");
        co_await nextFrame();
        stopRoutine(own);
        ++health;  // the step goes on to its end
        say("s");
        co_await nextFrame();
        say("never");
    }
    Routine stopper(bool late) {
        Guard g("b");
        if (late) {
            co_await nextFrame();
        }
        // Stops the routine it stands in and the parent that waits for it. The step still says
        // "s", then the child's frame goes before the parent's, which gives "sba".
        stopRoutines();
        say("s");
    }
    Routine stoppedByChild(bool late) {
        Guard g("a");
        co_await stopper(late);
        say("never");
    }
    Routine fails(bool late) {
        Guard g("~");
        if (late) {
            co_await nextFrame();
        }
        throw std::runtime_error(late ? "late" : "early");
    }
    // An error in an awaited routine comes out of co_await and can be caught here; it then counts
    // as handled and isn't logged.
    Routine catches() {
        try {
            co_await fails(true);
        } catch (const std::exception& e) {
            say(e.what());
        }
        co_await nextFrame();
        say("on");
    }
    Routine waitsFor(RoutineHandle other) { co_await other; say("w"); }
    Routine waitsForTwoSteps(Ref<Walker> other) { co_await other->twoSteps(); say("o"); }
    Routine asksItself() {
        co_await until([this] { return health > 5; });
        say("h");
    }
    // Throws from inside the condition, while the routine itself is suspended.
    Routine asksAndFails() {
        co_await until([this] { return health == 5 ? false : throw std::runtime_error("asked"); });
    }
    // Being switched off for a moment is enough: even with on set, the routine ends after this
    // step and doesn't come back.
    Routine switchesOff(bool on) {
        Guard g("~");
        co_await nextFrame();
        object().setActive(false);
        if (on) object().setActive(true);
        say("+");
        co_await nextFrame();
        say("never");
    }
    Routine destroys(bool now) {
        Guard g("~");
        co_await nextFrame();
        now ? world().destroyNow(object()) : world().destroy(object());
        say("+");
        co_await nextFrame();
        say("never");
    }
    // Each child ends without a pause. If resuming the parent nested calls, a hundred thousand
    // rounds would overflow the stack.
    Routine manySteps() {
        for (int i = 0; i < 100'000; ++i) co_await endsAtOnce();
    }
    Routine clocks() {
        co_await seconds(0);
        say("0");
        co_await seconds(2.5 * Time::frameLength);
        say("s");
        // Stops the game's time but not the real one, so the wait in realSeconds still ends and
        // the one in seconds after it doesn't.
        time.scale = 0;
        co_await realSeconds(1.5 * Time::frameLength);
        say("r");
        co_await seconds(0.001);
        say("never");
    }
    Routine atEndOfFrame() {
        for (int i = 0; i < 2; ++i) {
            co_await endOfFrame();
            say("e");
        }
    }
    // Is heard only while the component is enabled. The fixture switches it off so that the dots
    // don't mix with the marks of other tests.
    void onLate() override { say("."); }
};
// Takes the text by value, so the coroutine's frame owns a copy. A reference to the caller's
// temporary would dangle after the first pause.
Routine freeOne(std::string text, int n) {
    for (int i = 0; i < n; ++i) {
        say(text);
        co_await nextFrame();
    }
}

class RoutineTest : public EngineTest {
protected:
    RoutineTest() {
        describe<Walker>();
        w = &make();
        w->enable(false);  // its routines go on all the same
        taken();
    }
    Walker& make() { return world().create().add<Walker>(); }
    std::string next() {
        frame();
        return taken();
    }
    Walker* w;
};

TEST_F(RoutineTest, StepsAndParents) {
    w->startRoutine(w->parent());
    EXPECT_EQ(taken(), "1c2");  // a child that ends at once costs no frame
    EXPECT_EQ(next(), "3l");
    EXPECT_EQ(next(), "m4");
    w->startRoutine(freeOne("a text too long for a small string buffer", 2));
    EXPECT_EQ(taken().size(), 41u);
    next();
    next();
    EXPECT_EQ(routines().count(), 0u);
    w->startRoutine(w->manySteps());  // no deep stack
    // Throws away the hundred thousand "c" that the children said.
    taken();
}

TEST_F(RoutineTest, StoppingTheOneThatRuns) {
    w->own = w->startRoutine(w->stopsItself());
    EXPECT_EQ(next(), "s~");
    EXPECT_FALSE(routines().running(w->own));
    // The routine has ended already; stopping it by its old handle must do no more.
    w->stopRoutine(w->own);
    w->startRoutine(w->stoppedByChild(true));
    EXPECT_EQ(next(), "sba");
    w->startRoutine(w->stoppedByChild(false));  // inside the first step
    EXPECT_EQ(taken(), "sba");
    EXPECT_EQ(routines().count(), 0u);
}

TEST_F(RoutineTest, ErrorsEndOneRoutineAndAreLogged) {
    Logged log;
    w->startRoutine(w->fails(false));
    w->startRoutine(w->fails(true));
    w->startRoutine(w->asksAndFails());
    w->startRoutine(w->catches());
    // Changed after the start, so that the condition first says false and throws when it is asked
    // in the next frame. That puts "asked" last in the log.
    w->health = 0;
    // One mark is from the early failure at the start, one from the late one and one from the
    // caught one, whose frame goes before the handler says "late".
    EXPECT_EQ(next(), "~~~late");
    EXPECT_EQ(next(), "on");
    EXPECT_EQ(log.text, "routine: early\nroutine: late\nroutine: asked\n");
    EXPECT_EQ(routines().count(), 0u);
}

TEST_F(RoutineTest, WaitingForOthers) {
    w->startRoutine(w->waitsFor(w->startRoutine(w->twoSteps())));
    EXPECT_EQ(taken(), "l");
    EXPECT_EQ(next(), "mw");  // in the frame in which the other ends
    // An empty handle counts as ended, so the waiting routine goes on at once.
    w->startRoutine(w->waitsFor({}));
    EXPECT_EQ(taken(), "w");
    w->startRoutine(w->asksItself());
    EXPECT_EQ(next(), "");
    w->health = 9;
    EXPECT_EQ(next(), "h");
}

TEST_F(RoutineTest, EndsWithItsHost) {
    for (auto [now, expected] : {std::pair(true, "+~"), std::pair(false, "+~")}) {
        Walker& other = make();
        other.enable(false);
        other.startRoutine(other.destroys(now));
        EXPECT_EQ(next(), expected);
    }
    for (bool again : {false, true}) {
        w->startRoutine(w->switchesOff(again));
        EXPECT_EQ(next(), "+~");
        EXPECT_EQ(next(), "");
        // Only makes the object ready for the next round; the routine that ended stays gone, as
        // the empty frame before showed.
        w->object().setActive(true);
    }
    w->object().setActive(false);
    Logged log;
    // On an inactive object not even the first step runs; the handle comes back as not running,
    // and the log names the object.
    EXPECT_FALSE(routines().running(w->startRoutine(w->parent())));
    EXPECT_NE(log.text.find("inactive object /Object"), std::string::npos);
}

TEST_F(RoutineTest, EndsWithTheObjectWhoseMemberItIs) {
    auto go = [&](Routine (Walker::*routine)()) {
        Walker& other = make();
        other.enable(false);
        // The routine is started on w but uses other as its this. It has to end with other
        // although w lives on, or its next step would touch a destroyed object.
        w->startRoutine((other.*routine)());
        taken();
        world().destroyNow(other.object());
        world().endFrame();
    };
    go(&Walker::twoSteps);
    go(&Walker::asksItself);  // what it waits for isn't asked any more
    EXPECT_EQ(next(), "");
    EXPECT_EQ(routines().count(), 0u);
    Walker& other = make();
    other.enable(false);
    w->startRoutine(w->waitsForTwoSteps(&other));
    taken();
    world().destroyNow(other.object());
    // The child never got to say "m"; its end by destruction frees the one waiting just as a
    // normal end does.
    EXPECT_EQ(next(), "o");  // who waited for it goes on
}

TEST_F(RoutineTest, Clocks) {
    w->startRoutine(w->clocks());
    // Waits are rounded up to whole frames: 2.5 frame lengths end in the third frame after "0",
    // and 1.5 of real time in the second after "s".
    const char* expected[] = {"0", "", "", "s", "", "r", "", ""};
    for (auto* e : expected) EXPECT_EQ(next(), e);
    w->stopRoutines();
    // Lets onLate be heard, to show that endOfFrame comes after it. The time scale is still 0
    // here, which doesn't hold up this kind of wait.
    w->enable(true);
    w->startRoutine(w->atEndOfFrame());
    EXPECT_EQ(next(), ".e");
    EXPECT_EQ(next(), ".e");
}

}  // namespace
}  // namespace engine
