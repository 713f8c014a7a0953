/*
 * Answers a press or a submit on its object by having DescriptionGUI show its words, put together
 * at that moment with the text Number then has.
 */
#include "ui/panels/explanation.h"
#include "engine/device/input.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/events/screenpoint.h"
#include "ui/panels/descriptiongui.h"

namespace Mirk {

std::string Explanation::words() const { return Number ? FastString::Format(Words.Value(), Number->text()) : Words.Value(); }
void Explanation::onPointerDown(PointerEvent& event) {
    if (groupState(object()).interactable) DescriptionGUI::TryToOpen(event, words(), {}, {}, ShortPress::ShowsHint);
}
void Explanation::onSubmit(UiEvent&) {
    // While its own hint is open a submit does nothing; showing it again would start the bubble
    // anew.
    if (!DescriptionGUI::HintsAt(&object())) DescriptionGUI::ShowHint(&object(), middleOf(object()) / input().screenSize(), words());
}
void Explanation::describe(Types& types) {
    auto d = types.add<Explanation, BaseBehaviour, IPointerDown, ISubmit>("Explanation");
    FIELD(d, Words);
    FIELD(d, Number);
}

}  // namespace Mirk
