/*
 * Lets the player drag traps of one kind out of the row, with TrapPlacementGUI moving the carried
 * one over the battlefield. Setup picks the kind, and a drag then runs through begin, move and
 * end, during which isDragged_ and pointer_ tie it to a single finger. The number shown comes from
 * the controller's stock, less the trap in hand.
 */
#include "screens/level/trapselectorgui.h"
#include "battle/gamecontrol.h"
#include "battle/traps/trapcontroller.h"
#include "content/pictures/images.h"
#include "content/tables/trapdatabase.h"
#include "screens/level/trapplacementgui.h"

namespace Mirk {

void TrapSelectorGUI::Setup(int kind) {
    kind_ = kind;
    TrapImage->SetTextureObj(TrapDatabase::Instance().Traps.at(size_t(kind)).Image.value_or(MirkBundleObject()));
    RefreshQuantity();
}
// The flag counts as 0 or 1: with a stock of 3 and one in hand this gives 2.
int TrapSelectorGUI::available() const { return GameControl::Instance->TrapController->Stock(kind_) - isDragged_; }
void TrapSelectorGUI::RefreshQuantity() {
    const int left = available();
    Quantity->setText(std::to_string(left));
    Quantity->object().setActive(left > 0);
    TrapImage->setMaterial(left > 0 ? nullptr : Images::Instance().GrayscaleMaterial);
    Chosen->setActive(isDragged_);
}

// ---- one finger carries one trap

void TrapSelectorGUI::onBeginDrag(PointerEvent& event) {
    // Carry stands last because it starts the carrying; it must not run for another button or an
    // empty stock.
    if (event.button != PointerButton::Primary || available() <= 0 || !TrapPlacementGUI::Instance()->Carry(kind_, event.position)) return;
    isDragged_ = true;
    pointer_ = event.pointer;
    RefreshQuantity();
}
void TrapSelectorGUI::onDrag(PointerEvent& event) {
    if (isDragged_ && event.pointer == pointer_) TrapPlacementGUI::Instance()->MoveCarried(event.position);
}
void TrapSelectorGUI::onEndDrag(PointerEvent& event) {
    // A second finger's events end here, so they can't drop the trap of the first.
    if (!isDragged_ || event.pointer != pointer_) return;
    isDragged_ = false;
    TrapPlacementGUI::Instance()->MoveCarried(event.position);  // no drag has told of the last frame's way
    TrapPlacementGUI::Instance()->Drop();
}
void TrapSelectorGUI::onDisable() { isDragged_ = false; }

void TrapSelectorGUI::describe(Types& types) {
    auto d = types.add<TrapSelectorGUI, BaseBehaviour, IInitializeDrag, IBeginDrag, IDrag, IEndDrag>("TrapSelectorGUI");
    FIELD(d, TrapImage); FIELD(d, Quantity); FIELD(d, Chosen);
}

}  // namespace Mirk
