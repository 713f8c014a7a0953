/*
 * Controls write straight to the profile, and the profile's news brings refresh, which reads
 * everything back, so the panel keeps no copy of a setting. It listens from OnVisible to
 * OnInvisible. The credits belong to the same panel: a button starts them, a callback in each
 * frame moves them, and closing the panel fades them. These callbacks, and the one from the
 * sign-in panel, all arrive in OnPanelCallback.
 */
#include "screens/dialogs/optionsgui.h"
#include "app/flow/app.h"
#include "app/routines/coroutinehandler.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/services/gamecenterservice.h"
#include "foundation/lists/search.h"
#include "persistence/cloud/wexacloud.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/records/device.h"
#include "screens/dialogs/signingui.h"

namespace Mirk {

// In this order the arrows lead through them: English, Chinese, Spanish, Russian, French, Polish, German.
static constexpr std::array ValidLanguages{10, 6, 34, 30, 14, 27, 15};

// Chinese is written in two ways: who has a device in one of them is offered that.
static auto offeredLanguages() {
    auto all = ValidLanguages;
    // Only the second entry changes, so Chinese must keep that place in ValidLanguages.
    if (auto own = systemLanguage(); own.code == "zh") all[1] = DeviceData::NumberOf(own);
    return all;
}

void OptionsGUI::onStart() {
    MirkSingleton::onStart();
    // Added once for the life of the sliders; in show they would pile up with each opening.
    MusicSlider->changed.addForGood(Profile::SetMusic);
    SoundSlider->changed.addForGood(Profile::SetSound);
    SensitivitySlider->changed.addForGood(Profile::SetSensitivity);
}

bool OptionsGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    // The panel may have been closed with its credits half rolled or faded out, so each opening
    // puts them back: hidden, opaque and at the start.
    OnScrollUpdateToken.Cancel();
    Credits->object().setActive(false);
    CreditsGroup->setAlpha(1);
    scrollCredits(0);
    PrintGameCenterWarning();
    return FadeablePanel::show(told, methodID);
}
void OptionsGUI::OnVisible() {
    Join();
    // After Join, to catch up with what changed while nobody listened.
    refresh();
    EventQueue::NotifyOnOptionsGUIChanged(true);
}
void OptionsGUI::OnInvisible() {
    Leave();
    Profile::Save();                                         // who is killed now keeps them
    // The lambda holds nothing of the panel, so it can run after the panel is gone.
    CoroutineHandler::Invoke([] { EventQueue::NotifyOnOptionsGUIChanged(false); }, DarkeningTime);
}

void OptionsGUI::refresh() {
    // Set quietly, since a slider's change is written to the profile, whose news leads back to
    // this method.
    MusicSlider->setValueQuietly(Profile::Music());
    SoundSlider->setValueQuietly(Profile::Sound());
    SensitivitySlider->setValueQuietly(Profile::Sensitivity());
    MusicValue->setText(Profile::MusicFormatted());
    SoundValue->setText(Profile::SoundFormatted());
    SliderValue->setText(Profile::SensitivityFormatted());
    BloodModeTick->SetIsOn(Profile::BloodMode());
    ParallaxTick->SetIsOn(!Profile::Parallax());             // "the yard stands still"
    InvertControlTick->SetIsOn(!Profile::InvertControl());   // "pull down to aim up"
    InvertCameraTick->SetIsOn(Profile::InvertCamera());
}
// None of these four buttons touches its tick: they turn the value in the profile around, and
// refresh follows from its news.
void OptionsGUI::OnBloodModeButton() { Profile::SetBloodMode(!Profile::BloodMode()); }
void OptionsGUI::OnParallaxButton() { Profile::SetParallax(!Profile::Parallax()); }
void OptionsGUI::OnInvertControlButton() { Profile::SetInvertControl(!Profile::InvertControl()); }
void OptionsGUI::OnInvertCameraButton() { Profile::SetInvertCamera(!Profile::InvertCamera()); }

void OptionsGUI::switchLanguage(int step) {
    const auto all = offeredLanguages();
    constexpr int count = int(ValidLanguages.size());
    auto device = DeviceData::Instance();
    // A language that isn't among those offered counts as the first.
    int now = std::max(FindIndex(all, [&](int language) { return language == device->Language(); }), 0);
    // Adding count keeps the remainder from going below 0. To the left of English that is (0 - 1 +
    // 7) % 7 = 6, German; to the right of German (6 + 1 + 7) % 7 = 0, English again.
    device->SetLanguage(all[size_t((now + step + count) % count)]);
    DeviceData::Save();
    // The line about signing in is a text fetched here, so it has to be written anew in the new
    // language.
    PrintGameCenterWarning();
}

// ---- the player's copy on the cloud server

void OptionsGUI::PrintGameCenterWarning() {
    const bool signedIn = GameCenterService::IsAuthenticated();
    // In a battle's pause nobody can change profiles.
    const bool offered = WexaCloud::IsAvailable() && App::IsMainMenuScene(App::CurrentSceneIndex());
    GameCenter->setActive(offered);
    KeyLost->setActive(WexaCloud::IsKeyLost());
    // The warning appears only where signing in is offered. Otherwise the first 8 characters of
    // the player's ID stand here, or nothing after "ID: " if there is none.
    PlayerID->setText(offered && !signedIn ? std::string(LanguageManagerGenerated::get_sign_in_warning()) : "ID: " + Profile::Data().UserID.value_or("").substr(0, 8));
}
void OptionsGUI::OnGameCenterLogInButton() { SignInGUI::Show(this, MID_ON_SIGN_IN_HIDE); }

// ---- credits

void OptionsGUI::OnCreditsButton() {
    Herps.at(0)->hide();
    Credits->object().setActive(true);
    OnScrollUpdateToken = CallbackManager::OnUpdate(this, MID_ON_SCROLL_UPDATE);
}
// Anchor and pivot move against each other, so the length of the text doesn't matter: at 0 its top
// edge lies on the bottom of the parent, at 0.5 middle lies on middle, and at 1 its bottom edge
// lies on the top.
void OptionsGUI::scrollCredits(float share) {
    currentDelta_ = share;
    Credits->setAnchors({0, share}, {1, share});
    Credits->setPivot({0.5f, 1 - share});
}
void OptionsGUI::OnHideButton() {
    const bool rolling = Credits->object().activeInScene();  // then they fade with the darkness
    // Has to be set before hide. Without rolling credits the receiver is null, so that no fading
    // is reported for them.
    FadeDownReceiver = rolling ? this : nullptr;
    FadeDownMethodID = MID_FADE_CREDITS;
    FadeDownEndMethodID = MID_FADE_CREDITS_END;
    hide();
}
// What time means depends on the message: the opacity while the credits fade, the step of time
// while they scroll.
void OptionsGUI::OnPanelCallback(int methodID, float time) {
    switch (methodID) {
    case MID_ON_SIGN_IN_HIDE: PrintGameCenterWarning(); break;
    case MID_FADE_CREDITS: CreditsGroup->setAlpha(time); break;
    case MID_FADE_CREDITS_END:
        Credits->object().setActive(false);
        OnScrollUpdateToken.Cancel();
        break;
    case MID_ON_SCROLL_UPDATE:
        // At a speed of 0.0625 the way takes 1 / 0.0625 = 16 seconds. The limit holds the credits
        // at 1 while another panel covers this one, and the check below is made again in each
        // frame until it is uncovered.
        scrollCredits(std::min(currentDelta_ + CreditsSpeed * time, 1.f));
        if (currentDelta_ >= 1 && !IsCovered()) {  // else the yard's buttons would come back around what the player has opened since
            OnScrollUpdateToken.Cancel();
            hide();
        }
        break;
    }
}

void OptionsGUI::describe(Types& types) {
    auto d = types.add<OptionsGUI, FadeablePanel, ISingleton, IFadeableGUIEvents>("OptionsGUI");
    FIELD(d, BloodModeTick);
    FIELD(d, ParallaxTick);
    FIELD(d, InvertControlTick);
    FIELD(d, InvertCameraTick);
    FIELD(d, MusicSlider);
    FIELD(d, SoundSlider);
    FIELD(d, SensitivitySlider);
    FIELD(d, MusicValue);
    FIELD(d, SoundValue);
    FIELD(d, SliderValue);
    FIELD(d, PlayerID);
    FIELD(d, GameCenter);
    FIELD(d, KeyLost);
    FIELD(d, Credits);
    FIELD(d, CreditsGroup);
    FIELD(d, CreditsSpeed);
    ACTION(d, OnBloodModeButton);
    ACTION(d, OnParallaxButton);
    ACTION(d, OnInvertControlButton);
    ACTION(d, OnInvertCameraButton);
    ACTION(d, SwitchLanguageToLeft);
    ACTION(d, SwitchLanguageToRight);
    ACTION(d, OnCreditsButton);
    ACTION(d, OnGameCenterLogInButton);
    ACTION(d, OnHideButton);
}

}  // namespace Mirk
