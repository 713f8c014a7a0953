// The host of routines that outlive scenes or have no scene object of their own, and of delayed calls.
//
//   CoroutineHandler::Instance()->startRoutine(...);
//   CoroutineHandler::Invoke([] { ... }, 2.5f, "reminder");
#pragma once
#include "app/routines/invoker.h"
#include "app/singletons/singleton.h"
#include "engine/core/event.h"

namespace Mirk {

class CoroutineHandler : public MirkSingleton<CoroutineHandler> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true};

    static inline Event<> OnLevelWasLoadedEvent;         // after every scene load
    static inline Event<> OnStart;                       // on the host's first frame
    static inline Event<bool> OnApplicationPauseEvent;   // true: into the background
    static inline Event<> OnApplicationQuitEvent;

    static void Initialize() { Init(); }
    static void Invoke(std::function<void()> action, float delay, std::string name = "", bool unscaled = true);
    static void CancelMethodInvoke(std::string_view name);  // without a name: nothing
    static void ThrowException(std::string text);           // a second later, outside the caller

    // Started on the host; the handle can be awaited.
    static RoutineHandle WaitForSeconds(float seconds, bool ignoreTimeScale);
    static RoutineHandle WaitForClick();
    static RoutineHandle WaitForAction(std::function<bool()> goesOnWaiting, std::function<void()> onFinish = nullptr);
    // Not started: for the caller's own routine. Ends when the time has passed or the test says so.
    static Routine WaitForSecondsOrClick(float seconds, bool ignoreTimeScale, std::function<bool()> clicked = Clicked);
    static bool Clicked();  // the primary pointer or Return went down in this frame

    void OnSingletonInitComplete() override;
    void onStart() override;
    void onPause(bool paused) override { OnApplicationPauseEvent(paused); }
    void onQuit() override { OnApplicationQuitEvent(); }
    static void describe(Types& types) { types.add<CoroutineHandler, MirkSingletonBehaviour, ISingleton>("CoroutineHandler"); }

private:
    Routine runInvokers();
    Invoker unscaled_{time.unscaledNow}, scaled_{time.now};
    Subscription sceneLoaded_;
};

}  // namespace Mirk
