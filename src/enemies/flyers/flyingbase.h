// FlyingBase: who comes through the air. It flies in the plane of the faced lane, so arrows reach it wherever the player looks, and
// turns after him when he turns. Near the tower it hovers, and dives at the archer again and again until it is shot.
// The view never turns for it, and no ability strikes it. A dead one falls as a loose body.
#pragma once
#include "enemies/baseenemy.h"
#include "enemies/flyers/flyingbaseanimation.h"

namespace Mirk {

class FlyingBase : public BaseEnemy, public ILaneTransitionListener {
public:
    static constexpr float SecondsUntilTurn = 0.2f, SecondsForLane = 0.75f;  // it turns later than the view, and slower
    static constexpr float SecondsToFall = 5;                  // at most: it may touch nothing

    Ref<FlyingBaseAnimation> AnimationController;
    float Y = 7, YMin = 3.5f, YMax = 8.5f, YSpeed = 1.5f;      // height: at first, at least, at most; its change in a second
    float WaitBeforeAttackMin = 1, WaitBeforeAttackMax = 2;
    float DeltaTillReachPlayer = 0.5f;                         // seconds for each way of a dive, and for each hop as it hovers
    float AnimSpeedUpFactor = 1.5f;                            // of the wings, as it dives
    float SecondsAtPlayer = 0.2f, SecondsOnGround = 1;
    float Force = -150;                                        // that throws it back when it dies
    int DamageToPlayer = 5;

    bool IsFlying() const override { return true; }
    void Reset(int lane, int enemyID) override;
    void StartMoveAnim(Blend, Start) override { AnimationController->IdleEntry.PlayAnimation(HardCut, AtOnce); }
    vec3 GetPositionDeltaAfterTime(float seconds) const override;
    void DieHead() override { Die(LetsArrowsPass); }

    void OnLaneTransitionStarted(int, int) override { TurnToken.Cancel(); }
    void OnLaneTransitionFinished(int from, int to) override;
    void OnLevelEnded(LevelEndType) override { levelEnded_ = true; }  // it hovers on, and harms nobody

    virtual void WingFlap() {}                                 // clip event
    void onEnable() override;
    void onDisable() override;
    void onHit(Collider& ground, float speed) override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    void OnUpdate(float seconds) override;
    void EnableColliders(bool) override { BaseEnemy::EnableColliders(true); }  // an arrow of any lane may meet it
    void OnDie() override;
    void FreeTokens() override;
    virtual vec3 TargetPosition() const;
    virtual void OnReachedPlayer() { HurtPlayer(); }
    void HurtPlayer();

private:
    enum { MID_START_TURN = MID_FIRST_OF_KIND, MID_TURN };
    Routine attack();
    float minY() const;
    void bob(float seconds);
    void hover(float seconds);

    vec3 startPoint_{0}, endPoint_{0};                         // of its approach; places here are those of the middle lane,
    vec3 place_{0};                                            // turned by currentRotation to the faced one
    vec3 hopFrom_{0}, hopTo_{0};
    float endDelta_ = 1, direction_ = -1, hop_ = 1;
    float dive_ = 0, diveTo_ = 0;                              // 1: it is at the player
    quat turnFrom_{1, 0, 0, 0};
    JobCancellationToken TurnToken;                            // from the end of the view's turn to that of its own
};

}  // namespace Mirk
