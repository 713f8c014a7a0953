/*
 * Shows one weapon slot. Setup binds it, joins the bus and starts a tween; quantity events give
 * the tween a new amount, and its OnRepaint writes number, colour and icons. A press only asks the
 * weapon system to select, and the edge follows through OnSelectedSlotChanged.
 */
#include "screens/level/ingameslotgui.h"
#include "battle/gamecontrol.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "content/tables/arrowdatabase.h"
#include "foundation/text/faststring.h"
#include "ui/effects/guiinverter.h"

namespace Mirk {

void IngameSlotGUI::Setup(int index, std::shared_ptr<IngameWeaponSlot> slot, vec2 position) {
    slotIndex_ = index;
    slotItem_ = std::move(slot);
    object().setActive(true);
    get<GUIInverter>()->SetPositionWithInvert(position);
    // Joined here and not in onEnable, so slotItem_ is set before an event can arrive.
    Join();
    ArrowSprites->SetTextureObj(slotItem_->Arrow().Image.value_or(MirkBundleObject()));
    FixSelection();
    tween_ = IntTween::Get();
    tween_->OnRepaint = [this](int shown, int all) { RepaintQuantity(shown, all); };
    tween_->SetAmount(slotItem_->CurrentQuantity());
}
void IngameSlotGUI::onDestroy() {
    Leave();
    // The tween's callback holds this, so it must be given up with the slot.
    tween_.Release();
}

void IngameSlotGUI::FixSelection() { ArrowSpritesSelection->fadeAlphaTo(slotIndex_ == weapons().SelectedSlotIndex(), 0); }
void IngameSlotGUI::select() { weapons().SelectSlot(slotIndex_); }
void IngameSlotGUI::OnSelectedSlotChanged(int index, IngameWeaponSlot*) {
    ArrowSpritesSelection->fadeAlphaTo(index == slotIndex_, 0.25f);
}
void IngameSlotGUI::OnSlotQuantityChanged(IngameWeaponSlot* slot, int quantity) {
    // The event concerns whichever slot has changed, so others are ignored.
    if (slot == slotItem_.get()) tween_->SetAmount(quantity);
}

void IngameSlotGUI::RepaintQuantity(int shown, int all) {
    FastString::Write(text_, shown);
    ArrowQuantities->setText(text_);
    bool canBuy = weapons().CanBePurchased();
    ArrowQuantities->object().setActive(shown != 0);
    // The icons go by the number shown, the low warning by the real quantity. Growing outranks low
    // in the colour: 1 shown of 10 is RefillColor, a settled 1 is LowColor if arrows can be
    // bought.
    BuyIcons->setActive(shown == 0 && canBuy && slotItem_->CanBePurchased());
    bool low = canBuy && (slotItem_->IsInDangerZone() || slotItem_->CurrentQuantity() <= 1);
    Pulsing->enable(low);
    ArrowQuantities->setColor(shown < all ? RefillColor : low ? LowColor : UsualColor);
}

void IngameSlotGUI::describe(Types& types) {
    auto d = types.add<IngameSlotGUI, BaseBehaviour>("IngameSlotGUI");
    FIELD(d, ArrowSprites);
    FIELD(d, ArrowSpritesSelection);
    FIELD(d, ArrowQuantities);
    FIELD(d, BuyIcons);
    FIELD(d, Pulsing);
    FIELD(d, UsualColor);
    FIELD(d, LowColor);
    FIELD(d, RefillColor);
    d.action("Select", &IngameSlotGUI::select);
}

}  // namespace Mirk
