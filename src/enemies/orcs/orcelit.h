// OrcElit: both orcs. Blows don't stop one, but a leg shot makes it kneel for a while, under a blue bar: now its head holds still.
// Explosive and fire arrows count three times. No state of a field takes hold of it, only the harm does. At the tower it needs
// one blow.
#pragma once
#include "enemies/baseenemy.h"
#include "enemies/orcs/orcanimation.h"

namespace Mirk {

class OrcElit : public BaseEnemy {
public:
    Ref<OrcAnimation> AnimationController;
    Ref<Transform> TimerTransform;  // over it stands how long it still kneels
    bool UseDefend = false;         // in armour: it wards blows off
    int NonTowerDMG = 2;            // so many abilities' blows kill it
    bool IsKneeling() const { return KneelToken.IsRunning(); }

    void ResetMovement() override;
    void StartMoveAnim(Blend blend, Start start) override;
    void Idle() override;
    void OnJumpStart() override;
    void OnJumpEnd() override;

    bool Hit(const Blow& blow) override;
    int DamageModificator(ArrowType type) override { return type == ArrowType::Explosive || type == ArrowType::Fire ? 3 : 1; }
    void HitHead() override;
    void HitChest() override;
    void HitLeg() override;
    void DieHead() override { fall(&OrcAnimation::HeadEntry); }
    void DieChest() override { fall(&OrcAnimation::ChestEntry); }
    void OnEffectDamage(const Blow& blow) override;
    bool ExcludeFromExplosion() override { return true; }
    void OnExplosion(vec3 point, float force, Insist insist) override;

    void StartFightWithSentry(ISentry& sentry) override;
    void OnSentryDie() override;
    bool WillNonTowerHitKillEnemy() override { return Health() <= abilityDamage(); }
    bool KillByLightning() override;
    bool DieBallista(BaseBehaviourPoolable* bolt) override;

    void StartTowerAnimation(bool playAnim) override;
    void OnSlide() override { StartTowerAnimation(true); }  // nothing stops him there
    void DwarfTowerAbilityDeath() override { OnSlide(); }
    void ExplodeTower() override;
    bool IsOrc() override { return true; }
    void OnFootStep() override;
    void OnHitTheGround() override;

    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    void FreeTokens() override;
    void OnDie() override;

private:
    enum { MID_KNEEL = MID_FIRST_OF_KIND, MID_RISE };
    using Clip = AnimationEntry OrcAnimation::*;  // routines take no references
    int abilityDamage() const;
    void hitByAbility();
    void react(AnimationEntry& running, AnimationEntry& defending, AnimationEntry& kneeling);
    void endReaction();
    void endKneeling();
    void fall(Clip death);
    Routine decay(Clip death);

    bool leaps_ = false;                  // over a gap; blows don't bring it down there
    AnimationEntry* reaction_ = nullptr;  // the last one on top of its run
    Ref<HPBarGUI> timer_;
    JobCancellationToken KneelToken;
};

}  // namespace Mirk
