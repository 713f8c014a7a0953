// SkeletonBase: what all the dead have in common. They have no health: what is hit comes off, and the lighter they are, the faster
// they walk; without legs they crawl. A blow in the chest, or one that takes the last limb, and they fall apart. They don't climb
// the tower, but knock at its door with what they have left, and each second that costs it some of its health.
#pragma once
#include "enemies/baseenemy.h"
#include "enemies/skeletons/skeletonbaseanimation.h"

namespace Mirk {

class SkeletonBase : public BaseEnemy {
public:
    static constexpr float FrostTime = 1;                   // to freeze, and to thaw
    static constexpr float BesideEachOther = 1.1f;          // before the door

    Ref<SkeletonBaseAnimation> AnimationController;

    // ---- on its way
    void ResetMovement() override;
    void StartMoveAnim(Blend blend, Start start) override;  // what it goes on with, as its state has it
    void Idle() override;
    void DigOut();                                          // it comes up where it stands
    void OnJumpStart() override;
    void OnJumpEnd() override;
    void OnFootStep() override;
    bool PositionsSampledAtTimeDelta(std::span<const float> times, HitTypeEnum zone, std::span<vec3> into) override;

    // ---- blows
    bool Has(HitTypeEnum zone) const { return !(lost_ >> int(zone) & 1); }  // arms and legs go in pairs: ask for the left one
    bool Hit(const Blow& blow) override;
    void Bleed(vec3) override {}
    void HitHead() override;
    void HitLeg() override;
    void HitShield() override;
    void HitChestShield() override { drop(HitTypeEnum::ChestShield); }
    void HitHeadShield() override { drop(HitTypeEnum::HeadShield); }
    void HitArm();
    bool CanFightWithSentry() override { return Has(HitTypeEnum::LegLeft); }
    void StartFightWithSentry(ISentry& sentry) override;
    void OnSentryHit() override;

    // ---- states
    void OnFrozenEffectStart() override;
    void OnFrozenEffectEnd() override;
    void OnExplosion(vec3 point, float force, Insist insist) override;

    // ---- at the tower
    void StartTowerAnimation(bool playAnim) override;
    void KnockOnDoor();                                     // clip event SkeletonKnockEffect
    void MarkAsDead() override;

    void OnLevelEnded(LevelEndType end) override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    enum { MID_ON_DAMAGE_TOWER = MID_FIRST_OF_KIND, MID_INCREASE_SPEED, MID_FROZEN_EFFECT_START, MID_FROZEN_EFFECT_END,
           MID_FIRST_OF_SKELETON };
    void FreeTokens() override;
    void StartMoveOnReset() override;
    void OnDie() override;
    void OnBeforeDestroy() override;
    virtual void OnLegLost() {}
    virtual void OnArmLost() {}
    void suffer(AnimationEntry& clip);                      // stands until it is over

private:
    bool drop(HitTypeEnum zone);                            // false: it has nothing there, or no longer
    void stagger();
    void rattle();
    float pace() const;
    AnimationEntry& loop();
    void move();                                            // its speed follows from its state here alone
    void warm(float warmth);                                // 0: stiff as ice

    int lost_ = 0;                                          // a bit for each zone
    float leap_ = 1;                                        // how far it has pushed off for one
    float warmth_ = 1;
    JobCancellationToken OnDamageTowerToken, IncreaseSpeedToken, FrozenEffectToken;
};

}  // namespace Mirk
