// BaseTrapWithAnim: a trap with charges. It strikes each enemy who walks over it, as long as it is loaded. Grass hides it until
// then, and grows again.
#pragma once
#include "battle/traps/basetrap.h"

namespace engine {
class Animation;
class ParticleSystem;
}  // namespace engine

namespace Mirk {

class BaseTrapWithAnim : public BaseTrap {
public:
    static constexpr float XBounds = 0.005f;    // of the lane, to each side of it: who is there stands on it

    // ---- set in templates; each may be absent
    Ref<Animation> Anim;                        // it rests in the first pose of its default clip
    Ref<Transform> Leafs;                       // the grass that hides it,
    Ref<ParticleSystem> Grass;                  // and flies when it strikes

    void Reset(std::shared_ptr<TrapSceneData> place) override;
    bool CheckForCollision(BaseEnemy& enemy) override;
    bool IsLow() const override;
    bool IsUsed() const override { return CurrentUsageCount > 0 && float(CurrentUsageCount) < MaxUsageCount; }
    void Refill() override;                     // one charge

    void onEnable() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    enum { MID_FADE_GRASS = BaseTrap::MID_FIRST_OF_KIND, MID_FIRST_OF_KIND };
    virtual void OnTrappedEnemy(BaseEnemy&) {}  // somebody steps on it, and it is loaded
    virtual void ActiveState();                 // it strikes: the kinds call it
    void FreeTokens() override;
    void Consume();                             // one charge

    float RechargeDuration = 0, MaxUsageCount = 0;
    int CurrentUsageCount = 0;

private:
    void showCharges();
    void letGrassGrow();                        // clip event OnBearTrapEnded
    Ref<BaseEnemy> victim_;                     // of its last blow: while he sits there, a refill brings him no second one
    JobCancellationToken FadeGrassToken;
};

}  // namespace Mirk
