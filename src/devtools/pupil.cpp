/*
 * Plays the game through pointer input, one decision for each call of act. A tap takes two calls,
 * down and up; after that lessons come first, then the bot in a running battle, then the way to
 * the next one. Objects are looked up by path every time, so a step that fails is simply tried
 * again on a later frame. down_ says that the finger is pressed, aims_ that it is drawing the bow
 * for a lesson, and ready_ holds back the next press.
 */
#include "devtools/pupil.h"
#include <initializer_list>
#include "battle/gamecontrol.h"
#include "battle/tutorial/intro.h"
#include "content/texts/languagemanagergenerated.h"
#include "content/texts/languagetext.h"
#include "engine/device/input.h"
#include "engine/scene/world.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/screenpoint.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dialogs/androidexitgui.h"
#include "screens/level/trapplacementgui.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/storygui.h"
#include "screens/shop/shopgui.h"
#include "screens/tutorial/fingerhintgui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

// Null for an object that is missing as well as for one that is hidden, so callers need a single
// test.
static SceneObject* seen(std::string_view path) {
    SceneObject* object = world().find(path);
    return object && object->activeInScene() ? object : nullptr;
}

static bool canReach(std::string_view path) {
    SceneObject* object = seen(path);
    auto* control = object ? object->get<Selectable>() : nullptr;
    return control && control->reachable();
}

void Pupil::act() {
    // A press without an aim was a tap. It ends here, and this call does nothing else.
    if (down_ && !aims_) return letGo();
    if (follow()) return;
    GameControl* game = GameControl::Instance.get();
    const bool isInShop = ShopGUI::Initialized() && ShopGUI::Instance()->IsActive();
    if (game && game->IsPlaying() && !Profile::IsSurvivalMode && !isInShop) return bot_.act();
    // A fresh bot, so that nothing from the last battle is carried into the next.
    bot_ = AutoShooter();
    goOn();
}

// ---- lessons

bool Pupil::follow() {
    const vec2 middle = input().screenSize() * 0.5f;
    // True even if nothing could be put away, so that nobody plays on behind the dialog.
    if (AndroidExitGUI::IsVisible()) return putAway(), true;  // he hasn't meant to leave
    // Not in survival mode, where leaveBattle itself goes through the pause card and would find it
    // closed again.
    if (!Profile::IsSurvivalMode && tapFirst({"PauseGUI/Pause/Background/Buttons/CloseButton"})) return true;
    const bool aids = GameControl::Instance && TutorialControl::Initialized() && TutorialControl::Instance()->Aid().IsArmed();
    // The lesson's aid has gone in the middle of an aim: the string must be released before
    // anything else is pressed.
    if (!aids && std::exchange(aims_, false)) return letGo(), true;
    if (Intro::Initialized()) return true;
    if (seen("MessageGUI/Message/More")) return tap(middle), true;
    // First whatever lies in front is closed; with nothing there, the bot's answer decides whether
    // act goes on.
    if (TrapPlacementGUI::Initialized() && TrapPlacementGUI::Instance()->IsActive()) return putAway() || bot_.placeTraps();
    if (FingerHintGUI::Initialized() && FingerHintGUI::Instance()->IsVisible()) return tap(middleOf(*seen("FingerHint/Place"))), true;
    for (const char* answer : {"Buttons/Yes", "Buttons/Buy"})
        if (TutorialManager::HasActiveTutorial() && seen(answer)) return tap(middleOf(*seen(answer))), true;
    // A lesson's aid keeps the bot away even in frames in which something was put away instead of
    // aimed.
    if (aids && !putAway()) aim();
    return aids;
}
static bool isToldToLetGo() {
    const SceneObject* words = seen("MessageGUI/Message/Label");
    return words && words->get<LanguageText>()->Key().key == LanguageManagerGenerated::release_to_shoot;
}
void Pupil::aim() {
    // The first call only takes over the pointer: it releases what the bot may hold and forgets
    // the bot's state. Pulling starts with a later call.
    if (!std::exchange(aims_, true)) {
        input().release(Input::mouse, finger_);  // the bot may hold the string
        bot_ = AutoShooter();
        return void(down_ = false);
    }
    const SceneObject *begin = seen("TutorialGUI/Finger/Way/Begin"), *arrow = seen("TutorialGUI/Finger/Way/Arrow");
    if (!begin || time.unscaledNow < ready_) return;
    if (!down_) {
        ++Pulls;
        begin_ = finger_ = middleOf(*begin);
        input().press(Input::mouse, finger_);
        return void(down_ = true);
    }
    const vec2 screen = input().screenSize();
    // With no target shown, any pull longer than the arrow's height will do.
    const bool isAnywhereRight = !seen("TutorialGUI/Target") && glm::distance(begin_, finger_) > areaOf(*arrow).height;
    // told_ keeps the moment the words first appeared, and goes back to -1 once they are gone.
    // With Reacts at 0 he lets go in the same frame.
    if (!isToldToLetGo()) told_ = -1;
    else if (told_ < 0) told_ = time.unscaledNow;
    if ((told_ >= 0 && time.unscaledNow >= told_ + Reacts) || isAnywhereRight || finger_.y <= 0 || finger_.y >= screen.y) {
        // aims_ stays true, so the next pull begins at the hand again once this time is over.
        ready_ = time.unscaledNow + Thinks;
        return letGo();
    }
    const bool isUp = middleOf(*arrow).y > middleOf(*begin).y, beganBelow = begin_.y < screen.y / 2;
    // The way to the farther edge sets the speed. From 300 on a screen 1000 high it is 700, and
    // with Pull at 2 that makes 350 a second. Unscaled time keeps the finger moving while the
    // game's clock is slowed or stopped.
    const float way = beganBelow ? screen.y - begin_.y : begin_.y;
    finger_.y = std::clamp(finger_.y + way / Pull * time.unscaledDelta * (isUp ? 1.f : -1.f), 0.f, screen.y);
    input().move(Input::mouse, finger_);
}

// ---- by himself

bool Pupil::tapFirst(std::initializer_list<std::string_view> ways) {
    // The order of the ways is their priority. True means that one was reachable, not that it was
    // pressed: tap may still be waiting for ready_.
    const auto way = std::ranges::find_if(ways, canReach);
    if (way == ways.end()) return false;
    tap(middleOf(*seen(*way)));
    return true;
}
void Pupil::goOn() {
    if (TutorialManager::HasActiveTutorial()) return;  // somebody will show him
    if (GameControl::Instance ? leaveBattle() : leaveYard()) return;
    // Nothing to press and nothing to close: a tap at the middle of the lower edge, at y 30 on a
    // screen 1000 high.
    if (!putAway() && GameControl::Instance) tap(input().screenSize() * vec2(0.5f, 0.03f));  // what a result shows, he has seen
}
bool Pupil::putAway() {
    // The names go in order of preference: any reachable Close comes before the first Cancel.
    for (std::string_view way : {"Close", "Cancel", "Back"})
        for (auto& control : Selectable::all())
            if (control->object().name() == way && control->reachable()) return tap(middleOf(control->object())), true;
    return false;
}
// Where the story's next day is.
static int lastMap() {
    // Counts down from the highest map to the first one unlocked. One of them has to be unlocked,
    // since the loop has no other end.
    int map = int(Profile::MaxSetting());
    while (!Profile::Data().IsSettingUnlocked(LevelSettingTypeEnum(map))) --map;
    return map;
}
static bool isElsewhere() { return Profile::IsSurvivalMode || int(Profile::SelectedSetting()) != lastMap() || Profile::SelectedDifficulty() != LevelDifficulty::Normal; }

bool Pupil::leaveBattle() {
    if (isElsewhere() && tapFirst({"BottomPanel/MenuButton/MenuInput"})) return true;
    // The way out of survival, last step first: the question, the pause card, the pause button.
    // Successive calls so press them from right to left.
    if (Profile::IsSurvivalMode && tapFirst({"Buttons/Yes", "PauseGUI/Pause/Background/Buttons/MenuButton", "GamePauseGUI/Debug/Pause"})) return true;
    return tapFirst({"BottomPanel/NextLevelButton", "VictoryGUI/BottomPanel/MenuButton/MenuInput", "BottomPanel/RestartButton"});
}
// The story's next day; he turns to its archer when one has come, or when he has been elsewhere.
bool Pupil::leaveYard() {
    // Indexed by map, in the same order as lastMap counts.
    constexpr std::string_view archers[mapCount] = {"ManRect", "DwarfRect", "ElfRect", "BenRect"};
    if (StoryGUI::Initialized() && StoryGUI::Instance()->IsActive()) {
        // No day is tapped before the difficulty is Normal.
        if (Profile::SelectedDifficulty() != LevelDifficulty::Normal) return tapFirst({"StoryGUI/Page/ModeButton"});
        SceneObject& today = *StoryGUI::Instance()->DayFragments.at(size_t(Profile::NextLevelIndexInMaxSetting()))->ButtonObject;
        // Something may lie over the day. Then false is returned, and goOn tries to put it away.
        const bool isFree = EventSystem::current()->uppermostAt(middleOf(today)) == &today;
        if (isFree) tap(middleOf(today));
        return isFree;
    }
    if (isElsewhere()) return tapFirst({archers[lastMap()], "MenuGUI/MenuButton"});
    return tapFirst({"MenuGUI/Page/StartBeside", "MenuGUI/StartGameButton", "MenuGUI/SmithButton", archers[lastMap()]});
}

// ---- his finger

void Pupil::tap(vec2 place) {
    // Too early: the tap is dropped, and the caller asks again in a later frame.
    if (time.unscaledNow < ready_) return;
    // This call only releases the string. ready_ isn't touched, so the tap itself can follow in
    // the next frame.
    if (std::exchange(aims_, false)) return letGo();  // something has come before his aim, such as the pause
    ready_ = time.unscaledNow + Thinks;
    finger_ = place;
    down_ = true;
    input().press(Input::mouse, finger_);
}
void Pupil::letGo() {
    // The exchange sends one release for one press, however often letGo is called.
    if (std::exchange(down_, false)) input().release(Input::mouse, finger_);
}

}  // namespace Mirk
