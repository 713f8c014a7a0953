// BenHPGUI: the health of the Graveyard's keeper and of his tower. A bar comes with the first wound and goes when the level ends.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/image.h"

namespace Mirk {

class BenHPGUI final : public BaseBehaviour, public virtual ICallbackReceiver, public Listens<ITowerHPChangedListener, ILevelStateListener> {
public:
    Ref<Image> BenHP, TowerHP;                   // as full as the health
    Ref<CanvasGroup> BenHPNode, TowerHPNode;     // the whole bars

    void OnHPChanged(int hp, int maxHP) override;            // the tower's
    void OnBenHPChanged(int current, int max) { show(MID_BEN_FADE, current, max); }
    void OnLevelEnded(LevelEndType) override;
    void OnCallback(int methodID, float seconds) override;
    void onEnable() override { Join(); }
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_BEN_FADE, MID_TOWER_FADE, bars };
    static constexpr float FadeSpeed = 2;        // a second of game time
    void show(int bar, int hp, int maxHP);
    void fade(int bar);
    CanvasGroup& node(int bar) const { return bar == MID_BEN_FADE ? *BenHPNode : *TowerHPNode; }
    bool ended_ = false;                         // nothing comes back over the result
    JobCancellationToken FadeTokens[bars];
};

}  // namespace Mirk
