// Time and scene changes. The engine's time scale is always the product of all modifiers, each under a key of its own,
// so that effects which don't know of each other can slow, stop and speed up the game. A scene change empties them.
//
//   GameManager::AddTimeScaleModifier(key, 0.5f);   GameManager::RemoveTimeScaleModifier(key);
#pragma once
#include <functional>
#include <map>
#include <string>
#include "app/flow/loadinghandler.h"
#include "app/flow/timekeys.h"
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "engine/core/event.h"
#include "engine/scene/routine.h"

namespace Mirk {

class GameManager : public Object, public BasicSingleton<GameManager>, public virtual ICallbackReceiver {
public:
    static inline Event<> OnPause, OnResume;
    static inline Event<> OnLevelLoadStarted;    // at the start of every request
    static inline Event<> OnBeforeLevelLoaded;   // between two scenes
    static inline Event<int> OnSceneUnloadedListeners, OnSceneLoadedListeners, OnSceneActivatedListeners;  // build index

    // ---- time
    static void AddTimeScaleModifier(TimeKey key, float value);  // replaces one that is there
    static void ChangeTimeScaleModifier(TimeKey key, float value) { AddTimeScaleModifier(key, value); }
    static void RemoveTimeScaleModifier(TimeKey key);
    static const float* GetTimeScaleModifier(TimeKey key);       // null: there is none
    static float CurrentTimeScale();
    static void UpdateTimeScale(float mod = 1);
    static void SetDefault();                                    // normal time, whatever was going on

    static bool IsPaused() { return GetTimeScaleModifier(TimeKey::MODIFIER_PAUSE); }
    static float RealUnscaledDeltaTime() { return IsPaused() ? 0 : time.unscaledDelta; }
    static void Pause();
    static void Resume();                // at once
    static void Resume(float seconds);   // time comes back little by little; OnResume is raised at once

    static void LerpTimeModifier(TimeKey key, float from, float to, float seconds, std::function<void()> onFinish = nullptr);
    // Slow motion: fades in, holds, fades out; without a duration it holds until the scene changes.
    using TimeAction = std::function<void(float)>;
    static void BulletTime(float scale, float fadeDuration, float duration = -1, TimeAction action = nullptr, std::function<void()> onFinish = nullptr);

    // An action each frame with a running time, which ends with exactly the duration (backward: 0).
    static RoutineHandle FrameEnumerator(float duration, TimeAction action);
    static RoutineHandle ScaledFrameEnumerator(float duration, TimeAction action);
    static RoutineHandle BackwardFrameEnumerator(float duration, TimeAction action);

    // ---- scenes: the game asks through App::LoadLevel
    static void LoadLevel(int id);
    static void LoadLevel(std::string name);  // it is the active scene already while it prepares itself
    static void LoadLevel(std::vector<std::string> names);
    static void ReloadLevel();
    static void BetweenSceneLoad();      // the loading flow calls it while no game scene stands

    void OnCallback(int methodID, float value) override;
    void FreeTokens();

private:
    enum { MID_LERP_TIME_INTERNAL, MID_ON_LERP_TIME_END, MID_SET_PAUSE_MODIFIER, MID_ON_PAUSE_MODIFIER_END };
    static void load(std::vector<std::string> names, LoadingHandler::Activate when);
    Routine bulletTime(float start, float scale, float fadeDuration, float duration, TimeAction action, std::function<void()> onFinish);

    std::map<TimeKey, float> modifiers_;
    TimeKey lerpKey_{};
    float lerpFrom_ = 0, lerpTo_ = 0;
    std::function<void()> lerpFinish_;
    RoutineHandle bullet_;
    JobCancellationToken LerpTimeInternalToken, SetPauseModifierToken;
    std::vector<std::string> lastScenes_;
};

}  // namespace Mirk
