// SkeletonBoss: the lord and the king of the dead. The whole fight is one routine: he walks to his place, does at the archer what his
// charge pays for, and gathers strength for more. Only then can he be hurt, one layer of armour after the other. With nothing but
// his heart left he comes to the tower, to end it with one blow.
//
// Before that no field, trap, guard or ability does him any harm: whatever strikes him meets his ward.
#pragma once
#include "content/sounds/sound.h"
#include "enemies/baseenemy.h"
#include "enemies/skeletons/skeletonbossanimation.h"

namespace Mirk {

enum class SkeletonBossBehaviourState : int { Empty, WalkToIdlePosition, PrepareToAttack, Attack, Recharge, GoToTower, Idle };
enum class SkeletonBossDefendState : int { Heart, ChestShield, ShoulderShield, Shield };  // the outermost layer that is left

class SkeletonBoss : public BaseEnemy {
public:
    static constexpr float AfterAttack = 1;                  // seconds in which he looks what became of it
    static constexpr vec2 DelayBeforeAttack{1, 2.5f};
    static constexpr float SPAWN_DELAY = 0.2f;               // seconds between two whom he calls
    static constexpr float StrideSpeed = 4;                  // at which his feet don't slide

    // ---- set in templates
    Ref<SkeletonBossAnimation> AnimationController;
    SkeletonBossDefendState StartState{};
    float MaxCharge = 100, RechargeSpeed = 8;                // a second
    float TombstoneChargeCost = 25, GhostChargeCost = 25, SummonChargeCost = 50;
    float IdlePosition = 0.52f;                              // on his lane
    int SpecialArrowDamageModificator = 2;
    Ref<Transform> ChargeBarPosition, GhostNode;
    Ref<SceneObject> Ward, Beam, Heart;                      // these are on while they are needed
    Ref<SceneObject> Sword, PlantedSword, Stone;             // in his hand, and in the soil before him

    SkeletonBossBehaviourState BehaviourState() const { return state_; }
    SkeletonBossDefendState DefendState() const { return layer_; }
    float Charge() const { return charge_; }
    bool CanBeHurt() const { return open_; }
    HitTypeEnum OpenZone() const;                            // the only place where arrows meet him now; his ward's: a leg

    void Reset(int lane, int enemyID) override;
    void ResetMovement() override;
    void StartMoveAnim(Blend blend, Start start) override;
    void Idle() override;

    // ---- blows
    bool Hit(const Blow& blow) override;
    void Bleed(vec3) override {}
    int DamageModificator(ArrowType type) override { return type == ArrowType::Normal ? 1 : SpecialArrowDamageModificator; }
    void HitLeg() override;                                  // his ward
    void HitHead() override { flinch(); }
    void HitChest() override { flinch(); }
    void HitShield() override { flinch(); }
    void HitHeadShield() override { flinch(); }
    void HitChestShield() override { flinch(); }
    void DieShield(Loss) override { breakLayer(HitTypeEnum::Shield); }
    void DieHeadShield(Loss) override { breakLayer(HitTypeEnum::HeadShield); }
    void DieChestShield(Loss) override { breakLayer(HitTypeEnum::ChestShield); }
    void DieHead() override { Die(LetsArrowsPass); }
    void DieChest() override { Die(LetsArrowsPass); }
    void DieLeg() override { Die(LetsArrowsPass); }

    // ---- fields, traps, guards and abilities: only on his way to the tower
    void OnEffectDamage(const Blow& blow) override;
    void OnExplosion(vec3 point, float force, Insist insist) override;
    bool ExcludeFromExplosion() override { return true; }    // by an arrow that has struck him
    HitTypeEnum LegTrapHitAnim() override { return HitTypeEnum::Chest; }
    bool CanBeHitByCannon() override { return comes(); }
    bool CanBeHitBySentry() override { return comes(); }
    bool CanFightWithSentry() override { return false; }     // he doesn't even look at him
    bool KillableByNonTowerAbility() override { return comes() && BaseEnemy::KillableByNonTowerAbility(); }
    bool WillNonTowerHitKillEnemy() override;
    bool KillByLightning() override;
    bool DieBallista(BaseBehaviourPoolable* bolt) override;

    // ---- clip events
    void PrepareAttack();                                    // BossPrepareAttack
    void Attack() { strikes_ = true; }                       // BossAttack
    void PlantSword();                                       // BossPlantsSword
    void TakeSword() { holdSword(true); }                    // BossTakesSword
    void TombstoneSound();
    void GhostAttackSound();
    void OnBreath();                                         // OnBossBreath
    void OnFootStep() override;
    void OnHitTheGround() override;
    void StartTowerAnimation(bool playAnim) override;
    void ExplodeTower() override;

    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    void OnDie() override;
    void FreeTokens() override;
    void EnableColliders(bool on) override;
    void UpdateShieldUI() override;

private:
    enum { MID_CRUMBLE = MID_FIRST_OF_KIND };
    enum class AttackType : int { Empty, Tombstone, Ghost, Summon };

    Routine fight();
    Routine attack(AttackType type);
    Routine summon();
    Routine gather();
    void enter(SkeletonBossBehaviourState state);
    AttackType chooseAttack() const;                         // Empty: his charge pays for none
    void setCharge(float charge);
    void open(bool on);                                      // whether he can be hurt
    bool comes() const { return state_ == SkeletonBossBehaviourState::GoToTower; }
    void flinch();
    void breakLayer(HitTypeEnum zone);
    void holdSword(bool on);
    void showHimself(bool on);                               // all of his gesture turns to the player
    void rest();                                             // nothing around him goes on

    SkeletonBossBehaviourState state_{};
    SkeletonBossDefendState layer_{};
    float charge_ = 0;
    bool open_ = false, strikes_ = false, broke_ = false;
    Ref<HPBarGUI> armorBar_, chargeBar_;
    Sound gathering_;
    JobCancellationToken CrumbleToken;
};

}  // namespace Mirk
