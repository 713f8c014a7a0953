// App ties each scene to its control object and owns the controllers that live as long as the process.
// Every scene change of the game begins at App::LoadLevel.
#pragma once
#include <array>
#include <vector>
#include "app/flow/control.h"
#include "app/flow/loadinghandler.h"
#include "app/singletons/singleton.h"

namespace Mirk {

enum SceneIndex { SCENE_STARTUP, SCENE_LOGO, SCENE_LOADING, SCENE_MAIN_MENU, SCENE_LEVEL1, SCENE_LEVEL2, SCENE_LEVEL3, SCENE_LEVEL4 };

class App final : public BasicSingleton<App>, public IPreloadSingleton {
public:
    static inline constinit Ref<WexaAppControlBehaviour> SceneBehaviour;  // of the scene that woke last
    static inline int NextSceneIndex = 0;                                 // the latest request

    // Controllers that outlive scenes follow each scene's control, in this order. The game's start-up adds them.
    static void AddController(IControl& controller) { controllers_.push_back(&controller); }
    static inline std::function<void()> BlockInput = [] {};               // until the loading screen stands

    static void LoadLevel(int index);   // dropped, without any effect, while a change is running
    static void LoadAtOnce(int index);  // ends a running change and takes its place: where everything must begin anew
    static void ReloadLevel() { LoadLevel(CurrentSceneIndex()); }
    static int CurrentSceneIndex();
    static bool IsGameScene(int index) { return index >= SCENE_LEVEL1 && index <= SCENE_LEVEL4; }
    static bool IsMainMenuScene(int index) { return index == SCENE_MAIN_MENU; }

    // What a scene's control reports.
    void Initialize(int index, WexaAppControlBehaviour& control);
    void Start(int index);
    void OnSceneUnloaded(int index, WexaAppControlBehaviour& control);

    void AsyncPreload(std::function<void()> onFinish) override { onFinish(); }
    std::string Name() const override { return LoadingHandler::LoadingText(); }

private:
    static void leave(int nextIndex);
    static bool hasControl(int index) { return IsGameScene(index) || IsMainMenuScene(index); }
    static inline std::vector<IControl*> controllers_;
};

}  // namespace Mirk
