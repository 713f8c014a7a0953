// Somebody who only does what a lesson shows him, by the pointer. Where nobody guides him he shoots as the bot does.
#pragma once
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/tutorial/intro.h"
#include "devtools/autoshooter.h"
#include "engine/device/input.h"
#include "engine/scene/world.h"
#include "persistence/profile/wexadatacontroller.h"
#include "engine/ui/events/screenpoint.h"
#include "screens/level/trapplacementgui.h"
#include "screens/tutorial/fingerhintgui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

// Plays the game by one decision in each call of act(), which has to come once a frame because its
// waits go by time.frame. The cases stand in order of rank, and the first that fits takes the
// frame: traps, the pointing finger, a dialog, a message, the menu, the result, and last the aim.
// tap() turns down_ over, so a click takes two calls; the frame tests in act() let a held button
// through for that reason. bot_ shoots while the aid isn't armed.
class Pupil {
public:
    float Speed = 50;  // of his finger: pixels a frame
    void act() {
        SceneObject* touch = world().find("MessageGUI/Touch");
        const bool told = touch && touch->activeInScene();
        if (TrapPlacementGUI::Initialized() && TrapPlacementGUI::Instance()->IsActive() && !told) return void(bot_.placeTraps());
        if (FingerHintGUI::Initialized() && FingerHintGUI::Instance()->IsVisible()) {
            bot_ = AutoShooter();
            return time.frame % 30 == 0 || down_ ? tap(middleOf(*world().find("FingerHint/Place"))) : void();
        }
        if (PurchaseGUI* dialog = PurchaseGUIPool::GetLatestActive()) {
            // A copy, so that the action outlives its place in the dialog should the call change
            // or close it.
            const auto action = dialog->YesAction ? dialog->YesAction : dialog->BuyAction;  // the dialog goes by it
            return action();
        }
        if (told) return time.frame % 90 == 0 || down_ ? tap({640, 400}) : void();
        if (Intro::Initialized()) return;
        if (!GameControl::Instance) return toBattle();
        if (!GameControl::Instance->Shooter) return;
        if (!GameControl::Instance->IsPlaying()) {  // through the result, and on
            SceneObject* next = world().find("BottomPanel/NextLevelButton");
            const bool stands = next && next->activeInScene() && !TutorialManager::HasActiveTutorial();
            return time.frame % 60 == 0 || down_ ? tap(stands ? middleOf(*next) : vec2(640, 20)) : void();
        }
        const AimingAid& aid = TutorialControl::Instance()->Aid();
        // exchange() gives the old value, so this holds only in the frame in which the aid
        // changes. The button is let go there, or a pull begun in one mode would go on in the
        // other.
        if (std::exchange(armed_, aid.IsArmed()) != armed_) {
            input().release(Input::mouse, finger_);
            down_ = false;
            bot_ = AutoShooter();
            return;
        }
        if (!armed_) return bot_.act();
        if (!down_) return tap({640, 400});
        if (aid.IsValidTutorialArrow()) return tap(finger_);
        const float off = aid.CalculatedForce().y - GameControl::Instance->PhysicsSystem->Force().y;
        const float share = std::min(std::fabs(off) / (WexaDataController::Sensitivity() * 0.04f) / 600, 1.f);
        // The step shrinks with the root of what is missing: a share of 0.04 gives 50 * 0.2 = 10
        // pixels at 300 dpi and 20 at 600. The lower bound of 0.5 keeps the finger moving when it
        // is nearly there.
        finger_.y += std::copysign(std::clamp(50 * std::sqrt(share), 0.5f, Speed), off) * input().dpi() / 300;
        input().move(Input::mouse, finger_);
    }

private:
    void toBattle() {  // out of the menu, when nobody leads him
        if (down_) return tap(finger_);
        if (TutorialManager::HasActiveTutorial() || time.frame % 60) return;
        for (const char* way : {"MenuGUI/Page/StartBeside", "MenuGUI/StartGameButton", "MenuGUI/SmithButton"})
            if (SceneObject* button = world().find(way); button && button->activeInScene()) return tap(middleOf(*button));
    }
    void tap(vec2 place) {
        finger_ = place;
        down_ = !down_;
        down_ ? input().press(Input::mouse, place) : input().release(Input::mouse, place);
    }
    bool down_ = false, armed_ = false;
    vec2 finger_{0};
    AutoShooter bot_;
};

}  // namespace Mirk
