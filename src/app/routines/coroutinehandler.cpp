/*
 * Hosts routines and delayed calls on one object that stays across scene loads. Invoke files a
 * call with one of two invokers, on the scaled or the unscaled clock, and one endless routine runs
 * what is due on both in every frame. The waits start small routines on the same host and return
 * their handles.
 */
#include "app/routines/coroutinehandler.h"
#include "app/input/mirkinput.h"
#include "engine/scene/world.h"

namespace Mirk {
namespace {

// The delta of the starting frame counts too: 0.1 s at 0.05 s a frame takes two waits, and zero or
// less takes none.
Routine waitForSeconds(float seconds, bool ignoreTimeScale) {
    for (float t = 0; t < seconds;) {
        t += ignoreTimeScale ? time.unscaledDelta : time.delta;
        co_await nextFrame();
    }
}
Routine waitForAction(std::function<bool()> goesOnWaiting, std::function<void()> onFinish) {
    while (goesOnWaiting()) {
        co_await nextFrame();
    }
    if (onFinish) onFinish();
}

}  // namespace

void CoroutineHandler::OnSingletonInitComplete() {
    if (sceneLoaded_) return;  // it may wake twice
    sceneLoaded_ = scenes().onLoaded.add([](Scene&) { OnLevelWasLoadedEvent(); });
    startRoutine(runInvokers());
}
void CoroutineHandler::onStart() {
    MirkSingleton::onStart();
    OnStart();
}
Routine CoroutineHandler::runInvokers() {
    for (;;) {
        co_await nextFrame();
        unscaled_.Run();
        scaled_.Run();
    }
}

void CoroutineHandler::Invoke(std::function<void()> action, float delay, std::string name, bool unscaled) {
    auto host = Instance();
    (unscaled ? host->unscaled_ : host->scaled_).Add(std::move(action), delay, std::move(name));
}
void CoroutineHandler::CancelMethodInvoke(std::string_view name) {
    // Calls without a name are stored with an empty one, so an empty name would cancel all of
    // these.
    if (name.empty()) return;
    Instance()->unscaled_.CancelMethod(name);
    Instance()->scaled_.CancelMethod(name);
}
void CoroutineHandler::ThrowException(std::string text) {
    Invoke([text] { throw std::runtime_error(text); }, 1);
}

RoutineHandle CoroutineHandler::WaitForSeconds(float seconds, bool ignoreTimeScale) {
    return Instance()->startRoutine(waitForSeconds(seconds, ignoreTimeScale));
}
RoutineHandle CoroutineHandler::WaitForClick() {
    return WaitForAction([] { return !Clicked(); });
}
RoutineHandle CoroutineHandler::WaitForAction(std::function<bool()> goesOnWaiting, std::function<void()> onFinish) {
    return Instance()->startRoutine(waitForAction(std::move(goesOnWaiting), std::move(onFinish)));
}
Routine CoroutineHandler::WaitForSecondsOrClick(float seconds, bool ignoreTimeScale, std::function<bool()> clicked) {
    for (float t = 0; t < seconds;) {
        // Tested before the time is added, so a click in the starting frame ends it without a
        // wait.
        bool stop = clicked();
        if (stop) co_return;
        t += ignoreTimeScale ? time.unscaledDelta : time.delta;
        co_await nextFrame();
    }
}
bool CoroutineHandler::Clicked() { return MirkInput::GetMouseButtonDown(0) || MirkInput::GetKeyDown(Key::Return); }

}  // namespace Mirk
