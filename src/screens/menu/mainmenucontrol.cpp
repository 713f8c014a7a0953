#include "screens/menu/mainmenucontrol.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/rewards/levelpay.h"
#include "economy/smith/smith.h"
#include "engine/device/input.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/raycaster.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/mainmenuanimationcontroller.h"
#include "screens/menu/mainmenuworldgui.h"
#include "screens/menu/menucamera.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menunotices.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/storygui.h"
#include "screens/shop/bundlepromotiongui.h"
#include "screens/smith/smithbubblegui.h"
#include "screens/smith/smithgui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/effects/uiblur.h"

namespace Mirk {
using Sounds = AudioManagerGenerated;

// A victory leads on to the next day, and from a map's last one to the next archer; a survival run leads back to the story. That also
// holds when the program was ended there.
static void selectDay() {
    if (Profile::Data().IsLeagueSelected) {
        Profile::SetSelectedDifficulty(LevelDifficulty::Normal);
        Profile::SelectLastLevel();
    } else if (Profile::Data().IsSelectedLevelWon) {
        const int won = Profile::SelectedLevel();
        CommonButtonActions::AdvanceLevel();
        if (Profile::SelectedLevel() == won) Profile::SelectLastLevel();
    }
    Profile::SelectPlayableLevel();            // the program may have been closed while a page of locked hard days was open
}

void MainMenuControl::Initialize() {
    Current = this;
    ParallaxCamera::DisableParallax = !Profile::Parallax();
    Sounds::Assets_Music_Menu_Loop_wav.Play().FadeIn(1);
    Sounds::Assets_Resources_BundleResources_Internal_Audio_Environment_Main_Menu_wav.Play();
    Sounds::Air_crickets.Play().StartRandomLooping();
    Sounds::Assets_Resources_BundleResources_Internal_Audio_fire_loop_wav.Play();
    Smith::Settle();
    MenuStatGUI::Init();                       // it counts what comes now
    LevelPay::PayForEarlierLevels();           // not before it is decided which profile goes on; a new level may bring a lesson
    Profile::IsSurvivalMode = false;           // a league may have been chosen when another saved game took this one's place
    selectDay();
    TutorialManager::BeginInMenu();
    if (TutorialManager::HasActiveTutorial()) FirstScreenSmith = TutorialManager::BeginsAtSmith();
    auto camera = MenuCamera::Instance();
    camera->SetLookAt(FirstScreenSmith ? LookAtTypeEnum::BlackSmith : LookAtTypeEnum::Characters, true);
    rested_ = camera->OnRest.add([this] { onRest(); });
    OnUpdateToken = CallbackManager::OnUpdate(this, MID_ON_UPDATE);
}
void MainMenuControl::Enable() {
    MenuGUI::Instance()->Show(FirstScreenSmith);
    onRest();
    if (FirstScreenSmith) {
        MenuStatGUI::Instance()->Show(StatSide::Right, true);  // gold that a lesson has just given must not take it away again
        MenuStatGUI::Instance()->HideLeft();   // the last battle's pay may have brought it in, but offers stand there
        hearWater();
        greetLater();
    } else {
        MenuStatGUI::Instance()->Show(true);
        PlayToken = CallbackManager::DelayedCallback(this, MID_PLAY, Greeting);
    }
    startRoutine(MenuNotices::ShowAll());
    using Lesson = TutorialManager;            // these two happen on his pages
    if (Lesson::activeTutorialID == Lesson::Tutorial_Bow_ID || Lesson::activeTutorialID == Lesson::Tutorial_NewArrow_ID)
        OpenSmithToken = CallbackManager::DelayedCallback(this, MID_OPEN_SMITH, 0.5f);
}
void MainMenuControl::onDisable() {
    OnUpdateToken.Cancel();
    PlayToken.Cancel();
    OpenSmithToken.Cancel();
    powder_.Release();
}

// ---- the archers and their maps

void MainMenuControl::OpenStory(LevelSettingTypeEnum type) {
    if (MenuCamera::Instance()->LookAt == LookAtTypeEnum::BlackSmith) return;  // from there the keeper stands behind the trees, at the very edge
    using enum LevelSettingTypeEnum;
    auto& data = Profile::Data();
    if (!data.IsSettingUnlocked(type)) {
        using Words = LanguageManagerGenerated;
        if (!data.IsSettingUnlocked(Dwarf)) return refuse(type, Words::menu_error_onlymanavailable);
        return refuse(type, data.IsSettingUnlocked(Elf) ? Words::menu_error_onlyelfavailable : Words::menu_error_onlydwarfavailable);
    }
    greetLater();
    Profile::SetSelectedSetting(type);
    MainMenuWorldGUI::Instance()->Hide();
    MenuGUI::Instance()->HideAll();
    powder_ = Common::DeactivateUI("the archer's powder");
    StoryGUI::Prepare();
    MainMenuAnimationController::Instance()->ThrowPowder(type, [this] { showStory(); });
}
void MainMenuControl::showStory() {
    MenuStatGUI::Instance()->Hide();
    StoryGUI::Show();
    StartBlurEffect();
    powder_.Release();
}
void MainMenuControl::refuse(LevelSettingTypeEnum type, std::string_view words) {
    MainMenuWorldGUI::Instance()->Say(type, LanguageManager::Get(words));
    MainMenuAnimationController::Instance()->NotPlayable(type);
    PlayToken.Cancel();
    PlayToken = CallbackManager::DelayedCallback(this, MID_PLAY, Greeting);
}
void MainMenuControl::greet() {
    MainMenuAnimationController::Instance()->Playable(Profile::SelectedSetting());
    greetLater();
}
void MainMenuControl::greetLater() {
    PlayToken.Cancel();
    PlayToken = CallbackManager::DelayedCallback(this, MID_PLAY_AGAIN, GreetsAgain);
}
void MainMenuControl::CloseStory() {
    MainMenuAnimationController::Instance()->Cancel();
    StoryGUI::Hide([this] {
        MenuStatGUI::Instance()->Show(true);
        StopBlurEffect();
    });
}

// ---- the smith

namespace {
bool knowsTheSmith() {  // before that nothing would lead back from him
    return TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Smith_ID) && !TutorialManager::HasActiveTutorial();
}
bool isFirstVisit() { return TutorialManager::activeTutorialID == TutorialManager::Tutorial_Smith_ID; }  // his lesson shows one thing at a time
}  // namespace

void MainMenuControl::OnSmith() {
    if (MenuCamera::Instance()->LookAt == LookAtTypeEnum::BlackSmith) OpenSmith();
    else if (knowsTheSmith()) GotoSmith();
}
void MainMenuControl::OpenSmith() {
    if (!SmithGUI::Show(this, MID_ON_SMITH_HIDE)) return;
    SmithBubbleGUI::StopSayRandom(true);       // or it would stay in the blurred picture behind his page
    if (!TutorialManager::Tutorial_Smith_Say_Hi()) MenuGUI::Instance()->ShowStartBeside();
}
void MainMenuControl::GotoSmith() {
    SmithNode->setActive(true);
    MainMenuWorldGUI::Instance()->Hide();
    MenuStatGUI::Instance()->HideLeft();
    MenuStatGUI::Instance()->ShowRight(true);
    isFirstVisit() ? MenuGUI::Instance()->HideAll() : MenuGUI::Instance()->ShowSmith();
    MenuCamera::Instance()->SetLookAt(LookAtTypeEnum::BlackSmith, false);
    hearWater();
}
void MainMenuControl::hearWater() {
    WaterAmbient = Sounds::Assets_SoundSFX_Water_LP_wav.Play();
    WaterAmbient.FadeIn(1);
}
void MainMenuControl::GotoCharacters() {
    SmithBubbleGUI::StopSayRandom();
    MenuStatGUI::Instance()->ShowLeft(true);
    MenuGUI::Instance()->ShowMenu();
    MenuCamera::Instance()->SetLookAt(LookAtTypeEnum::Characters, false);
    WaterAmbient.Stop(1);
}
void MainMenuControl::onRest() {
    const bool atSmith = MenuCamera::Instance()->LookAt == LookAtTypeEnum::BlackSmith;
    SmithNode->setActive(atSmith);
    if (!atSmith || blurred_ || isFirstVisit()) return;  // a window may be reshaped while a page lies over the yard
    MenuGUI::Instance()->ShowStartGame();
    if (!TutorialManager::HasActiveTutorial()) SmithBubbleGUI::StartSayRandom();
}

// ---- what covers the yard

void MainMenuControl::StartBlurEffect() {
    blurred_ = true;
    MainMenuWorldGUI::Instance()->SetState(false);
    MenuCamera::Instance()->ParallaxScript->enable(false);
    UIBlur::Instance()->StartBlur();
}
void MainMenuControl::StopBlurEffect() {
    blurred_ = false;
    ReactivateBaseUIs();
    MenuCamera::Instance()->ParallaxScript->enable(true);
    UIBlur::Instance()->StopBlur();
}
void MainMenuControl::ReactivateBaseUIs() {
    MainMenuWorldGUI::Instance()->SetState(true);
    if (!TutorialManager::HasActiveTutorial()) MainMenuWorldGUI::Instance()->ShoutMan();  // a lesson has the first word
    MenuGUI::Instance()->ShowAll();
}

// ---- swipes

namespace {
bool pressesYard(vec2 point) {  // or what stands in it, but no button or panel before it
    PointerEvent pointer;
    pointer.position = point;
    std::vector<RaycastHit> hits;
    if (auto* system = EventSystem::current()) system->raycast(pointer, hits);
    return hits.empty() || hits[0].object->getInParents<MainMenuWorldGUI>();
}
}  // namespace

void MainMenuControl::followSwipe() {
    const bool moves = Common::UITransitionCount() > 0;
    if (blurred_ && !moves && input().buttonDown(0) && pressesYard(input().mousePosition())) StopBlurEffect();  // no panel is left before it
    if (blurred_ || moves || BundlePromotionGUI::IsVisible() || !knowsTheSmith() || !input().buttonHeld(0)) return void(swipes_ = false);
    const vec2 point = input().mousePosition();
    if (input().buttonDown(0)) {
        swipes_ = pressesYard(point);
        startSwipePoint_ = point;
    }
    const vec2 way = point - startSwipePoint_;
    if (!swipes_ || glm::length(way) <= SwipeLength) return;
    const float side = way.x / glm::length(way);
    const bool atSmith = MenuCamera::Instance()->LookAt == LookAtTypeEnum::BlackSmith;
    if (side < -SwipeShare && !atSmith) GotoSmith();
    else if (side > SwipeShare && atSmith) GotoCharacters();
}

void MainMenuControl::OnCallback(int methodID, float) {
    if (methodID == MID_ON_UPDATE) followSwipe();
    else if (methodID == MID_ON_SMITH_HIDE) SmithBubbleGUI::StartSayRandom();
    else if (methodID == MID_OPEN_SMITH) OpenSmith();
    else if (methodID == MID_PLAY || (MenuNotices::IsQuiet() && MenuCamera::Instance()->LookAt == LookAtTypeEnum::Characters)) greet();
    else greetLater();
}

void MainMenuControl::describe(Types& types) {
    auto d = types.add<MainMenuControl, WexaAppControlBehaviour, IControl>("MainMenuControl");
    FIELD(d, SmithNode);
    ACTION(d, OpenStoryAsMan);
    ACTION(d, OpenStoryAsDwarf);
    ACTION(d, OpenStoryAsElf);
    ACTION(d, OpenStoryAsGraveyard);
    ACTION(d, OnSmith);
}

}  // namespace Mirk
