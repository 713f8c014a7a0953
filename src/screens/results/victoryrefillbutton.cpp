#include "screens/results/victoryrefillbutton.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "content/texts/languagemanagergenerated.h"
#include "ui/panels/notificationgui.h"

namespace Mirk {

static IWeaponSystem& weapons() { return GameControl::Instance->Shooter->WeaponSystem(); }

void VictoryRefillButton::onEnable() {
    Join();
    if (GameControl::Instance) Price->setText(ToCoinFormattedString(weapons().EndGameRefillArrowPrice()));
}
void VictoryRefillButton::OnSlotQuantityChanged(IngameWeaponSlot*, int) { object().setActive(!weapons().AllSlotsAreFull()); }
void VictoryRefillButton::Buy() {
    if (!weapons().PurchaseEndGameArrowsRefill()) NotificationGUI::DisplayText(LanguageManagerGenerated::get_purchase_failed_gem(), Negative);
}

void VictoryRefillButton::describe(Types& types) {
    auto d = types.add<VictoryRefillButton, BaseBehaviour>("VictoryRefillButton");
    FIELD(d, Price);
    ACTION(d, Buy);
}

}  // namespace Mirk
