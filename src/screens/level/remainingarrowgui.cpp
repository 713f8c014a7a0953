/*
 * Binds one picture and one number to a weapon slot: MapArrow joins the bus, and slot changes then
 * move a tween whose repaint writes the text.
 */
#include "screens/level/remainingarrowgui.h"
#include "battle/shooting/ingameweaponslot.h"
#include "content/tables/arrowdatabase.h"

namespace Mirk {

void RemainingArrowGUI::MapArrow(std::shared_ptr<IngameWeaponSlot> slot) {
    // Switching off runs onDisable, which leaves the bus and gives the tween back before a new
    // slot is taken.
    object().setActive(false);  // ends what was shown before
    arrow = std::move(slot);
    if (!arrow) return;
    object().setActive(true);
    ArrowImage->SetTextureObj(arrow->Arrow().Image.value_or(MirkBundleObject()));
    Join();
    tween = IntTween::Get();
    // Set before the first SetAmount, so the starting quantity has somewhere to be written.
    tween->OnRepaint = [this](int shown, int) { Quantity->setText(std::to_string(shown)); };
    tween->SetAmount(arrow->CurrentQuantity());
}
void RemainingArrowGUI::OnSlotQuantityChanged(IngameWeaponSlot* slot, int quantity) {
    // News of other slots arrives here too; the pointer tells them apart.
    if (slot == arrow.get()) tween->SetAmount(quantity);
}
void RemainingArrowGUI::onDisable() {
    Leave();
    tween.Release();
}

void RemainingArrowGUI::describe(Types& types) {
    auto d = types.add<RemainingArrowGUI, BaseBehaviour>("RemainingArrowGUI");
    FIELD(d, ArrowImage);
    FIELD(d, Quantity);
}

}  // namespace Mirk
