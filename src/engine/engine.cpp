#include "engine/engine.h"
#include <chrono>
#include <cmath>
#include <thread>
#include "engine/animation/animation.h"
#include "engine/core/log.h"
#include "engine/core/time.h"
#include "engine/device/input.h"
#include "engine/device/window.h"
#include "engine/scene/scenes.h"
#include "engine/scene/types.h"
#include "engine/scene/world.h"

namespace engine {
namespace {

struct State {
    std::unique_ptr<Window> window;
    double fixedTime = 0;          // scaled time that fixed steps have still to cover
    bool paused = false, quitting = false;
    int exitCode = 0;
};
State& state() {
    static auto* state = new State;
    return *state;
}

void fixedSteps() {
    State& s = state();
    s.fixedTime += time.delta;
    double step = std::max(time.fixedStep, 0.001f);
    for (int i = 0; i < 100 && s.fixedTime >= step; ++i) {
        s.fixedTime -= step;
        world().fixedPass();
        // physics: one step
        routines().step(Step::Fixed);
    }
}

// When the next frame is due. A display that runs a little faster or slower than 60 a second leads the way.
class Pace {
public:
    explicit Pace(double speed) : length_(1 / (60 * speed)), due_(now()) {}
    // Waits for the next frame, and answers how many frames must go undrawn before it to catch up.
    int wait() {
        double early = due_ - now();
        if (early > length_ / 100) std::this_thread::sleep_for(std::chrono::duration<double>(early));
        double late = now() - due_;
        int behind = std::min(int(late / length_), mostUndrawn);
        if (late > (mostUndrawn + 1) * length_) due_ += late - behind * length_;  // the rest is lost
        due_ += std::clamp(now() - due_, -length_ / 100, length_ / 100) + (behind + 1) * length_;
        return behind;
    }
    void restart() { due_ = now(); }

private:
    static constexpr int mostUndrawn = 4;
    static double now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }
    double length_, due_;
};

}  // namespace

void describeEngine() {
    static bool done = false;
    if (std::exchange(done, true)) return;
    Types types;
    describeValues(types);
    describeScene(types);
    // physics
    describeAnimation(types);
    // audio, render, ui: each its own line, in this order
}

void frame(bool drawn) {
    time.beginFrame();
    input().step();
    // ui: pointers, before anything else can react to them
    fixedSteps();
    world().framePass();
    routines().step(Step::Frame);
    animateAll();
    world().latePass();
    // ui: layout and graphics
    if (drawn) {
        // render: all cameras, then the overlay ui
    }
    routines().step(Step::EndOfFrame);
    // audio: one step
    scenes().step();
    world().endFrame();
}

void pauseGame(bool on) {
    State& s = state();
    if (std::exchange(s.paused, on) == on) return;
    if (on) input().letGo();
    world().pause(on);
}

void quit(int exitCode) {
    state().quitting = true;
    state().exitCode = exitCode;
}

int run(const Options& options, const Game& game) {
    State& s = state();
    if (!options.log.empty()) log::toFile(options.log);
    time.steady = options.driven();
    s.window = std::make_unique<Window>(Window::Settings{game.title, options.width, options.height, options.fullscreen, options.headless});

    describeEngine();
    Types types;
    if (game.describe) game.describe(types);
    scenes().setTable(game.scenes);
    if (game.beforeFirstScene) guarded("before the first scene", game.beforeFirstScene);
    std::string first = !options.scene.empty() ? options.scene : !game.scenes.empty() ? game.scenes[0] : "";
    if (!first.empty()) scenes().loadOnly(first);
    if (game.afterFirstScene) guarded("after the first scene", game.afterFirstScene);

    Pace pace(options.speed);
    bool max = std::isinf(options.speed);
    while (!s.quitting) {
        s.window->poll(input());
        if (s.window->wantsToClose()) break;
        if (!options.driven()) pauseGame(!s.window->inView());
        if (s.paused) {
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            pace.restart();
            continue;
        }
        int undrawn = max ? 0 : pace.wait();
        for (int i = 0; i <= undrawn && !s.quitting; ++i) {
            bool drawn = i == undrawn && !max;
            for (auto& shot : options.screenshots) drawn |= shot.frame == time.frame + 1;
            frame(drawn);
            if (drawn) s.window->swap();
            if (time.frame == options.frames) quit(s.exitCode);
        }
    }
    pauseGame(true);
    world().quit();
    scenes().clear();
    s.window.reset();
    return s.exitCode;
}

}  // namespace engine
