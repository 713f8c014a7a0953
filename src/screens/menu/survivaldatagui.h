// SurvivalDataGUI: the yard's button for the survival mode. After each run the archers rest; who can't wait pays.
#pragma once
#include "engine/ui/controls/button.h"
#include "ui/effects/countdown.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class SurvivalDataGUI final : public BaseBehaviour {
public:
    void Show();
    void Hide() { Herp->hide(); }
    static void describe(Types&);

private:
    void Setup(bool isReady);
    void OnSurvivalButton();                // pressed
    void OnSpeedUpButton();

    Ref<HerpElement> Herp;
    Ref<Button> SurvivalButton;
    Ref<SceneObject> DisabledNode;          // the rest, and its end for a price
    Ref<Countdown> TimeText;
};

}  // namespace Mirk
