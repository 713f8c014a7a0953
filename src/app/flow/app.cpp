/*
 * Turns what a scene's control reports into calls on that control and on the controllers that
 * outlive it. A wake sets them up, the first frame enables the control, and an unload releases the
 * control first and then the controllers backwards. A scene change first leaves the current scene,
 * then goes through the loading flow or, with LoadAtOnce, straight to the new scene.
 * SceneBehaviour, set on waking, links these steps.
 */
#include "app/flow/app.h"
#include "app/events/eventqueue.h"
#include "app/flow/gamemanager.h"
#include "app/flow/loadingscreen.h"
#include "engine/core/log.h"
#include "engine/core/resource.h"

namespace Mirk {

int App::CurrentSceneIndex() {
    Scene* active = scenes().active();
    return active ? active->index() : -1;
}

void App::leave(int nextIndex) {
    EventQueue::NotifyOnApplicationSceneChangeStarted(nextIndex);
    BlockInput();
    // Without an active scene the index is -1, which hasControl refuses. SceneBehaviour is null
    // after a failed set-up.
    if (hasControl(CurrentSceneIndex()) && SceneBehaviour) {
        SceneBehaviour->Disable();
        for (IControl* c : controllers_) c->Disable();
    }
}
void App::LoadLevel(int index) {
    // Checked first, so that a dropped request leaves NextSceneIndex and the controls as they
    // were.
    if (LoadingHandler::IsLoading()) return;
    leave(index);
    NextSceneIndex = index;
    GameManager::LoadLevel(index);
}
void App::LoadAtOnce(int index) {
    if (LoadingHandler::IsLoading()) LoadingHandler::Stop();
    else leave(index);
    NextSceneIndex = index;
    // The loading flow would do this between two scenes, but it is bypassed here.
    GameManager::BetweenSceneLoad();
    scenes().loadOnly(scenes().nameOf(index));
    LoadingGUIInternal::BlockInput(false);
}

void App::Initialize(int index, WexaAppControlBehaviour& control) {
    EventQueue::NotifyOnApplicationSceneChanged(index);
    SceneBehaviour = &control;
    control.OnApplicationPauseAction = EventQueue::NotifyOnApplicationPause;
    control.OnApplicationQuitAction = EventQueue::NotifyOnApplicationQuit;
    if (!hasControl(index)) return;
    try {
        LoadingHandler::PreWarmSingletons(*control.object().scene());  // else the set-up makes a second one of what stands inactive
        // The controllers are set up before the control, yet initialised after it.
        for (IControl* c : controllers_) c->Setup(index);
        control.Setup(index);
        control.Initialize();
        for (IControl* c : controllers_) c->Initialize();
    } catch (...) {
        SceneBehaviour = nullptr;  // half of it is missing: such a scene can't be played
        Resources::damaged(describe(std::current_exception()));
        throw;
    }
}
void App::Start(int index) {
    if (hasControl(index) && SceneBehaviour) SceneBehaviour->Enable();
}
void App::OnSceneUnloaded(int index, WexaAppControlBehaviour& control) {
    if (hasControl(index)) {
        control.Release();
        // Backwards, so that a controller goes before those that were set up ahead of it.
        for (size_t i = controllers_.size(); i--;) controllers_[i]->Release();
        control.Destroy(index);
    }
    // Not bound to hasControl: a controller must accept Destroy for a scene that gave it no Setup.
    for (IControl* c : controllers_) c->Destroy(index);
}

// ---- the scene's control

void WexaAppControlBehaviour::onWake() { App::Instance().Initialize(SceneID, *this); }
void WexaAppControlBehaviour::onStart() { App::Instance().Start(SceneID); }
void WexaAppControlBehaviour::onDestroy() { App::Instance().OnSceneUnloaded(SceneID, *this); }
void WexaAppControlBehaviour::onPause(bool paused) {
    if (OnApplicationPauseAction) OnApplicationPauseAction(paused);
}
void WexaAppControlBehaviour::onQuit() {
    if (OnApplicationQuitAction) OnApplicationQuitAction();
}
void WexaAppControlBehaviour::describe(Types& types) {
    types.interface<IControl>("IControl");
    auto d = types.add<WexaAppControlBehaviour, Component, IControl>("WexaAppControlBehaviour");
    FIELD(d, SceneID);
}

}  // namespace Mirk
