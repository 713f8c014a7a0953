/*
 * Sets up one run of the game, steps it until something asks it to quit, a resource turns out
 * damaged or an exception arrives, and then takes it down in order. run() makes a Session, whose
 * loop works out how many steps are due and which of them is drawn. A step gathers window events,
 * script wishes and the pause, then hands over to frame(), which holds the order of the modules
 * within one frame. quit(), pauseGame() and wantPictures() reach the running Session through one
 * shared state, so a caller needs no Session at hand.
 */
#include "engine/engine.h"
#include <chrono>
#include <cmath>
#include <filesystem>
#include <random>
#include <thread>
#include "engine/animation/animation.h"
#include "engine/audio/audio.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/mainthread.h"
#include "engine/core/random.h"
#include "engine/core/resource.h"
#include "engine/core/stopwatchprofiler.h"
#include "engine/core/time.h"
#include "engine/device/folders.h"
#include "engine/device/input.h"
#include "engine/device/notices.h"
#include "engine/device/pace.h"
#include "engine/device/script.h"
#include "engine/device/system.h"
#include "engine/device/window.h"
#include "engine/physics/physics.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "engine/scene/scenes.h"
#include "engine/scene/types.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

struct State {
    double fixedTime = 0;  // scaled time that fixed steps have still to cover
    bool paused = false, quitting = false, wantsPictures = false;
    int exitCode = 0;
};
constinit State state;

// The lower bound of 0.001 keeps a step of zero from looping forever. What doesn't fill a step
// stays in state.fixedTime for the next frame: with a step of 0.02 and a delta of 0.05 two steps
// run and 0.01 is left; a delta of 0.015 then makes 0.025, which gives one step more.
void fixedSteps() {
    double step = std::max(time.fixedStep, 0.001f);
    for (state.fixedTime += time.delta; state.fixedTime >= step; state.fixedTime -= step) {
        world().fixedPass();
        routines().step(Step::Fixed);
    }
    physics().step();
}

void stage(const char* name, auto run) {
    StopwatchProfiler mark(name);
    run();
}

// From the steady clock, so setting the system's time doesn't disturb the pace of the loop.
double now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

// One run of the program, from the window's opening to its end.
class Session {
public:
    Session(const Options& options, const Game& game);
    ~Session();
    void play();

private:
    void begin();
    void loop();
    void step(bool drawn);
    void follow(const Script::Wish& wish);

    const Options& options_;
    const Game& game_;
    // Read from options_, which must therefore stay declared before it: members are initialised in
    // the order of declaration.
    const bool max_ = std::isinf(options_.speed);  // nobody waits, and only screenshots are drawn
    Window window_;
    Script script_;
    std::vector<std::string> shots_;               // of the coming frame
};

Session::Session(const Options& options, const Game& game)
    : options_(options), game_(game),
      window_({game.title, assetsFolder() + "/pictures/" + game.icon + ".png", options.width, options.height, options.fullscreen, options.headless}) {
    window_.setDrawing(options.pictures);
    setDataFolder(game.folder, options.data);
    Resources::setFolder(assetsFolder());
    if (!options.scene.empty() && !std::filesystem::exists(assetsFolder() + "/scenes/" + options.scene + ".xml"))
        throw WrongOption("there is no scene " + options.scene);
    if (!options.input.empty()) script_ = Script::load(options.input);
    if (options.driven()) openLinksInLogOnly();
    else notices().toDesktop(game.title, assetsFolder() + "/pictures/" + game.icon + ".png");
    time.steady = options.driven();
    time.real();  // counts from here
    if (options.clock || options.driven()) setClock(options.clock.value_or(utcNow()));  // it then follows the frames, too
    if (options.seed) random.seed(*options.seed);
    else if (!options.driven()) random.seed(std::random_device()());

    if (!options.sound.empty()) audio().openFile(options.sound);
    else if (!options.headless) audio().openCard();

    // The engine's types go in before the game's, and both before the table of scenes and the hook
    // that may already make objects.
    Types types;
    describeEngine(types);
    if (game.describe) game.describe(types);
    scenes().setTable(game.scenes);
    if (game.beforeFirstScene) game.beforeFirstScene();  // what fails here ends the start
}

// The body runs before the members are destroyed, so window_ and its OpenGL context still exist
// here. Scenes go before the resources, so that what only they used can be unloaded.
Session::~Session() {
    notices().clear();
    scenes().clear();
    audio().close();
    Resources::unloadUnused();  // while there is still a graphics card to give them back to
}

void Session::play() {
    // A failure is kept rather than let through, so that pausing and world().quit() happen after
    // it as well.
    std::exception_ptr failure;
    try {
        begin();
        loop();
    } catch (...) {
        failure = std::current_exception();
    }
    pauseGame(true);  // progress is saved there
    world().quit();
    // Damage goes before a caught exception and replaces it; without damage the exception goes on
    // to the caller of run() as it was.
    if (auto& cause = Resources::damage(); !cause.empty()) throw std::runtime_error(game_.damaged ? game_.damaged(cause) : cause);
    if (failure) std::rethrow_exception(failure);
}

void Session::begin() {
    // A scene named in the options goes before the first one of the game's table. With neither,
    // the run starts without a scene.
    std::string first = !options_.scene.empty() ? options_.scene : !game_.scenes.empty() ? game_.scenes[0] : "";
    if (!first.empty()) scenes().loadOnly(first);
    if (game_.afterFirstScene) guarded("after the first scene", game_.afterFirstScene);
}

void Session::loop() {
    Pace pace(Time::steadyRate * (max_ ? 1 : options_.speed), now());
    auto over = [] { return state.quitting || !Resources::damage().empty(); };
    while (!over()) {
        // At a rate of 60 a frame lasts 1/60 second. Asking in each round lets the length follow
        // the window to another display, and the comparison leaves the pace alone while nothing
        // changes.
        if (const int rate = Pace::rateFor(window_.refreshRate()); !options_.counted() && Time::frameLength != 1.f / float(rate)) {
            Time::frameLength = 1.f / float(rate);
            pace.setRate(rate);
        }
        int undrawn = 0;
        // While paused, undrawn stays 0, so one step still runs in each round: it is what notices
        // that the window is back or that a script resumes. The wait keeps a paused game from
        // spinning; driven runs don't wait.
        if (state.paused) {
            if (!options_.driven()) window_.wait(0.1);
            pace.restart(now());
        } else if (!max_) {
            std::this_thread::sleep_for(std::chrono::duration<double>(pace.wait(now())));
            undrawn = pace.begin(now());
        }
        // With two undrawn steps the body runs three times, and the last one, at 0, is drawn. A
        // count below zero runs none. over() is asked before each step, so a quit in one drops
        // those after it.
        for (; undrawn >= 0 && !over(); --undrawn) step(undrawn == 0);
    }
}

void Session::step(bool drawn) {
    StopwatchProfiler mark("frame");
    if (std::exchange(state.wantsPictures, false)) window_.setDrawing(true);
    window_.poll(input());
    shots_.clear();
    for (auto& wish : script_.step(input())) follow(wish);
    // quit() only sets a flag, so this step still runs to its end. Passing the present exit code
    // keeps a 1 that a failed screenshot has left.
    if (window_.wantsToClose()) quit(state.exitCode);
    // Not in driven runs, where the window's focus would undo the pauses that the script asks for.
    if (!options_.driven()) pauseGame(!window_.inView());
    if (state.paused) {
        if (options_.driven()) setClock(utcNow() + ticksPerSecond / Time::steadyRate);  // it follows the frames, and there are none
        notices().showDue();
        if (options_.driven() && script_.over()) quit(state.exitCode);  // nobody is left to come back
        // A paused step ends here unless the window has lost its picture. Then the same moment is
        // drawn again, without frame(), so no game time passes.
        if (!window_.takeUncovered()) return;
        renderer().setScreen(input().width(), input().height());
        ui().rebuild();
        renderer().drawFrame();
        return window_.swap();
    }
    // The number is one ahead because time.beginFrame() comes only later, in frame().
    for (auto& shot : options_.screenshots)
        if (shot.frame == time.frame + 1) shots_.push_back(shot.file);
    // A screenshot forces drawing even in a step that was to stay undrawn. At unlimited speed
    // nothing else does.
    drawn = !shots_.empty() || (drawn && !max_);
    frame(!shots_.empty() ? Draw::Smooth : drawn ? Draw::Yes : Draw::No);
    for (auto& file : shots_) {
        if (renderer().screenshot(file)) continue;
        log::error("can't write the screenshot " + file);
        state.exitCode = 1;
    }
    if (drawn) stage("window", [&] { window_.swap(); });
    if (time.frame == options_.frames) quit(state.exitCode);
}

void Session::follow(const Script::Wish& wish) {
    switch (wish.what) {
        case Script::Wish::Screenshot: shots_.push_back(wish.file); break;
        case Script::Wish::Pause: pauseGame(true); break;
        case Script::Wish::Resume: pauseGame(false); break;
        case Script::Wish::Close: quit(state.exitCode); break;
    }
}

}  // namespace

int run(const Options& options, const Game& game) {
    if (!options.log.empty()) log::toFile(options.log);
    log::showFrom(game.shown);
    // The temporary Session is destroyed at the end of this statement, so everything is closed
    // before the exit code is read.
    Session(options, game).play();
    return state.exitCode;
}

void wantPictures() { state.wantsPictures = true; }
void quit(int exitCode) {
    state.quitting = true;
    state.exitCode = exitCode;
}

void pauseGame(bool on) {
    // Does nothing when the state is already the wanted one. step() relies on that, since it calls
    // this each time with what the window says.
    if (std::exchange(state.paused, on) == on) return;
    if (on) input().letGo();
    world().pause(on);
    audio().pause(on);
}

// The interface is rebuilt after the passes, routines and animation, so that it and the drawing
// show what they have set in this frame. Drawing is the one stage that may be left out; the game
// goes through the others alike. Destruction comes last, after the stages that may still use the
// objects.
void frame(Draw draw) {
    time.beginFrame();
    input().step();
    renderer().setScreen(input().width(), input().height());
    runForMainThread();
    stage("pointers", [] { ui().pointers(); });  // before anything else can react to them
    stage("fixed steps", fixedSteps);
    stage("frame pass", [] { world().framePass(); });
    stage("routines", [] { routines().step(Step::Frame); });
    stage("animation", animateAll);
    stage("late pass", [] { world().latePass(); });
    stage("ui", [] { ui().rebuild(); });
    stage("sound", [] { audio().step(); });
    if (draw != Draw::No) stage("drawing", [&] { renderer().drawFrame(draw == Draw::Smooth); });
    stage("end of frame", [] { routines().step(Step::EndOfFrame); });
    stage("scenes", [] { scenes().step(); });
    stage("destruction", [] { world().endFrame(); });
}

// One type stands for its whole module: if it has a slot, the module is passed over.
void describeEngine(Types& types) {
    if (!typeSlot<vec3>) describeValues(types);
    if (!typeSlot<Component>) describeScene(types);
    if (!typeSlot<Collider>) describePhysics(types);
    if (!typeSlot<Animation>) describeAnimation(types);
    if (!typeSlot<AudioSource>) describeAudio(types);
    if (!typeSlot<Camera>) describeRender(types);
    if (!typeSlot<Canvas>) describeUi(types);
}

}  // namespace engine
