// EndMovingPanel: one of the panels that come one after another when a level is over. It moves in, stays while the player reads,
// shows what it has to show, and leaves to the right. A tap cuts the present phase short, and only that one. All but the
// counting runs in game time.
//
//   class EnemiesDefeatedGUI : public EndMovingPanelBase<EnemiesDefeatedGUI> { Routine CustomEnumerator() override; ... };
//   co_await panel.Transition();
#pragma once
#include "app/singletons/singleton.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class EndMovingPanel : public MirkSingletonBehaviour {
public:
    static constexpr float TRANSATION_DELAY = 1, ReadingTime = 10;  // seconds
    Ref<HerpElement> Herp;
    float Duration() const { return Herp->Duration; }

    Routine Transition();                    // started on the panel, so its element changes its scale and never its object
    virtual Routine CustomEnumerator();      // what it counts or reveals while it stands
    void Reparent(SceneObject& parent);      // the result screen that is open
    static bool Tapped();                    // or Return pressed, in this frame; never while the game stands still: then a question is answered
    static void describe(Types&);

protected:
    Routine SkipEnumerator(float duration);  // waits; a tap ends it
    Routine CountEnumerator();               // its numbers run for a second of real time; a tap brings them to their end
    virtual void Repaint(float /*share*/) {}  // of that way: up to exactly 1
    bool Skipped = false;                    // whether one has ended the latest
};

template <class T>
using EndMovingPanelBase = MirkSingleton<T, EndMovingPanel>;

}  // namespace Mirk
