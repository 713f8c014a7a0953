// BaseTrap: what all traps have in common: they lie in their place on a lane, load again after they have struck, and sink into the
// ground when they are used up.
#pragma once
#include <memory>
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "battle/traps/trapscenedata.h"
#include "enemies/fields/ienemycollisionchecker.h"

namespace Mirk {

class TrapData;
class TrapUpgradeData;

class BaseTrap : public BaseBehaviour, public virtual ICallbackReceiver, public IEnemyCollisionChecker {
public:
    void Land();                                               // it drops into its place, and settles
    virtual void Reset(std::shared_ptr<TrapSceneData> place);  // once, when the level begins: it goes to work
    bool CheckForCollision(BaseEnemy&) override { return false; }

    // ---- its charges, for those who fill them up
    virtual bool IsLow() const { return false; }
    virtual bool IsUsed() const { return false; }
    virtual void Refill() {}

    void onDisable() override { FreeTokens(); }
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    enum {
        MID_ON_COOLDOWN, MID_ON_COOLDOWN_END, MID_DELAYED_START_SINK, MID_SINK_DOWN, MID_ON_SINK_DOWN_END, MID_DROP, MID_THUD, MID_SETTLE,
        MID_FIRST_OF_KIND
    };
    virtual void HandleObjectRotation();                       // it lies along the slope of its lane
    virtual void FreeTokens();
    void UnTrack();                                            // nobody steps on it any more
    void StartCooldown(float duration);
    void EndCooldown();                                        // at once
    void StartSink();
    void WearOut(float share);                                 // so much of it is used up by now

    const TrapData& Trap() const;                              // its row in the table
    float Property1() const;                                   // as the player has bettered it
    float Property2() const;

    std::shared_ptr<TrapSceneData> SceneData;
    bool IsActive = false;                                     // it can strike

private:
    const TrapUpgradeData& upgrades() const;
    void sink(float share);
    vec3 sinkFrom_{0}, ground_{0};
    JobCancellationToken OnCooldownToken, SinkToken, LandToken;
};

}  // namespace Mirk
