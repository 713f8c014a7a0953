// ElfNonTowerAbility: slow motion. All who come are slow; the archer and his arrows keep their pace. It lasts some seconds of the
// player's own time, in which a pause doesn't count.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "battle/iingameability.h"

namespace Mirk {

class ElfNonTowerAbility final : public BaseBehaviour, public IIngameAbility, public virtual ICallbackReceiver {
public:
    float TimeReduction = 0.5f;                // the game's pace meanwhile

    void Initialize(Shooter&) override {}
    bool CanActivate() const override { return true; }
    void Activate() override;
    void OnCallback(int methodID, float time) override;
    void onDisable() override;                 // time runs as usual again
    static void describe(Types&);

private:
    void slow(bool on);
    float left_ = 0;                           // seconds
    JobCancellationToken OnUpdateToken;        // runs as long as the time is slow
};

}  // namespace Mirk
