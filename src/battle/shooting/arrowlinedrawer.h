// The aim line: while the bow is drawn it shows where the arrow will fly, up to the ground, in the colour of the arrow. Whoever still
// learns to aim gets a stronger one.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "engine/render/linerenderer.h"

namespace Mirk {

class ArrowLineDrawer : public BaseSingleton<ArrowLineDrawer>,
                        public Listens<ISlotListener, IWeaponStateListener, ILevelStateListener, IForceListener, ITutorialStartedListener, ITutorialFinishedListener> {
public:
    static constexpr float Width = 0.11f, WidthInLessons = 0.16f;  // about 5 and 8 units of a screen's canvas
    Ref<LineRenderer> Bed;                     // lies under it in lessons

    static void Trace(LineRenderer& line, vec3 force);  // that shot's way from the arrow's point to the ground
    void Display(vec3 force);
    void ForceClear();

    void MirkAwake() override;
    void onEnable() override;
    void onDisable() override;
    void OnSelectedSlotChanged(int index, IngameWeaponSlot* slot) override;
    void OnWeaponStateChanged(WeaponState state) override;
    void OnForceChanged(vec3 force) override;
    void OnLevelEnded(LevelEndType) override;
    void OnTutorialStarted(int) override { setStrong(true); }
    void OnTutorialFinished(int) override { setStrong(false); }
    static void describe(Types& types);

private:
    void paint(Color color);
    void setStrong(bool strong);
    Ref<LineRenderer> line_;
    bool canDisplay_ = false, isStrong_ = false;
};

}  // namespace Mirk
