#include "devtools/pupil.h"
#include <initializer_list>
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/tutorial/intro.h"
#include "engine/device/input.h"
#include "engine/scene/world.h"
#include "engine/ui/events/screenpoint.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/level/trapplacementgui.h"
#include "screens/tutorial/fingerhintgui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

static SceneObject* seen(std::string_view path) {
    SceneObject* object = world().find(path);
    return object && object->activeInScene() ? object : nullptr;
}

void Pupil::act() {
    if (down_ && !aims_) return letGo();
    if (follow()) return;
    GameControl* game = GameControl::Instance.get();
    if (game && game->IsPlaying()) return bot_.act();
    bot_ = AutoShooter();
    goOn();
}

// ---- lessons

bool Pupil::follow() {
    const vec2 middle = input().screenSize() * 0.5f;
    if (SceneObject* goOn = seen("PauseGUI/Pause/Background/Buttons/CloseButton")) return tap(middleOf(*goOn)), true;
    const bool aids = GameControl::Instance && TutorialControl::Initialized() && TutorialControl::Instance()->Aid().IsArmed();
    if (!aids && std::exchange(aims_, false)) return letGo(), true;
    if (Intro::Initialized()) return true;
    if (seen("MessageGUI/Touch")) return tap(middle), true;
    if (TrapPlacementGUI::Initialized() && TrapPlacementGUI::Instance()->IsActive()) return bot_.placeTraps();
    if (FingerHintGUI::Initialized() && FingerHintGUI::Instance()->IsVisible()) return tap(middleOf(*seen("FingerHint/Place"))), true;
    for (const char* answer : {"Buttons/Yes", "Buttons/Buy"})
        if (TutorialManager::HasActiveTutorial() && seen(answer)) return tap(middleOf(*seen(answer))), true;
    if (aids) aim();
    return aids;
}
void Pupil::aim() {
    if (!std::exchange(aims_, true)) {
        input().release(Input::mouse, finger_);  // the bot may hold the string
        bot_ = AutoShooter();
        return void(down_ = false);
    }
    if (!down_) {
        finger_ = input().screenSize() * 0.5f;
        input().press(Input::mouse, finger_);
        return void(down_ = true);
    }
    const AimingAid& aid = TutorialControl::Instance()->Aid();
    if (aid.IsValidTutorialArrow()) return letGo();
    const float off = aid.CalculatedForce().y - GameControl::Instance->PhysicsSystem->Force().y;
    const float share = std::min(std::fabs(off) / (WexaDataController::Sensitivity() * 0.04f) / 600, 1.f);  // see InputSystem
    finger_.y += std::copysign(std::min(std::max(50 * std::sqrt(share), 0.5f), Speed), WexaDataController::InvertControl() ? -off : off) * input().dpi() / 300;
    input().move(Input::mouse, finger_);
}

// ---- by himself

void Pupil::goOn() {
    if (TutorialManager::HasActiveTutorial()) return;  // somebody will show him
    if (GameControl::Instance) {
        for (const char* way : {"BottomPanel/NextLevelButton", "BottomPanel/RestartButton"})
            if (seen(way)) return tapIf(way);
        return tap(input().screenSize() * vec2(0.5f, 0.03f));  // what a result shows, he has seen
    }
    for (const char* way : {"MenuGUI/Page/StartBeside", "MenuGUI/StartGameButton", "MenuGUI/SmithButton"})
        if (seen(way)) return tapIf(way);
}

// ---- his finger

void Pupil::tapIf(std::string_view path) {
    if (SceneObject* object = seen(path)) tap(middleOf(*object));
}
void Pupil::tap(vec2 place) {
    if (time.unscaledNow < ready_) return;
    ready_ = time.unscaledNow + Thinks;
    finger_ = place;
    down_ = true;
    input().press(Input::mouse, finger_);
}
void Pupil::letGo() {
    if (std::exchange(down_, false)) input().release(Input::mouse, finger_);
}

}  // namespace Mirk
