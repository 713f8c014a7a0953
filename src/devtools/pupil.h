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
    void goOn();                   // to the next battle
    bool leaveBattle();            // false: there is no way just now
    bool leaveYard();              // likewise
    bool tapFirst(std::initializer_list<std::string_view> ways);  // that can be pressed; false: none
    void tap(vec2 place);          // down, and up again in the next frame
    void letGo();

    AutoShooter bot_;
    vec2 finger_{0};
    double ready_ = 0;             // when he may tap again
    bool down_ = false, aims_ = false;
};

}  // namespace Mirk
