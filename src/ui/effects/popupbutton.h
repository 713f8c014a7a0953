// PopUpButton: a button that grows while it is pressed, and shows nothing else.
#pragma once
#include "engine/ui/controls/button.h"
#include "foundation/mirk.h"

namespace Mirk {

class PopUpButton final : public Button {
public:
    static constexpr float Growth = 1.2f, LeastStep = 0.2f;  // the second one: of the way, in one frame
    void onWake() override;
    static void describe(Types&);

protected:
    void showState(SelectionState state, bool atOnce) override;

private:
    Routine move(float to);
    void setShare(float share);
    vec3 originalScale_{1};
    float share_ = 0;                                        // 0: at rest, 1: grown
    RoutineHandle running_;
};

}  // namespace Mirk
