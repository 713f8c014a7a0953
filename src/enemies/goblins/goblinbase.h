// GoblinBase: what all goblins have in common. They flinch, fall on their bottom and run on, climb the tower by three ways,
// burn and run home, freeze and thaw. A blow that takes the last of their health plays a death clip; the corpse does the rest.
//
// Two values are a goblin's state: what it does, and which field has it. Its speed and its clip follow from both, by Pace and Gait.
//
//   CurrentAction   begins with                           ends with
//   None            the end of every other                it walks, or fights the sentry
//   Suffering       HitHead, HitChest, HitLeg, ArmorHit,  its clip, or the next blow; lightning, ice, a gap
//                   OnFireEffect until it has turned
//   Jumping         OnJumpStart, at a gap                 OnJumpEnd; a blow or fire: DieWhileJumping
//   PrepareToLand   OnJumpEnd                             its clip; lightning, ice; a blow: DieWhileJumping, on the ground
//   Climbing        StartTowerAnimation                   its clip: then it hangs there
//   Idleing         Idle: the level is over
//
//   Status          begins with                           ends with
//   Electric        OnElectricEffectStart                 OnElectricEffectEnd, when no lightning is left around it; ice, fire
//   Frozen          OnFrozenEffectStart, also from        OnFrozenEffectEnd, when no ice is left: lightning may have it then; fire
//                   Electric
//   Fire            OnFireEffect, from each of them       its death: it runs home
//   Explosion, Tar  OnExplosion, OnSlide                  it is dead
//
// Whoever lightning or ice holds upright after a lethal blow falls when that ends (endStatus).
#pragma once
#include "enemies/baseenemy.h"
#include "enemies/goblins/goblinbaseanimation.h"

namespace Mirk {

class GoblinBase : public BaseEnemy {
public:
    static constexpr float FireDelay = 0.5f;           // seconds in which a burning one turns round
    static constexpr float FrostTime = 1;              // to freeze, and to thaw
    static constexpr float Earshot = 0.2f;             // of the way: who comes in company chatters,
    static constexpr float ChatterPause = 5;           // but not all of them
    static constexpr std::string_view FlinchClip = "phalanx_hit";  // on top of what it does

    Ref<GoblinBaseAnimation> AnimationController;

    // ---- on its way
    void Reset(int lane, int enemyID) override;
    void OnVisible() override;
    void ResetMovement() override;
    void StartMoveAnim(Blend blend, Start start) override;  // what it goes on with, as its state has it
    void Idle() override;
    void OnJumpStart() override;
    void OnJumpEnd() override;
    bool CanFightWithSentry() override { return Status != FieldType::Fire; }  // burning, it only wants to go home
    void StartFightWithSentry(ISentry& sentry) override;

    // ---- blows
    bool ValidArrowType(ArrowType type) override { return type != ArrowType::Explosive && type != ArrowType::Fire; }
    void HitHead() override;
    void HitChest() override;
    void HitLeg() override;
    void HitShield() override { ArmorHit(); }
    void HitChestShield() override { ArmorHit(); }
    void HitHeadShield() override { ArmorHit(); }
    void DieHead() override { fall(AnimationController->HeadEntry); }
    void DieChest() override { fall(AnimationController->ChestEntry); }
    void DieLeg() override { fall(AnimationController->LegEntry); }
    void DieShield(Loss loss) override;
    void DieChestShield(Loss loss) override;
    void DieHeadShield(Loss loss) override;
    bool DieWhileJumping(const Blow& blow) override;
    bool DieBallista(BaseBehaviourPoolable* bolt) override;
    virtual void ArmorHit();

    bool PositionsSampledAtTimeDelta(std::span<const float> times, HitTypeEnum zone, std::span<vec3> into) override;

    // ---- states
    void OnFireEffect() override;
    void OnFireDeath() override;
    void OnElectricEffectStart(Insist insist) override;
    void OnElectricEffectEnd() override;
    void OnFrozenEffectStart() override;
    void OnFrozenEffectEnd() override;
    void OnExplosion(vec3 point, float force, Insist insist) override;

    // ---- at the tower
    void StartTowerAnimation(bool playAnim) override;
    void OnTowerCrushed() override;
    virtual void OnTowerEntry1();
    virtual void OnTowerEntry2();
    virtual void OnTowerEntry3();
    void OnSlide() override;
    void OnTarDeath(int place) override;
    void DwarfTowerAbilityDeath() override { vanishInLightning(); }
    void OnTurnBlack() override;
    void OnHitTheGround() override;

    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    enum { MID_ON_TURN = MID_FIRST_OF_KIND, MID_FROZEN_EFFECT_START, MID_FROZEN_EFFECT_END,
           MID_WAIT_FOR_ANIMATION_TO_FINISH, MID_FIRST_OF_GOBLIN };
    void FreeTokens() override;
    void OnBeforeDestroy() override;
    virtual void ForceRun();
    virtual bool NeedDecomposition() const { return true; }
    void fall(AnimationEntry& clip);                   // dies, unless its state has the last word

    // What its state looks like; whoever changes the state asks for both again, by ResetMovement and StartMoveAnim.
    virtual float Pace() const;
    virtual AnimationEntry* Gait();                    // null: it stays as it is
    bool isStrong() const;
    using Clip = AnimationEntry GoblinBaseAnimation::*;  // routines take no references
    bool isBlown_ = false;                             // to pieces, once
    Routine suffer(Clip which, ActionEnum action, Blend blend);  // plays that clip, and then its gait

private:
    void climbAt(float side);                          // of the tower: degrees from the middle lane towards the player
    void goToItsSide(float share);
    void warm(float warmth);                           // 0: hard as ice
    bool keepsHold();                                  // of the tower, whatever strikes it
    Routine stun();
    Routine burn();
    Routine climb(Clip which, Clip after);
    void beginDecomposition(AnimationEntry& clip);
    void turnRound(float share);
    void chatter();
    void endStatus();                                  // whom a lethal blow left alive only because of it, dies now

    AnimationEntry* deathEntry_ = nullptr;
    quat turnFrom_{1, 0, 0, 0}, turnTo_{1, 0, 0, 0};   // as it turns round
    float towerSide_ = 0;                              // on which it climbs
    float speedBefore_ = 0;                            // it froze
    float warmth_ = 1;
    JobCancellationToken OnTurnToken, FrozenEffectToken, WaitForAnimationToFinishToken;
};

}  // namespace Mirk
