// VictoryRefillButton: fills all quivers after a level, for gems. It goes as soon as they are full.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class VictoryRefillButton final : public BaseBehaviour, public Listens<ISlotQuantityListener> {
public:
    Ref<Text> Price;

    void OnSlotQuantityChanged(IngameWeaponSlot*, int) override;
    void onEnable() override;
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    void Buy();                                 // pressed
};

}  // namespace Mirk
