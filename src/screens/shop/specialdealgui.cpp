/*
 * Shows the offer button while there is a deal and counts down to the earliest end; a purchase or
 * a countdown that runs out goes through Show again, which picks afresh.
 */
#include "screens/shop/specialdealgui.h"
#include "economy/shop/specialdealcontroller.h"
#include "screens/shop/shopgui.h"

namespace Mirk {

void SpecialDealGUI::Show() {
    Join();
    SpecialDealController::Update();
    // Only the button hides here; the listener stays joined, so a later purchase can bring it
    // back.
    if (!SpecialDealController::HasSpecialDeal()) return Herp->hide();
    auto* next = SpecialDealController::LowestTimeItem();
    Background->setActive(next);
    // The end is copied, so the countdown doesn't need the item to live on.
    if (next) TimeText->Run([end = next->EndDate] { return end - utcNow(); }, [this] {
        if (Herp->isVisible()) Show();         // else it is on its way out: a page comes
    });
    Herp->show();
}
void SpecialDealGUI::Hide() {
    Leave();
    Herp->hide();
}
void SpecialDealGUI::OnSpecialDealButton() { ShopGUI::ShowSpecialOffer(); }

void SpecialDealGUI::describe(Types& types) {
    auto d = types.add<SpecialDealGUI, BaseBehaviour>("SpecialDealGUI");
    FIELD(d, Herp);
    FIELD(d, Background);
    FIELD(d, TimeText);
    ACTION(d, OnSpecialDealButton);
}

}  // namespace Mirk
