// PupilTest: a new player learns all lessons up to one, and wins the battles between them. Something may come in his way (Trouble): then
// he has to learn that lesson all the same, to keep what he had, and to come to the end of a battle.
#pragma once
#include <functional>
#include "devtools/pupil.h"
#include "devtools/walks/uitest.h"

namespace Mirk {

// What a lesson shows just now. A moment lasts until it shows something else.
struct Moment {
    int Lesson = -1, Step = 0;
    bool InBattle = false;         // which can be left, or lost
    bool Aims = false;
    std::string Says;
    bool operator==(const Moment&) const = default;
    static Moment Now();
};

struct Trouble {
    // Closed: the program was, and has been started anew. Doors: he opens all that he can, and closes it again. Away: he looks elsewhere,
    // and comes back to another window without sound. The others are other ways to press: before he does what he is shown he answers by
    // Return, also after an arrow key, clicks there with the other mouse buttons, or tries the back key; in a battle he takes another arrow,
    // or calls for help.
    enum Kind { None, Closed, Menu, Again, Lost, WrongTaps, Doors, Away, Return, ArrowKeys, OtherButtons, BackKey, OtherArrow, Ability } How = None;
    Moment When;
    int Time = 1;                  // the lesson may have several moments that look the same
    static constexpr const char* Names[] = {"none", "closed", "menu", "again", "lost", "wrong taps", "doors", "away",
                                            "return", "arrow keys", "other buttons", "back key", "other arrow", "ability"};
};

class PupilTest : public UITest {
    int32_t Lesson = 0;
    Routine Test() override;
    void shop();                               // after each battle, once he has learned how
    Routine getInto(Trouble::Kind trouble);
    Routine tapWrongly();
    Routine lookAway();
    Routine goesOnAfter(Routine distraction);  // he is shown the same again, or what follows
    Pupil pupil_;
    bool fights_ = false;
    static inline bool isOver = false;         // the trouble

public:
    static inline Trouble Comes;
    static inline bool IsTooLate = false;      // the moment was over before it could begin: nothing came in his way
    static inline std::function<void(const Moment&)> OnMoment;  // it begins
    static void describe(Types& types) {
        auto d = types.add<PupilTest, UITest>("PupilTest");
        FIELD(d, Lesson);
    }
};

}  // namespace Mirk
