/*
 * Stops the level behind a purchase dialog and sets it going again when the dialog closes. What
 * Open changes in time, purse and blur, Close takes back.
 */
#include "battle/refilloffer.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "economy/payments/store.h"
#include "ui/effects/uiblur.h"

namespace Mirk {

RefillOffer::~RefillOffer() {
    if (dialog_) dialog_->Hide();
}
PurchaseGUI* RefillOffer::Open(const Item& goods, std::string_view question, int price) {
    // Asked before anything is changed, so a refused offer leaves nothing to undo.
    if (PurchaseGUIPool::GetLatestActive()) return nullptr;
    Join();
    GameControl::Instance->PauseTime();
    BattleHud::Current().ShowPurse(true);
    UIBlur::Instance()->StartBlur();
    dialog_ = PurchaseGUIPool::Get(OverlayLayer::Dialog);
    dialog_->SetImageSprite(goods.Image.value_or(MirkBundleObject()));
    dialog_->SetDescription(question);
    dialog_->SetPrice(price);
    dialog_->SetPriceSprite(Store::GetImage(CurrencyType::Gem));
    dialog_->CancelAction = [this] { Close(); };
    return dialog_.get();
}
void RefillOffer::Close() {
    Leave();
    // The level may end with no offer open; then purse, blur and time stay untouched.
    if (!dialog_) return;
    dialog_->Hide();
    BattleHud::Current().ShowPurse(false);
    UIBlur::Instance()->StopBlur();
    GameControl::Instance->RestoreTime(0.2f);
}

}  // namespace Mirk
