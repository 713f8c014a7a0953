/*
 * Runs a scene change as one routine that awaits its steps in turn. The first half puts "Loading"
 * beside the old scene, removes the old one, clears up and prepares the singletons; the second
 * loads the requested scenes, activates them and removes "Loading". Parts that prepare themselves
 * report through a callback, and the routine polls a shared flag or counter until they are done.
 * change_ tells whether a change is running, and interface_ is the screen that receives its
 * progress.
 */
#include "app/flow/loadinghandler.h"
#include "app/flow/gamemanager.h"
#include "app/routines/coroutinehandler.h"
#include "app/singletons/singleton.h"
#include "engine/core/log.h"
#include "engine/scene/world.h"
#include "foundation/lists/listpool.h"

namespace Mirk {
namespace {

// A step that throws will not report its end, so onFinish is called for it; otherwise the change
// would wait for it without end.
template <class Step>
void prepare(Step& step, const std::function<void()>& onFinish) {
    std::string where = "preparing " + nameOf(typeid(step));
    if (!guarded(where.c_str(), [&] { step.AsyncPreload(onFinish); })) onFinish();
}

}  // namespace

void LoadingHandler::report(float progress, const std::string& name) {
    if (interface_) interface_->OnProgressChanged(progress, name);
}

void LoadingHandler::Start(std::vector<std::string> names, Activate when) {
    if (!IsLoading()) change_ = CoroutineHandler::Instance()->startRoutine(change(std::move(names), when));
}
void LoadingHandler::Stop() { routines().stop(change_); }

Routine LoadingHandler::change(std::vector<std::string> names, Activate when) {
    co_await init();
    for (size_t i = 0; i < names.size(); ++i) {
        co_await loadAdditive(names[i]);
        Ref<Scene> scene = scenes().find(names[i]);
        if (scene && when == Activate::BeforePreload) scenes().setActive(*scene);
        co_await preload(scene, true);
    }
    // A second pass, so that listeners hear of a scene only when all requested ones are loaded and
    // prepared. Each becomes active in turn, which leaves the last one active.
    for (size_t i = 0; i < names.size(); ++i) {
        Ref<Scene> scene = scenes().find(names[i]);
        if (!scene) continue;
        scenes().setActive(*scene);
        PreWarmSingletons(*scene);
        GameManager::OnSceneActivatedListeners(scene->index());
        GameManager::OnSceneLoadedListeners(scene->index());
    }
    if (interface_) {
        co_await interface_->OnFinish();
    }
    if (Scene* loading = scenes().find(LoadingSceneName)) {
        // Read before the unload, as the scene can't be asked afterwards.
        int index = loading->index();
        scenes().unload(*loading);
        GameManager::OnSceneUnloadedListeners(index);
    }
}

// The first half of every change: from the old scene to "Loading" alone.
Routine LoadingHandler::init() {
    // Remembered now, because "Loading" becomes the active scene before the old one is unloaded.
    Ref<Scene> previous = scenes().active();
    auto operation = scenes().loadAdditive(LoadingSceneName);
    co_await until([o = operation.get()] { return o->done(); });
    co_await nextFrame();
    Ref<Scene> loading = scenes().find(LoadingSceneName);
    // The field outlives a change, so the screen of an earlier one is forgotten before the search.
    // The first root that carries one is taken.
    interface_ = nullptr;
    if (loading)
        for (SceneObject* root : loading->roots())
            if (!interface_) interface_ = root->get<ILoadingGUI>();
    if (interface_) {
        co_await interface_->Initialize();
    }
    if (loading) {
        co_await activate(loading);
    }
    if (previous) {
        int index = previous->index();
        scenes().unload(*previous);
        GameManager::OnSceneUnloadedListeners(index);
    }
    // Not shown as progress: these are the loading scene's own parts.
    co_await preload(loading, false);
    // Here the old scene has been unloaded and no singleton has begun to prepare itself, so the
    // clean-up doesn't touch what they load.
    GameManager::BetweenSceneLoad();
    co_await protoSync();
}

Routine LoadingHandler::activate(Ref<Scene> scene) {
    scenes().setActive(*scene);
    co_await nextFrame();
    if (!scene) co_return;
    PreWarmSingletons(*scene);
    GameManager::OnSceneActivatedListeners(scene->index());
}

Routine LoadingHandler::protoSync() {
    // The size is read anew at each pass, so a singleton added to the end meanwhile gets its turn
    // as well.
    for (int i = 0; i < int(IPreloadSingletons.size()); ++i) co_await preloadSingleton(i);
    co_await nextFrame();
}

Routine LoadingHandler::preloadSingleton(int index) {
    IPreloadSingleton& singleton = *IPreloadSingletons[size_t(index)];
    report(0, singleton.Name());
    auto finished = std::make_shared<bool>(false);  // it may call back long after a change was given up
    prepare(singleton, [finished] { *finished = true; });
    co_await until([f = finished.get()] { return *f; });
}

Routine LoadingHandler::loadAdditive(std::string name) {
    auto operation = scenes().loadAdditive(name);
    while (!operation->done()) {
        report(operation->progress(), LoadingText());
        co_await nextFrame();
    }
    report(1, LoadingText());
    co_await nextFrame();
}

Routine LoadingHandler::preload(Ref<Scene> scene, bool shown) {
    std::vector<IPreload*> all;
    if (scene)
        for (SceneObject* root : scene->roots()) root->getAllInChildren(all, true);
    if (all.empty()) {
        co_await nextFrame();
        co_return;
    }
    int total = int(all.size());
    auto loaded = std::make_shared<int>(0);
    // Holds the counter by shared pointer, so a late call stays valid after this routine has been
    // stopped. When the second of four parts finishes, 2 / 4 = 0.5 is reported.
    auto onFinish = [loaded, total, shown] {
        ++*loaded;
        if (shown) report(float(*loaded) / float(total), LoadingText());
    };
    for (IPreload* part : all)
        if (scene) prepare(*part, onFinish);  // else one of them has led elsewhere
    co_await until([l = loaded.get(), total] { return *l >= total; });
}

void LoadingHandler::PreWarmSingletons(Scene& scene) {
    auto all = ListPool<ISingleton*>::Get();
    // Collected in full before the first PreWarm, so that a change it makes to the objects can't
    // disturb the search.
    for (SceneObject* root : scene.roots()) root->getAllInChildren(*all, true);
    for (ISingleton* singleton : *all) singleton->PreWarm();
}

}  // namespace Mirk
