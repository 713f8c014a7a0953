/*
 * Shows one day as a tile, lets it fly into its place and selects it when pressed. Setup draws the
 * state from Profile and sets restSize_, the scale at which the tile comes to rest. Lerp then runs
 * through callbacks: an optional delay, the flight itself, and land, which makes the tile
 * pressable. Only Body moves and scales during the flight.
 */
#include "screens/menu/dayfragmentgui.h"
#include "content/pictures/images.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dayname.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/storygui.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

bool DayFragmentGUI::IsAvailable() const { return Profile::IsLevelOpen(LevelIndex); }
bool DayFragmentGUI::StartLevelImmediately() const {
    // Day 0 of the man's map skips the smith as long as the smith's lesson isn't completed.
    return LevelIndex == 0 && Profile::SelectedSetting() == LevelSettingTypeEnum::Man && !TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Smith_ID);
}

void DayFragmentGUI::Setup(int currentIndex) {
    LevelIndex = currentIndex;
    auto level = Profile::SelectedMapSetting().GetLevelForDifficulty(LevelIndex, Profile::SelectedDifficulty());
    const bool open = IsAvailable();
    // A day without a record counts as having no stars.
    const int stars = level ? level->StarCount() : 0;
    // Open but without a star: this is the day to be played next.
    const bool today = open && stars == 0;
    DayText->setText(DayName(LevelIndex));
    DayText->setColor(today ? TodayColor : open ? WonColor : LockedColor);
    Frame->setPicture(today ? TodayFrame : open ? WonFrame : LockedFrame);
    LockedSheet->setActive(!open);
    HardLevelImageObject->setActive(open && Profile::SelectedDifficulty() == LevelDifficulty::Hard);
    LevelImage->transform().setLocalScale(open ? 1 : LockSize);
    LevelImage->SetTextureObj(open ? Images::GetSpriteForLevel(int(Profile::SelectedSetting()), LevelIndex) : LockSprite);
    for (int i = 0; i < std::ssize(Stars); ++i) {
        Stars[size_t(i)]->object().setActive(open);
        // With 2 stars, the pictures 0 and 1 are lit and the rest are not.
        Stars[size_t(i)]->SetTextureObj(i < stars ? OnSprite : OffSprite);
    }
    restSize_ = today ? TodaySize : 1;
    // During a flight the scale belongs to the callbacks, which pick up the new restSize_ by
    // themselves.
    if (!LerpToken.IsRunning()) Body->setLocalScale(restSize_);
}

// ---- how it comes

void DayFragmentGUI::Lerp(vec3 from, float duration, float delay) {
    // An earlier flight has to stop first, or two of them would move Body at once.
    LerpToken.Cancel();
    ButtonObject->setActive(false);
    lerpDuration = duration;
    startPosition = vec2(transform().toLocal(from));
    // Share 0 puts Body at its start with no size, so it can't be seen in its final place while
    // the delay runs.
    OnCallback(MID_LERPING, 0);
    if (delay > 0) LerpToken = CallbackManager::DelayedCallback(this, MID_START_LERP, delay);
    else StartLerp();
}
void DayFragmentGUI::StartLerp() { LerpToken = CallbackManager::PeriodicCallback(this, MID_LERPING, MID_LERP_END, lerpDuration, GameTime); }
void DayFragmentGUI::land() {
    ButtonObject->setActive(true);
    // Each tile that lands adds one to the story's count.
    StoryGUI::Instance()->SetFaded(StoryGUI::Instance()->Faded() + 1);
}
void DayFragmentGUI::OnCallback(int methodID, float share) {
    switch (methodID) {
    case MID_START_LERP: return StartLerp();
    case MID_LERPING:
        // Halfway, at share 0.5, a tile with restSize_ 1.1 has the scale 0.55 and half of the way
        // still to go; at 1 it rests at the zero of its anchor.
        Body->setLocalScale(restSize_ * share);
        return Body->setAnchoredPosition(startPosition * (1 - share));
    case MID_LERP_END: return land();
    }
}
// No callback of the flight should reach a tile that has been switched off.
void DayFragmentGUI::onDisable() { LerpToken.Cancel(); }

// ---- pressed

void DayFragmentGUI::OnClick() {
    if (!IsAvailable()) return;
    Profile::IsSurvivalMode = false;
    // Must come before the start below, which reads the selected level from Profile.
    Profile::SetSelectedLevel(LevelIndex);
    if (StartLevelImmediately()) return CommonButtonActions::OnStartGameButton();
    MenuStatGUI::Instance()->ShowRight(true);
    StoryGUI::Instance()->forcehide();
    MainMenuControl::Current->StopBlurEffect();
    MainMenuControl::Current->GotoSmith();
}

void DayFragmentGUI::describe(Types& types) {
    auto d = types.add<DayFragmentGUI, BaseBehaviour>("DayFragmentGUI");
    FIELD(d, Body); FIELD(d, DayText); FIELD(d, Stars); FIELD(d, LevelImage); FIELD(d, Frame);
    FIELD(d, ButtonObject); FIELD(d, HardLevelImageObject); FIELD(d, LockedSheet);
    FIELD(d, OnSprite); FIELD(d, OffSprite); FIELD(d, LockSprite);
    FIELD(d, WonFrame); FIELD(d, TodayFrame); FIELD(d, LockedFrame);
    FIELD(d, WonColor); FIELD(d, TodayColor); FIELD(d, LockedColor);
    ACTION(d, OnClick);
}

}  // namespace Mirk
