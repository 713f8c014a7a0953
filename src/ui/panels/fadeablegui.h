// FadeableGUI: the base of every full-screen panel. It owns the whole way in and out: input stays away while anything moves, the
// panel comes onto the canvas of its layer, its group fades, its elements move in, what lies behind darkens, and whoever opened
// it hears when it begins to close. A panel is one class and one template:
//
//   class OptionsGUI : public FadeableGUI<OptionsGUI> {
//   public:
//       static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/OptionsGUI"};
//       bool show(Ref<ICallbackReceiver> told, int methodID) override;    // opens, then shows the present values
//       static void describe(Types& types) { auto d = types.add<OptionsGUI, FadeablePanel, ISingleton>("OptionsGUI"); ... }
//   };
//   OptionsGUI::Show(this, MID_ON_OPTIONS_HIDE);
//
// A move that is turned round goes back from where it is. Whatever ends it early (another call, the panel switched off or
// destroyed, a scene change) settles it at once, and gives input back.
#pragma once
#include <vector>
#include "app/jobs/callbackmanager.h"
#include "content/sounds/soundentry.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/graphic.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/panels/common.h"
#include "ui/panels/herpelement.h"
#include "ui/panels/lifecyclemanager.h"

namespace Mirk {

// Whatever belongs to a panel, on it or below, and wants to know when it is to be seen.
class IFadeableGUIEvents {
public:
    virtual void OnVisible() = 0;
    virtual void OnInvisible() = 0;

protected:
    ~IFadeableGUIEvents() = default;
};

// All of it that doesn't depend on the class of the panel.
class FadeablePanel : public MirkSingletonBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float DarkeningTime = 0.5f, Darkest = 0.35f;

    // ---- set in templates
    Ref<Graphic> Darkness;                      // the plane behind it
    std::vector<Ref<HerpElement>> Herps;        // what moves in and out with it
    Ref<CanvasGroup> Group;                     // fades with it, over FadeDelay seconds
    float FadeDelay = 0;
    Ref<Canvas> DefaultCanvas;                  // in place of the shared one of its layer
    bool DisableCanvasDeactivation = false;     // its canvas stays on when it closes
    bool HideBackgroundImageOnDisable = false;  // the plane's object is on only while it is dark
    SoundEntry OpenSound, CloseSound;

    // ---- who follows the darkness: its share in each step, and both ends
    Ref<ICallbackReceiver> FadeDownReceiver, FadeUpReceiver;
    int FadeDownMethodID = Common::ID_NONE, FadeDownEndMethodID = Common::ID_NONE, FadeUpMethodID = Common::ID_NONE;

    virtual bool show(Ref<ICallbackReceiver> told, int methodID);  // false: it is open already
    virtual bool hide();                                           // false: it isn't open
    virtual bool forcehide();                                      // without any move
    bool IsActive() const { return isActive_; }                    // open
    bool State() const { return state_; }                          // at full size, also while it closes
    void SetState(bool on);

    virtual bool HeightMatch() const { return false; }             // the canvas as high as its reference, not as wide
    virtual bool ReparentCanvas() const { return true; }           // it moves onto that canvas when it opens
    virtual PanelLayer Layer() const { return PanelLayer::Panel; }
    Canvas& GUICanvas();

    void OnSingletonInitComplete() override;
    void OnCallback(int methodID, float time) final;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

protected:
    static constexpr int MID_FIRST_OF_PANEL = 6;                   // jobs of a panel count on from here
    virtual void OnPanelCallback(int /*methodID*/, float /*time*/) {}
    virtual void HideGroup();
    bool IsCovered() const;                      // by another panel, or one is about to: what comes by itself waits for the player
    void TryInvokeHideFinishMethod();            // whoever opened it hears that it closes
    JobCancellationToken GroupFadeToken;

private:
    enum { MID_VALIDATE_STATE, MID_FADING, MID_FADING_UP_END, MID_FADING_DOWN_END, MID_GROUP_FADE, MID_WAIT_FOR_HIDE_FINISHED };
    void move();                                // in or out, as isActive_ says
    void waitForHideFinished();
    void settle();                              // the move is over
    void validateState();
    void darken(bool on);
    void fading(float share);
    void fadingDownEnd();
    void fadeGroup(bool in);
    void tellParts(bool visible);

    std::vector<Ref<IFadeableGUIEvents>> EventListeners;
    Ref<LifeCycleManager> lifeCycleManager;
    Ref<ICallbackReceiver> hideReceiver;
    int hideMethodID = Common::ID_NONE;
    Ref<Canvas> m_canvas;
    bool state_ = false, isActive_ = false, partsVisible_ = false;
    UIBlock block_;                             // while it moves
    CanvasUse canvasUse_;                       // while it is to be seen
    JobCancellationToken ValidateStateToken, FadingToken, WaitForHideFinishedToken;
};

// Base: where several panels share more than that.
template <class T, class Base = FadeablePanel>
class FadeableGUI : public MirkSingleton<T, Base> {
public:
    static bool Show(Ref<ICallbackReceiver> told = nullptr, int methodID = Common::ID_NONE) { return T::Instance()->show(told, methodID); }
    static void Hide() {
        if (T::Initialized()) T::Instance()->hide();
    }
};

}  // namespace Mirk
