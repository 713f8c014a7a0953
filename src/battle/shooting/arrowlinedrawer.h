// The aim line: while the bow is drawn it shows where the arrow will fly, up to the ground, in the colour of the arrow.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "engine/render/linerenderer.h"

namespace Mirk {

class ArrowLineDrawer : public BaseSingleton<ArrowLineDrawer>,
                        public Listens<ISlotListener, IWeaponStateListener, ILevelStateListener, IForceListener> {
public:
    void Display(vec3 force);
    void ForceClear();

    void MirkAwake() override;
    void onEnable() override;
    void onDisable() override;
    void OnSelectedSlotChanged(int index, IngameWeaponSlot* slot) override;
    void OnWeaponStateChanged(WeaponState state) override;
    void OnForceChanged(vec3 force) override;
    void OnLevelEnded(LevelEndType) override;
    static void describe(Types& types) { types.add<ArrowLineDrawer, BaseBehaviour, ISingleton>("ArrowLineDrawer"); }

private:
    Ref<LineRenderer> line_;
    bool canDisplay_ = false;
};

}  // namespace Mirk
