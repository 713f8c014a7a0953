// GoblinMage: stops in the middle of its lane and throws fire balls. Whatever touches it first raises a shield around it, which has
// to be worn down; when that breaks, the mage is gone, and pays nothing.
#pragma once
#include "content/sounds/sound.h"
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class GoblinMage : public GoblinBase {
public:
    enum class MageBehaviourStatesEnum : int { Walking, Attacking };
    static constexpr int SPECIAL_ARROW_DAMAGE_MULTIPLICATOR = 5;
    static constexpr float NON_TOWER_DAMAGE_MULTIPLICATOR = 0.25f;
    static constexpr float FIRST_ATTACK_MIN_DELAY = 0.5f, FIRST_ATTACK_MAX_DELAY = 2, ATTACK_MIN_DELAY = 4, ATTACK_MAX_DELAY = 5;  // seconds

    Ref<SceneObject> Shield;                         // the bubble, with its zone
    Ref<Transform> ShieldHPTransform, AttackTransform;
    MageBehaviourStatesEnum BehaviourType{};
    bool IsShieldActive() const { return isShieldActive_ && !isShieldDead_; }

    void Reset(int lane, int enemyID) override;
    void Idle() override;
    void OnAttack() override;

    // ---- what strikes it
    bool Hit(const Blow& blow) override;
    bool ValidArrowType(ArrowType) override { return true; }
    int DamageModificator(ArrowType type) override { return type == ArrowType::Normal ? 1 : SPECIAL_ARROW_DAMAGE_MULTIPLICATOR; }
    void DieShield(Loss loss) override;
    bool DieWhileJumping(const Blow& blow) override;
    void OnEffectDamage(const Blow& blow) override;
    void OnFireEffect() override {}
    void OnElectricEffectStart(Insist) override { ActivateShield(); }
    void OnFrozenEffectStart() override { ActivateShield(); }
    void OnExplosion(vec3 point, float force, Insist insist) override;

    // ---- traps, cannon, sentry and abilities
    HitTypeEnum GetCannonHitType(HitTypeEnum wanted) override { return isShieldDead_ ? wanted : HitTypeEnum::Shield; }
    Transform* GetHitTransform(HitTypeEnum zone, bool isCannon = false) override;
    void OnCannonBulletHit(HitTypeEnum zone, vec3 position) override;
    void StartFightWithSentry(ISentry& sentry) override;
    bool WillNonTowerHitKillEnemy() override { return ShieldHealth() <= 0; }
    bool KillByLightning() override;
    bool DieBallista(BaseBehaviourPoolable* bolt) override;

    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    void ForceRun() override;
    void OnUpdate(float seconds) override;
    void UpdateShieldUI() override;
    void OnDie() override;
    void FreeTokens() override;
    float Pace() const override;
    AnimationEntry* Gait() override;

private:
    enum { MID_START_ATTACK = MID_FIRST_OF_GOBLIN, MID_DISAPPEAR };
    void ActivateShield();
    void strikeShield(int damage);
    void strikeByAbility();
    void hideShield();
    void waitForAttack(float from, float to);
    void startAttack();
    void disappear();

    Ref<HPBarGUI> shieldHPGUI_;
    Sound shieldLoop_;
    float currentDelta_ = 0;                         // where on its lane it stops
    bool isShieldActive_ = false, isShieldDead_ = false;
    JobCancellationToken StartAttackToken, DisappearToken;
};

}  // namespace Mirk
