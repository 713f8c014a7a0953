// DynamicIAPBehaviour: the button in the yard behind which an offer for some hours lies, with its picture and the time that is left.
#pragma once
#include "content/pictures/runtimeimage.h"
#include "ui/effects/countdown.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class DynamicIAPBehaviour final : public BaseBehaviour {
public:
    void TryShow();                     // where there is an offer
    void Hide();
    static void describe(Types&);

private:
    void OnButtonClick();               // pressed
    Ref<HerpElement> Herp;
    Ref<RuntimeImage> Icon;
    Ref<Countdown> TimeText;
    Subscription bought_;
};

}  // namespace Mirk
