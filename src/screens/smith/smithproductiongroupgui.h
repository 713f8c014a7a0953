// SmithProductionGroupGUI: the smith's anvil, once for arrows and once for traps: what lies on it, when all of it is done, and the way to
// have it at once. A press takes the last piece back. Orders go by it, since it tells why he refuses.
//
//   card->Hold->OnPress = [this] { return Production->Order(kind); };
#pragma once
#include "content/pictures/runtimeimage.h"
#include "economy/smith/smith.h"
#include "engine/ui/text/text.h"
#include "ui/effects/countdown.h"
#include "ui/effects/repeatbutton.h"

namespace Mirk {

class SmithProductionGroupGUI final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    bool MakesTraps = false;

    bool Order(int kind);                       // false: he refuses, and the player has heard why
    void Refresh();

    void MirkAwake() override;
    void onEnable() override;
    void onDisable() override { WorkToken.Cancel(); }
    void OnCallback(int, float) override { work(); }
    static void describe(Types&);

private:
    template <class Question>
    auto ask(Question question) const { return MakesTraps ? question(Smith::Traps()) : question(Smith::Arrows()); }
    MirkBundleObject picture(int kind) const;
    int64_t duration() const;                   // of the piece that he works on
    void work();
    bool TakeBack();                            // pressed, as the next one
    void OnSpeedUp();

    Ref<SceneObject> Busy, Idle;
    Ref<RuntimeImage> ItemImage;
    Ref<Text> QuantityText, SpeedButtonText;
    Ref<Image> ProgressBarImage;
    Ref<Countdown> ProductionStatisticText;
    Ref<RepeatButton> ProductionItem;
    int price_ = -1;                            // as it stands on the button
    JobCancellationToken WorkToken;
};

}  // namespace Mirk
