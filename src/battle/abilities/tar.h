// Tar: hot tar runs down the tower and takes with it who hangs there. Nobody is scalded in mid-climb: it waits for him. Who comes
// while it runs slides off.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "battle/abilities/towerabilitybase.h"

namespace Mirk {

class Tar final : public TowerAbilityBase, public virtual ICallbackReceiver {
public:
    Ref<SceneObject> TarEffect;                // its clip says when the wall is dry, and when nothing more is to be seen

    void Activate() override;
    bool IsOn() const override { return CheckClimbingToken.IsRunning() || (isOn_ && TarEffect->active()); }
    void OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) override;
    void OnCallback(int methodID, float time) override;
    void onDisable() override;
    static void describe(Types&);

private:
    bool isSomebodyClimbing() const;
    void pour();
    void TarNotVisible() { isOn_ = false; }    // clip events
    void Deactivate() { TarEffect->setActive(false); }
    JobCancellationToken CheckClimbingToken;
};

}  // namespace Mirk
