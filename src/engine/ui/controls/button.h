// Button: a control that is clicked, or confirmed with the Return key.
#pragma once
#include "engine/ui/controls/boundevent.h"
#include "engine/ui/controls/selectable.h"

namespace engine {

class Button : public Selectable, public virtual IPointerClick, public virtual ISubmit {
public:
    BoundEvent<> clicked;                    // "clicks" in templates

    virtual void click();                    // what a click does: tells everybody, while it is interactable
    void onPointerClick(PointerEvent& event) override;
    void onSubmit(UiEvent& event) override;
    static void describe(Types&);

private:
    Routine showSubmit();
};

}  // namespace engine
