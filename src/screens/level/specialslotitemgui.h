// SpecialSlotItemGUI: an ability of the archer or of his tower, in a ring that fills while it recharges. It is grey while it
// would be of no use. A press uses it.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/motion/tween.h"
#include "content/pictures/runtimeimage.h"

namespace Mirk {

class SpecialSlotItemGUI final : public BaseBehaviour, public Listens<IAbilityListener> {
public:
    Ref<RuntimeImage> Picture;
    Ref<Image> Circle;
    Color ChargingColor = white, ReadyColor = white;  // of the circle
    Ref<SceneObject> PlusSign;                   // a recharge can be bought

    void SetUp(IngameAbilitySlot* ability);      // none: it isn't shown
    void OnAbilityUsed(IngameAbilitySlot* slot) override;
    void OnAbilityRefilled(IngameAbilitySlot* slot) override;
    void OnAbilityTimerChanged(IngameAbilitySlot* slot, float percentage) override;
    void OnAbilityStateChanged(IngameAbilitySlot* slot, bool active) override;
    void OnAbilityUseabilityChanged(IngameAbilitySlot* slot, bool useable) override;
    void onDestroy() override;
    static void describe(Types&);

private:
    void OnUseButton();
    void repaint(bool useable);
    Ref<IngameAbilitySlot> currentAbilitySlot;
    bool wasAbilityUsed = false;
    Pooled<FloatTween> m_circleTween;
};

}  // namespace Mirk
