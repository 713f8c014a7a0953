// Pupil: a new player who only does what he is shown, by the pointer alone: he presses what the finger points at, taps messages away, lays
// his line on the green one, and agrees to what he is asked. Where nobody leads him he goes on to the next battle, and the bot plays it.
//
//   Pupil pupil;
//   while (!TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Smith_ID)) pupil.act(), co_await nextFrame();
#pragma once
#include "devtools/autoshooter.h"

namespace Mirk {

class Pupil {
public:
    void act();                    // before each frame
    float Speed = 50;              // of his finger while he aims: pixels a frame
    double Thinks = 0.5;           // seconds of real time between two taps

private:
    bool follow();                 // what a lesson shows; false: nobody leads him
    void aim();
    void goOn();                   // from a result or the menu to the next battle
    void tap(vec2 place);          // down, and up again in the next frame
    void tapIf(std::string_view path);  // it is there
    void letGo();

    AutoShooter bot_;
    vec2 finger_{0};
    double ready_ = 0;             // when he may tap again
    bool down_ = false, aims_ = false;
};

}  // namespace Mirk
