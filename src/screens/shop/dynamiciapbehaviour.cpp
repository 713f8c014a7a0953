/*
 * Shows the yard's button while the controller has an offer, and hides it after a purchase or when
 * none is left. The end of the countdown leads back into TryShow, so a following offer takes over
 * the same button.
 */
#include "screens/shop/dynamiciapbehaviour.h"
#include "economy/shop/dynamiciapcontroller.h"
#include "screens/shop/dynamiciapcontentgui.h"

namespace Mirk {

void DynamicIAPBehaviour::TryShow() {
    const auto* offer = DynamicIAPController::RequestItem();
    if (!offer) return Hide();
    bought_ = DynamicIAPController::OnPurchaseSuccessful.add([this] { Hide(); });
    Icon->SetTextureObj(offer->Icon);
    TimeText->Run([offer] { return DynamicIAPController::TimeLeft(*offer); }, [this] {
        if (Herp->isVisible()) TryShow();      // else it is on its way out: a page comes
    });
    Herp->show();
}
void DynamicIAPBehaviour::Hide() {
    bought_.end();
    Herp->hide();
}
void DynamicIAPBehaviour::OnButtonClick() {
    // The controller is asked again at the press, so the page gets the offer that stands now, and
    // nothing opens if there is none.
    if (const auto* offer = DynamicIAPController::RequestItem()) DynamicIAPContentGUI::Instance()->Show(*offer);
}

void DynamicIAPBehaviour::describe(Types& types) {
    auto d = types.add<DynamicIAPBehaviour, BaseBehaviour>("DynamicIAPBehaviour");
    FIELD(d, Herp);
    FIELD(d, Icon);
    FIELD(d, TimeText);
    ACTION(d, OnButtonClick);
}

}  // namespace Mirk
