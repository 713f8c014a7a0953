// GoblinMiner: digs itself up in the middle of its lane. For a while it looks out and throws rocks in turn, under a blue bar for the
// time that is left; then it jumps out and goes on as a scout. While it looks out, whatever strikes it ends it.
#pragma once
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class GoblinHole;

class GoblinMiner : public GoblinBase {
public:
    enum class MinerBehaviourTypeEnum : int { AsScout, Watch, Throw };
    static constexpr float DELAY_BETWEEN_ANIMATIONS = 0.2f, LOOK_OUT_DELAY_MAX = 4, ActivateHPDelay = 0.7f;  // seconds

    Ref<Transform> TimerTransform;
    Ref<SceneObject> Rock;                        // in its hand
    MinerBehaviourTypeEnum BehaviourType{};
    bool IsHitable() const { return isHitable_; }

    void Reset(int lane, int enemyID) override;
    void EnableGoblin();                          // its hole is deep enough
    void OnVisible() override;
    void Idle() override;
    void OnLevelEnded(LevelEndType type) override;
    vec3 GetPositionDeltaAfterTime(float seconds) const override;

    bool Hit(const Blow& blow) override;
    void OnFireEffect() override;
    void OnElectricEffectStart(Insist insist) override;
    void OnFrozenEffectStart() override;
    void OnExplosion(vec3 point, float force, Insist insist) override;
    bool CanBeHitByCannon() override { return isHitable_; }
    bool CanBeHitBySentry() override { return isHitable_; }
    bool DieBallista(BaseBehaviourPoolable* bolt) override;

    void OnThrowRock();                           // clip event OnMinerAttack
    void StartMoveAsScout();                      // clip event StartRun
    void OnCallback(int methodID, float time) override;
    void onDisable() override;
    static void describe(Types&);

protected:
    void StartMoveOnReset() override {}
    void OnDie() override;
    void FreeTokens() override;

private:
    enum { MID_UPDATE_TIMER = MID_FIRST_OF_GOBLIN };
    Routine work();
    void becomeHitable() { isHitable_ = true; }
    void hide() { isHitable_ = false; }
    void hideTimer();

    Ref<GoblinHole> hole_;
    Ref<HPBarGUI> timerGUI_;
    float stay_ = 0;                              // seconds in its hole
    bool isHitable_ = false, isRunning_ = false;
    JobCancellationToken TimerToken;
};

}  // namespace Mirk
