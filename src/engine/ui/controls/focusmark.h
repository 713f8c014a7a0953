// FocusMark: shows which control is selected while the player uses the keys. One is enough: its graphic lies on a canvas
// above all others, and goes round the selected control wherever that lies.
#pragma once
#include "engine/scene/component.h"

namespace engine {

// A control that shows the choice elsewhere: on another element, or (null) without the mark.
class IFocusTarget {
public:
    virtual ~IFocusTarget() = default;
    virtual SceneObject* marked() const = 0;
};

class FocusMark : public Component {
public:
    void onLate() override;
    static void describe(Types&);

private:
    float distance_ = 9;                     // outside of the control, in units of the canvas
};

}  // namespace engine
