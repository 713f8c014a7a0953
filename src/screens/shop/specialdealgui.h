// SpecialDealGUI: the button in the yard behind which the useful things lie, with the time of the offer that ends next.
#pragma once
#include "app/events/listens.h"
#include "ui/effects/countdown.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class SpecialDealGUI final : public BaseBehaviour, public Listens<IPurchaseFinishedListener> {
public:
    void Show();
    void Hide();
    void OnPurchaseFinished(bool success, Price*) override { if (success) Show(); }
    void onDestroy() override { Leave(); }
    static void describe(Types&);

private:
    void OnSpecialDealButton();         // pressed
    Ref<HerpElement> Herp;
    Ref<SceneObject> Background;        // of the time
    Ref<Countdown> TimeText;
};

}  // namespace Mirk
