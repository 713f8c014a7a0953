// The loading flow: carries out every scene change. The old scene is never replaced directly: "Loading" comes beside it
// and shows its screen, the old one goes, caches are emptied and time is reset, everything on the preload list prepares
// itself, the new scene comes, and "Loading" goes. A request during a change is dropped.
#pragma once
#include <functional>
#include <string>
#include <vector>
#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"
#include "foundation/mirk.h"

namespace Mirk {

// Something that prepares itself at every scene change; it calls onFinish exactly once, perhaps before it returns.
// One that throws counts as finished, and the change goes on without it.
class IPreloadSingleton {
public:
    virtual void AsyncPreload(std::function<void()> onFinish) = 0;
    virtual std::string Name() const = 0;  // shown meanwhile

protected:
    ~IPreloadSingleton() = default;
};

// The same for components of a scene, as soon as it is there.
class IPreload {
public:
    virtual void AsyncPreload(std::function<void()> onFinish) = 0;

protected:
    ~IPreload() = default;
};

// The loading screen: a root object of "Loading" carries it.
class ILoadingGUI {
public:
    virtual Routine Initialize() = 0;  // it appears
    virtual void OnProgressChanged(float progress, const std::string& name) = 0;
    virtual Routine OnFinish() = 0;    // it goes

protected:
    ~ILoadingGUI() = default;
};

class LoadingHandler {
public:
    static constexpr const char* LoadingSceneName = "Loading";
    static inline std::vector<IPreloadSingleton*> IPreloadSingletons;  // in this order, one after another
    static inline std::function<std::string()> LoadingText = [] { return std::string("loading"); };  // in the player's language

    static bool IsLoading() { return routines().running(change_); }
    enum class Activate { BeforePreload, AtTheEnd };
    static void Start(std::vector<std::string> names, Activate when);  // the last one stays the active scene
    static void Stop();                                                // where it stands; the caller loads something else
    static void PreWarmSingletons(Scene& scene);                       // each is known from then on, inactive ones too

private:
    static Routine change(std::vector<std::string> names, Activate when);
    static Routine init();
    static Routine protoSync();
    static Routine preloadSingleton(int index);
    static Routine loadAdditive(std::string name);
    static Routine preload(Ref<Scene> scene, bool shown);
    static Routine activate(Ref<Scene> scene);
    static void report(float progress, const std::string& name);
    static inline RoutineHandle change_;
    static inline constinit Ref<ILoadingGUI> interface_;
};

}  // namespace Mirk
