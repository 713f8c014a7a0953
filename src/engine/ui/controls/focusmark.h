// FocusMark: shows which control is selected while the player uses the keys. One is enough: its graphic lies on a canvas
// above all others, and goes round the selected control wherever that lies.
#pragma once
#include "engine/scene/component.h"

namespace engine {

class FocusMark : public Component {
public:
    void onLate() override;
    static void describe(Types&);

private:
    float distance_ = 9;                     // outside of the control, in units of the canvas
};

}  // namespace engine
