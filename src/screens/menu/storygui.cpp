/*
 * Shows the days of the selected map and guards their entrance. Prepare loads the pictures over
 * many frames; show selects a day, sets up the tiles and sends the first twelve flying while a
 * block holds the input. SetFaded receives the number of landed tiles, and at DayPerPage it lifts
 * the block, marks the lessons and lets the list scroll. Until then Hide and OnClose do nothing.
 * onDisable gives back whatever the page still holds.
 */
#include "screens/menu/storygui.h"
#include "app/routines/coroutinehandler.h"
#include "content/pictures/assetbundles.h"
#include "content/pictures/images.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/ui/layout/layout.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

// The order in which the children are found becomes the day number: UpdateDays hands each tile its
// index, and flyIn takes the first twelve.
void StoryGUI::OnSingletonInitComplete() {
    FadeableGUI::OnSingletonInitComplete();
    std::vector<DayFragmentGUI*> days;
    object().getAllInChildren(days, true);
    DayFragments.assign(days.begin(), days.end());
}

// ---- pictures

void StoryGUI::Prepare() {
    CoroutineHandler::Instance()->startRoutine(readPictures(Instance()));  // the page itself sleeps
}
// Handles one picture at a time, with at least a frame between two, so that the work is spread
// out. The page is tested again before each day, because it may be gone after a wait. A picture
// that can't be loaded is skipped.
Routine StoryGUI::readPictures(Ref<StoryGUI> page) {
    for (int day = 0; day < LevelsPerMap(LevelDifficulty::Normal) && page; ++day) {
        auto picture = AssetBundles::LoadAsset<Texture>(Images::GetSpriteForLevel(int(Profile::SelectedSetting()), day));
        if (!picture) continue;
        page->pictures_.push_back(picture);
        while (!picture->unpacked()) co_await nextFrame();
        if (engine::contextPresent()) picture->id();  // on its way to the graphics card
        co_await nextFrame();
    }
}

// ---- in and out

bool StoryGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    // If the base class refuses, the selection in the profile stays untouched.
    if (!FadeableGUI::show(told, methodID)) return false;
    Profile::IsSurvivalMode = false;
    Profile::SelectOpenLevel();
    Join();
    using Words = LanguageManagerGenerated;
    // The names are indexed by the selected setting, so their order must be that of the enum.
    static constexpr std::string_view names[mapCount] = {Words::map_man, Words::map_dwarf, Words::map_elf, Words::map_graveyard};
    MapName->setText(LanguageManager::Get(names[int(Profile::SelectedSetting())]));
    // Called directly, so that tiles and pages fit the difficulty that is already selected,
    // without waiting for a change.
    OnDifficultyChanged(Profile::SelectedDifficulty());
    ScrollRect->JumpToIndex(0);
    flyIn();
    return true;
}

void StoryGUI::flyIn() {
    faded_ = 0;
    flying_ = Common::DeactivateUI("the days");
    // The tiles' places must be settled before one of them is read as the starting point below.
    layoutNow(static_cast<RectTransform&>(ScrollRect->transform()));
    const vec3 from = DayFragments[10]->transform().position();
    float step = 0.065f;
    for (int i = 0; i < DayPerPage; ++i) {
        // The step shrinks by about 0.0018 per tile: tile 1 gets 0.061 s and tile 11 gets 11 *
        // 0.0433 = 0.477 s, where an even step would give 0.715 s.
        step -= 0.065f / 36;  // each follows a little sooner
        DayFragments[size_t(i)]->Lerp(from, 0.5f, step * float(i));
    }
}
// Counts below twelve are only remembered. The lessons are marked before the scroll list is
// switched, because marking may begin a lesson, and an active one keeps the list from scrolling.
void StoryGUI::SetFaded(int count) {
    faded_ = count;
    if (faded_ < DayPerPage) return;
    flying_.Release();
    markForLesson();
    ScrollRect->enable(!TutorialManager::HasActiveTutorial());
    // Turns a level into a page by whole division: level 11 gives page 0, level 14 gives page 1.
    if (ScrollRect->enabled()) ScrollRect->SetSelectedIndex(Profile::SelectedMapSetting().GetMaxLevelForDifficulty(Profile::SelectedDifficulty()) / DayPerPage);
}
void StoryGUI::markForLesson() {
    using Lesson = TutorialManager;
    // This runs each time the page becomes ready, so an object that already has its element is
    // left alone.
    auto mark = [](SceneObject& on, int lesson, const TutorialStep& step) {
        if (!on.get<TutorialElement>()) TutorialElement::Put(on, lesson, step);
    };
    if (!Lesson::IsTutorialCompleted(Lesson::Tutorial_Battle_ID)) {
        Lesson::Begin(Lesson::Tutorial_FirstDay_ID, 1, true);
        mark(*DayFragments[0]->ButtonObject, Lesson::Tutorial_FirstDay_ID, {.Step = 1, .Message = 1, .Final = true});
    }
    for (int lesson : {Lesson::Tutorial_Smith_ID, Lesson::Tutorial_HardMode_ID}) Lesson::GoOnFrom(lesson, 2);
    mark(*DayFragments[1]->ButtonObject, Lesson::Tutorial_Smith_ID, {.Step = 2});
    mark(*ModeButton, Lesson::Tutorial_HardMode_ID, {.Step = 2, .Message = 1, .Final = true});
}

void StoryGUI::Hide(std::function<void()> onAfterHide) {
    // Initialized is asked first, so that Instance isn't used without a page. After a refusal
    // onAfterHide isn't called at all.
    if (!Initialized() || Instance()->Faded() < DayPerPage || !Instance()->hide()) return;
    if (onAfterHide) onAfterHide();
}
void StoryGUI::onDisable() {
    FadeableGUI::onDisable();
    Leave();
    // The page may be disabled before the last tile lands; without this the block would outlast
    // it.
    flying_.Release();
    pictures_.clear();
}

// ---- what it shows

void StoryGUI::UpdateDays() {
    for (int i = 0; i < std::ssize(DayFragments); ++i) DayFragments[size_t(i)]->Setup(i);
}
void StoryGUI::OnDifficultyChanged(LevelDifficulty difficulty) {
    ScrollRect->SetActiveChild(1, difficulty != LevelDifficulty::Hard);
    UpdateDays();
}

// ---- pressed

void StoryGUI::OnHardModeButton() {
    Profile::SetSelectedDifficulty(Profile::SelectedDifficulty() == LevelDifficulty::Hard ? LevelDifficulty::Normal : LevelDifficulty::Hard);
}
void StoryGUI::OnClose() {
    if (faded_ < DayPerPage) return;
    MainMenuControl::Current->CloseStory();
    Profile::SelectPlayableLevel();                           // it may be that no hard day of this map is
}

void StoryGUI::describe(Types& types) {
    auto d = types.add<StoryGUI, FadeablePanel, ISingleton>("StoryGUI");
    FIELD(d, MapName);
    FIELD(d, ModeButton);
    FIELD(d, ScrollRect);
    ACTION(d, OnClose);
    ACTION(d, OnHardModeButton);
}

}  // namespace Mirk
