/*
 * Opens a cancellable waiting dialog from the pool and ties the busy indicator to its life.
 */
#include "screens/shop/storewait.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/services/handheldmanager.h"
#include "screens/shop/shopgui.h"

namespace Mirk {

void StoreWait::Begin() {
    dialog_ = PurchaseGUIPool::Get(ShopGUI::DialogLayer);
    dialog_->SetDescription(LanguageManagerGenerated::get_connecting_to_store());
    dialog_->SetCancelText(LanguageManagerGenerated::get_store_dont_wait());
    struct Indicator {  // goes with the dialog, however that is closed
        Indicator() { HandheldManager::StartIndicator(); }
        ~Indicator() { HandheldManager::StopIndicator(); }
    };
    // The closure owns the indicator: make_shared starts it before Draw, and it stops once the
    // last copy of the closure is gone, so one start meets one stop.
    dialog_->CancelAction = [this, indicator = std::make_shared<Indicator>()] { End(); };
    dialog_->Draw();
}
void StoreWait::End() {
    if (dialog_) dialog_->Hide();
}

}  // namespace Mirk
