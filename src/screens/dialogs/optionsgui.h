// OptionsGUI: volumes, aiming, view, blood and language; and the credits, which roll over the dimmed picture. Each change is written at
// once and shows at once: whoever follows an option hears of it from the profile, as this panel does.
#pragma once
#include <array>
#include "app/events/listens.h"
#include "content/pictures/runtimeimage.h"
#include "engine/device/system.h"
#include "engine/ui/controls/slider.h"
#include "engine/ui/text/text.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class OptionsGUI final : public FadeableGUI<OptionsGUI>, public IFadeableGUIEvents,
                         public Listens<ISoundVolumeListener, IMusicVolumeListener, ISensitivityListener, IInvertCameraListener,
                                        IInvertControlListener, IParallaxListener, IBloodModeListener> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/OptionsGUI"};

    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    void OnVisible() override;
    void OnInvisible() override;
    void OnSoundVolumeChanged(float) override { refresh(); }
    void OnMusicVolumeChanged(float) override { refresh(); }
    void OnSensitivityChanged(float) override { refresh(); }
    void OnInvertCameraChanged(bool) override { refresh(); }
    void OnInvertControlChanged(bool) override { refresh(); }
    void OnParallaxChanged(bool) override { refresh(); }
    void OnBloodModeChanged(bool) override { refresh(); }
    void onStart() override;
    static void describe(Types&);

private:
    enum { MID_FADE_CREDITS = MID_FIRST_OF_PANEL, MID_FADE_CREDITS_END, MID_ON_SCROLL_UPDATE, MID_ON_SIGN_IN_HIDE };
    void OnPanelCallback(int methodID, float time) override;
    void refresh();                            // all controls, from the profile
    void PrintGameCenterWarning();             // who the player is, or why to sign in
    void switchLanguage(int step);
    void scrollCredits(float share);           // 0: below the screen, 1: above it

    void OnBloodModeButton();                  // pressed
    void OnParallaxButton();
    void OnInvertControlButton();
    void OnInvertCameraButton();
    void SwitchLanguageToLeft() { switchLanguage(-1); }
    void SwitchLanguageToRight() { switchLanguage(1); }
    void OnCreditsButton();
    void OnGameCenterLogInButton();
    void OnHideButton();

    Ref<SceneObject> GameCenter, KeyLost;      // the way to the player's code, and the mark that it is missing
    Ref<RuntimeImageSwitcher> BloodModeTick, ParallaxTick, InvertControlTick, InvertCameraTick;
    Ref<engine::Slider> MusicSlider, SoundSlider, SensitivitySlider;
    Ref<Text> MusicValue, SoundValue, SliderValue, PlayerID;
    Ref<RectTransform> Credits;
    Ref<CanvasGroup> CreditsGroup;
    float CreditsSpeed = 0.0625f;              // heights of the screen in a second
    float currentDelta_ = 0;
    JobCancellationToken OnScrollUpdateToken;
};

}  // namespace Mirk
