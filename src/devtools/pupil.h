// Pupil: a new player who only does what he sees, by the pointer alone: he presses what the finger points at, taps where a double arrow asks
// for it, and agrees to what he is asked. To aim he puts his finger where the hand begins, moves it as the arrow points, always as fast, and
// lets go when he is told to. Where nobody leads him he goes on to the next battle, and the bot plays it.
//
//   Pupil pupil;
//   while (!TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Smith_ID)) pupil.act(), co_await nextFrame();
#pragma once
#include "devtools/autoshooter.h"

namespace Mirk {

class Pupil {
public:
    void act();                    // before each frame
    float Pull = 2;                // seconds in which his finger comes from the hand to the edge of the screen
    double Reacts = 0;             // from being told to let go until he does
    double Thinks = 0.5;           // of real time between two taps
    int Pulls = 0;                 // how often he has drawn the bow as he was shown

private:
    bool follow();                 // what a lesson shows; false: nobody leads him
    void aim();
    void goOn();                   // to the next battle
    bool putAway();                // what lies before the rest; false: nothing does
    bool leaveBattle();            // false: there is no way just now
    bool leaveYard();              // likewise
    bool tapFirst(std::initializer_list<std::string_view> ways);  // that can be pressed; false: none
    void tap(vec2 place);          // down, and up again in the next frame
    void letGo();

    AutoShooter bot_;
    vec2 finger_{0}, begin_{0};
    double ready_ = 0;             // when he may tap again
    double told_ = -1;             // when he was told to let go; below 0: he isn't
    bool down_ = false, aims_ = false;
};

}  // namespace Mirk
