/*
 * Offers the missing arrows for a price, which is written anew whenever the button is enabled.
 */
#include "screens/results/victoryrefillbutton.h"
#include "battle/gamecontrol.h"
#include "battle/iweaponsystem.h"
#include "foundation/text/faststring.h"

namespace Mirk {

void VictoryRefillButton::onEnable() {
    Join();
    // Without a running battle the price is left as it is.
    if (GameControl::Instance) Price->setText(ToCoinFormattedString(weapons().EndGameRefillArrowPrice()));
}
// Which slot changed doesn't matter: one slot that isn't full keeps the offer up.
void VictoryRefillButton::OnSlotQuantityChanged(IngameWeaponSlot*, int) { object().setActive(!weapons().AllSlotsAreFull()); }
void VictoryRefillButton::Buy() { weapons().PurchaseEndGameArrowsRefill(); }

void VictoryRefillButton::describe(Types& types) {
    auto d = types.add<VictoryRefillButton, BaseBehaviour>("VictoryRefillButton");
    FIELD(d, Price);
    ACTION(d, Buy);
}

}  // namespace Mirk
