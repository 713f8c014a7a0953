/*
 * Keeps the modifiers whose product is the engine's time scale, and passes scene requests to the
 * loading flow. Pause, fades and slow motion don't set the scale themselves: they write or remove
 * their own key, and each such change computes the product anew. Gradual effects run either as
 * periodic callbacks, which come back through OnCallback, or as routines that advance frame by
 * frame. BetweenSceneLoad ends the pause, fades and slow motion and empties the caches, so nothing
 * of them reaches the next scene.
 */
#include "app/flow/gamemanager.h"
#include "app/events/eventqueuelist.h"
#include "app/pools/pool.h"
#include "app/routines/coroutinehandler.h"
#include "engine/core/resource.h"
#include "engine/scene/scenes.h"

namespace Mirk {

// ---- modifiers

void GameManager::AddTimeScaleModifier(TimeKey key, float value) {
    Instance().modifiers_[key] = value;
    UpdateTimeScale();
}
void GameManager::RemoveTimeScaleModifier(TimeKey key) {
    Instance().modifiers_.erase(key);
    UpdateTimeScale();
}
// The pointer leads into the map: it holds until the key is removed or SetDefault clears the map,
// and it shows later changes of the value.
const float* GameManager::GetTimeScaleModifier(TimeKey key) {
    auto& all = Instance().modifiers_;
    auto found = all.find(key);
    return found == all.end() ? nullptr : &found->second;
}
float GameManager::CurrentTimeScale() {
    float product = 1;
    // With slow motion at 0.5 and a pause at 0 the product is 0; once the pause is removed it is
    // 0.5 again. An empty map gives 1.
    for (auto& [key, value] : Instance().modifiers_) product *= value;
    return product;
}
// mod is not stored, so it lasts only until the next change of a modifier, which calls this with
// 1.
void GameManager::UpdateTimeScale(float mod) { time.scale = mod * CurrentTimeScale(); }

void GameManager::SetDefault() {
    GameManager& g = Instance();
    // Clearing the map is not enough: a fade or slow motion still running would put its modifier
    // back at its next step.
    g.FreeTokens();
    routines().stop(g.bullet_);
    g.modifiers_.clear();
    UpdateTimeScale();
}

// ---- pause

void GameManager::Pause() {
    GameManager& g = Instance();
    bool returning = g.SetPauseModifierToken.IsRunning();  // a resume that is still fading in ends here
    // During a gradual Resume the modifier is still in the map, so IsPaused alone would turn this
    // call away. OnResume has been raised by then, which is why OnPause follows once more.
    if (IsPaused() && !returning) return;
    g.SetPauseModifierToken.Cancel();
    AddTimeScaleModifier(TimeKey::MODIFIER_PAUSE, 0);
    OnPause();
}
void GameManager::Resume() {
    if (!IsPaused()) return;
    Instance().SetPauseModifierToken.Cancel();
    RemoveTimeScaleModifier(TimeKey::MODIFIER_PAUSE);
    OnResume();
}
void GameManager::Resume(float seconds) {
    if (!IsPaused()) return;
    GameManager& g = Instance();
    g.SetPauseModifierToken.Cancel();
    // The modifier stays until the end callback removes it, so IsPaused remains true throughout
    // the fade. It has to run on real time, as the scale starts from 0.
    g.SetPauseModifierToken = CallbackManager::PeriodicCallback(&g, MID_SET_PAUSE_MODIFIER, MID_ON_PAUSE_MODIFIER_END, seconds, RealTime, Persistent);
    OnResume();
}

// ---- fades and slow motion

void GameManager::LerpTimeModifier(TimeKey key, float from, float to, float seconds, std::function<void()> onFinish) {
    GameManager& g = Instance();
    // There is one fade at a time, whatever its key. A new one replaces the former, whose modifier
    // stays at its last value and whose onFinish is dropped.
    g.LerpTimeInternalToken.Cancel();
    g.lerpKey_ = key;
    g.lerpFrom_ = from;
    g.lerpTo_ = to;
    g.lerpFinish_ = std::move(onFinish);
    g.LerpTimeInternalToken = CallbackManager::PeriodicCallback(&g, MID_LERP_TIME_INTERNAL, MID_ON_LERP_TIME_END, seconds, RealTime, Persistent);
}

void GameManager::OnCallback(int methodID, float value) {
    switch (methodID) {
    case MID_LERP_TIME_INTERNAL: AddTimeScaleModifier(lerpKey_, lerp(lerpFrom_, lerpTo_, value)); break;
    case MID_ON_LERP_TIME_END:
        // Emptied before the call, so that finish can start another fade with an onFinish of its
        // own. The modifier itself stays in place; whoever asked for the fade removes it.
        if (auto finish = std::exchange(lerpFinish_, nullptr)) finish();
        break;
    case MID_SET_PAUSE_MODIFIER: AddTimeScaleModifier(TimeKey::MODIFIER_PAUSE, value); break;
    case MID_ON_PAUSE_MODIFIER_END: RemoveTimeScaleModifier(TimeKey::MODIFIER_PAUSE); break;
    }
}
void GameManager::FreeTokens() {
    LerpTimeInternalToken.Cancel();
    SetPauseModifierToken.Cancel();
}

void GameManager::BulletTime(float scale, float fadeDuration, float duration, TimeAction action, std::function<void()> onFinish) {
    GameManager& g = Instance();
    const float* current = GetTimeScaleModifier(TimeKey::MODIFIER_BULLET_TIME);
    // Begins at the present value, so that slow motion started during another one doesn't jump
    // back to normal speed. The former routine is stopped and its onFinish is not called.
    float start = current ? *current : 1;
    routines().stop(g.bullet_);
    AddTimeScaleModifier(TimeKey::MODIFIER_BULLET_TIME, start);
    if (!action) action = [](float) {};
    if (!onFinish) onFinish = [] {};
    g.bullet_ = CoroutineHandler::Instance()->startRoutine(g.bulletTime(start, clamp01(scale), fadeDuration, duration, std::move(action), std::move(onFinish)));
}

Routine GameManager::bulletTime(float start, float scale, float fadeDuration, float duration, TimeAction action, std::function<void()> onFinish) {
    // The duration includes both fades. With duration 3 and fade 0.5 the hold ends at 2.5 and time
    // is normal again at about 3. With duration 0.6 it would end at 0.1, which the fade-in has
    // already passed, so the fade-out follows at once and the whole takes about 1.
    float hold = std::max(0.f, duration - fadeDuration), elapsed = 0;
    while (elapsed < fadeDuration) {
        // Adds 0 during a pause, so the effect stands still, though action is still called each
        // frame.
        elapsed += RealUnscaledDeltaTime();
        AddTimeScaleModifier(TimeKey::MODIFIER_BULLET_TIME, lerp(start, scale, elapsed / fadeDuration));
        action(elapsed);
        co_await nextFrame();
    }
    // The last step may overshoot the fade, so the exact value is set here. With a fade of 0 the
    // loop is skipped and this is the only step.
    AddTimeScaleModifier(TimeKey::MODIFIER_BULLET_TIME, scale);
    action(elapsed);
    // Without a duration onFinish comes after the fade-in, and the modifier stays until something
    // removes it.
    if (duration < 0) {
        onFinish();
        co_return;
    }
    while (elapsed < hold) {
        elapsed += RealUnscaledDeltaTime();
        action(elapsed);
        co_await nextFrame();
    }
    for (float back = 0; back < fadeDuration;) {
        back += RealUnscaledDeltaTime();
        elapsed += RealUnscaledDeltaTime();
        AddTimeScaleModifier(TimeKey::MODIFIER_BULLET_TIME, lerp(scale, 1, back / fadeDuration));
        action(elapsed);
        co_await nextFrame();
    }
    RemoveTimeScaleModifier(TimeKey::MODIFIER_BULLET_TIME);
    action(elapsed);
    onFinish();
}

namespace {
// The parameters are taken by value because the routine outlives the call that starts it. From 0
// to 1 in steps of 0.4, action gets 0.4, 0.8 and 1.2, then exactly 1 a frame later. The direction
// lets the same test count down: from 2 to 0 it begins with (0 - 2) * -1 = 2.
Routine everyFrame(float from, float to, std::function<float()> step, GameManager::TimeAction action) {
    float direction = to < from ? -1 : 1;
    for (float t = from; (to - t) * direction > 0;) {
        t += direction * step();
        if (action) action(t);
        co_await nextFrame();
    }
    if (action) action(to);
}
}  // namespace

RoutineHandle GameManager::FrameEnumerator(float duration, TimeAction action) {
    return CoroutineHandler::Instance()->startRoutine(everyFrame(0, duration, RealUnscaledDeltaTime, std::move(action)));
}
RoutineHandle GameManager::ScaledFrameEnumerator(float duration, TimeAction action) {
    return CoroutineHandler::Instance()->startRoutine(everyFrame(0, duration, [] { return time.delta; }, std::move(action)));
}
RoutineHandle GameManager::BackwardFrameEnumerator(float duration, TimeAction action) {
    return CoroutineHandler::Instance()->startRoutine(everyFrame(duration, 0, RealUnscaledDeltaTime, std::move(action)));
}

// ---- scenes

void GameManager::LoadLevel(int id) { load({scenes().nameOf(id)}, LoadingHandler::Activate::AtTheEnd); }
void GameManager::LoadLevel(std::string name) { load({std::move(name)}, LoadingHandler::Activate::BeforePreload); }
void GameManager::LoadLevel(std::vector<std::string> names) { load(std::move(names), LoadingHandler::Activate::AtTheEnd); }
void GameManager::load(std::vector<std::string> names, LoadingHandler::Activate when) {
    OnLevelLoadStarted();
    Instance().lastScenes_ = names;
    LoadingHandler::Start(std::move(names), when);
}
void GameManager::ReloadLevel() {
    auto& last = Instance().lastScenes_;
    // Only a group needs the stored list. A single scene is reloaded by its name, and so becomes
    // active before its parts prepare themselves; this needs an active scene.
    if (last.size() > 1) LoadLevel(std::vector(last));
    else LoadLevel(scenes().active()->name());
}

void GameManager::BetweenSceneLoad() {
    // Listeners come first, while pools and modifiers still stand. The pools are emptied before
    // unused resources are unloaded, so that what they held can go too.
    OnBeforeLevelLoaded();
    PoolManagement::ObjectPool::ClearCache();
    Resources::unloadUnused();
    CallbackManager::Collect();
    EventQueueLists::Collect();
    SetDefault();
}

}  // namespace Mirk
