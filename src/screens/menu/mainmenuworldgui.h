// MainMenuWorldGUI: what stands beside the archers in the yard: how many days each map has, its lock, where he can be pressed, and
// what he says. One of them speaks at a time: by himself now and then, or when he is asked for what can't be.
#pragma once
#include <functional>
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "app/singletons/singleton.h"
#include "engine/render/renderer.h"
#include "engine/ui/text/text.h"
#include "persistence/records/maps.h"

namespace Mirk {

// Of one archer. Its bubble may be turned to him by a negative x scale.
class ArcherLabels final : public BaseBehaviour {
public:
    LevelSettingTypeEnum Setting = LevelSettingTypeEnum::Man;
    Ref<Transform> Bubble;
    Ref<Text> Speech, CompletedText;
    Ref<SceneObject> Counter, Lock, HardLevelImage;      // the last two: where there are any
    Ref<Renderer> Figure;                                // the archer himself: in the dark while his map is locked
    Color ProgressColor = white, CompletedColor = white, LockedTint = white;

    void ShowProgress();
    static void describe(Types&);
};

class MainMenuWorldGUI final : public MirkSingleton<MainMenuWorldGUI>,
                               public Listens<ILevelCompleteListener>,
                               public virtual ICallbackReceiver {
public:
    static constexpr float FirstShout = 1, ShoutDelay = 9, SpeechTime = 3, Pause = 0.3f, MovingTime = 0.2f;  // seconds

    void ShoutMan();                                     // the archer of the newest map, unless somebody speaks
    void Say(LevelSettingTypeEnum type, std::string_view message);
    void Hide(std::function<void()> onAfterHide = {});   // without an action he goes on later by himself
    void SetState(bool state);                           // off: all goes at once

    void OnLevelCompleted(CompletedLevelHistory*) override { showProgress(); }
    void OnCallback(int methodID, float time) override;
    void OnSingletonInitComplete() override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_SHOUT_MAN, MID_HIDE };
    void showProgress();
    Routine talk();                                      // until the next one has his say, or nobody has
    Routine scale(bool in);
    void startTalk();

    std::vector<ArcherLabels*> archers_;
    Ref<ArcherLabels> speaker_, next_;                   // who speaks, and who will
    std::string words_;                                  // of the next one
    bool leaves_ = false, isTalking_ = false;            // the speaker has to go; a bubble comes or goes
    std::function<void()> onHideAction_;
    JobCancellationToken ShoutManToken, HideToken;
};

}  // namespace Mirk
