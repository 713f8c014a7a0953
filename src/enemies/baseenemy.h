// BaseEnemy: everything that comes along a lane to harm the tower. One instance is one enemy on one lane, used once.
//
// It walks as a number: its progress on the lane, moved by its speed; the transform only follows. All harm goes through
// Hit(). Health at 0 kills nobody: the kind's own reaction does, by calling Die. Three moments lie seconds apart: Die (the
// reward), OnFinished (the report to the spawner) and Despawn (the body).
//
// Whatever acts on enemies calls the hooks below; a kind overrides those in which it differs. After every hook, question or
// event that can hurt, it asks again whether it is alive. Clips call the hooks that are marked as clip events.
#pragma once
#include <span>
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "app/pools/pool.h"
#include "app/pools/pooledref.h"
#include "battle/states.h"
#include "enemies/manners.h"
#include "enemies/zones.h"
#include "engine/scene/routine.h"
#include "foundation/scene/layers.h"

namespace Mirk {

class EnemyData;
class HPBarGUI;
class HitEvent;
class ISentry;
class IShooter;
class ISpawnController;
class LoosePart;

struct Blow {
    HitTypeEnum Zone{};
    ArrowType Arrow{};             // also of the arrow that left a field
    int Damage = 0;                // by a field: zones have their own damage
    vec3 Blood{0};                 // where it flows
    HitTypeEnum Reaction = Zone;   // how it looks
};

class BaseAnimation;

class BaseEnemy : public BaseBehaviour, public virtual PoolManagement::IDespawn, public virtual ICallbackReceiver,
                  public ILevelStateListener, public Listens<IArrowListener, ITowerExplosionListener> {
public:
    enum class ActionEnum : int { None, Climbing, Jumping, Attacking, Suffering, Idleing, PrepareToLand };
    enum class FinishStateEnum : int { Killed, ReachedTower, Disappeared };
    static constexpr float SpeedModifier = 0.01f;  // progress a second for each unit of speed
    static constexpr int EnemyLayer = Layers::ENEMY_LAYER, DeadEnemyLayer = Layers::DEFAULT_LAYER;
    static constexpr float FrozenStart = 1, FrozenEnd = -1;  // of the material's _Level

    // ---- set in templates
    TowerDestroyTypeEnum TowerDestroyType{};
    Ref<Transform> HPTransform;                    // above its head; itself where there is none

    // ---- its life
    void Initialize(IShooter& shooter, ISpawnController& spawner);  // once, when it was made
    virtual void Reset(int lane, int enemyID);                      // it enters its lane
    virtual void ResetAt(int lane, int enemyID, float progress);
    virtual void Die(Corpse corpse);
    void OnFinished(FinishStateEnum state);
    void Despawn() final;                          // clip event DestroyEnemy
    bool IsAlive() const { return isAlive_; }
    bool HasVanished() const;                      // and so has all that fell off it

    // ---- where it is
    int PathIndex() const { return lane_ < 0 ? 2 : lane_; }
    float TimeDelta() const { return progress_; }  // on its lane, from 0 to 1 at the tower
    void SetPosition(float progress);
    vec3 PositionAt(float progress) const;         // on its lane
    virtual vec3 GetPositionDeltaAfterTime(float seconds) const;
    float GroundSlope() const;                     // under it: see Slope
    float Threat() const;                          // the lowest is the most urgent
    bool IsVisible() const { return isVisible_; }  // it has come into the picture
    virtual bool IsFlying() const { return false; }  // over all traps
    int TowerPlace = -1;                           // of those who have reached the tower, from 0; below 0: it is on its way

    // ---- how it moves
    float Speed() const { return speed_; }         // below 0: back along the lane
    void SetSpeed(float speed);                    // of its kind; the difficulty may lower it
    void StopMovement() { speed_ = 0; }
    virtual void ResetMovement();                  // as health, shield and state say
    virtual void StartMove();
    virtual void StartMoveAnim(Blend, Start) {}
    virtual void Idle() {}                         // the level is over

    // ---- what it is and has
    int ID() const { return id_; }                 // of this one alone
    int EnemyId() const { return enemyID_; }       // its kind
    const EnemyData& Properties() const { return *properties_; }
    FieldType Status{};
    ActionEnum CurrentAction{};
    HitTypeEnum LastHitType = HitTypeEnum::Chest;
    bool MarkedAsDead = false;                     // an ability has claimed it
    bool IgnoreAtPathCalculation = false;          // the view doesn't turn for it
    int Health() const { return health_; }
    int ShieldHealth() const { return shieldHealth_; }
    int HeadShieldHealth() const { return headShieldHealth_; }
    int ChestShieldHealth() const { return chestShieldHealth_; }
    int GetCurrentHPSum() const { return health_ + shieldHealth_ + headShieldHealth_ + chestShieldHealth_; }
    bool IsDamaged() const;                        // it lives, and not all of that is left
    HitEvent* GetHitEvent(HitTypeEnum zone) const;  // null: it has no such place
    Collider* GetCollider(HitTypeEnum zone) const;

    // ---- blows
    virtual bool Hit(const Blow& blow);            // whether it bled
    void AddSpawnedObject(BaseBehaviourPoolable& object);  // what sticks in it goes with its body
    virtual int DamageModificator(ArrowType) { return 1; }
    virtual bool ValidArrowType(ArrowType) { return true; }
    virtual void Bleed(vec3 position);
    virtual void HitHead() {}                      // reactions: Hit while it lives, Die when that zone's health is used up
    virtual void HitChest() {}
    virtual void HitLeg() {}
    virtual void HitShield() {}
    virtual void HitChestShield() {}
    virtual void HitHeadShield() {}
    virtual void DieHead() {}
    virtual void DieChest() {}
    virtual void DieLeg() {}
    virtual void DieShield(Loss) {}
    virtual void DieChestShield(Loss) {}
    virtual void DieHeadShield(Loss) {}
    virtual bool DieWhileJumping(const Blow&) { return false; }
    virtual void OnFireDeath() {}

    // ---- fields
    virtual void OnEffectDamage(const Blow& blow);
    virtual void OnElectricEffectStart(Insist) {}
    virtual void OnElectricEffectEnd() {}
    virtual void OnFrozenEffectStart() {}
    virtual void OnFrozenEffectEnd() {}
    virtual void OnFireEffect() {}
    virtual void OnJumpStart() {}
    virtual void OnJumpEnd() {}
    void Explode(Insist insist);                   // clip event
    virtual void OnExplosion(vec3 /*point*/, float /*force*/, Insist) {}
    virtual bool ExcludeFromExplosion() { return false; }

    // ---- traps, cannon and sentry
    virtual bool OnWoodSpikeHit();
    virtual bool OnMetalSpikeHit();
    virtual bool OnBearTrapHit();
    virtual HitTypeEnum LegTrapHitAnim() { return HitTypeEnum::LegLeft; }
    virtual bool CanBeHitByCannon() { return true; }
    virtual HitTypeEnum GetCannonHitType(HitTypeEnum wanted) { return wanted; }
    virtual Transform* GetHitTransform(HitTypeEnum zone, bool isCannon = false);
    virtual void OnCannonBulletHit(HitTypeEnum zone, vec3 position);
    virtual bool CanBeHitBySentry() { return true; }
    virtual bool CanFightWithSentry() { return true; }
    virtual bool NeedSentryFightAnimation() { return true; }
    virtual void StartFightWithSentry(ISentry& sentry);
    virtual void OnSentryHit();
    virtual void OnSentryDie();
    void DamageSentry();                           // clip event OnEnemyHitsSentry

    // ---- abilities
    virtual bool KillableByNonTowerAbility();
    virtual bool WillNonTowerHitKillEnemy() { return true; }
    virtual Transform* GetNonTowerAbilityTransform();
    virtual bool KillByLightning();
    virtual bool DieBallista(BaseBehaviourPoolable* bolt);  // whether the bolt shows its hit
    virtual void MarkAsDead() { MarkedAsDead = IgnoreAtPathCalculation = true; }
    virtual void OnSlide() {}                      // on tar, while it reached the tower
    virtual void OnTarDeath(int /*place*/) {}
    virtual void DwarfTowerAbilityDeath() {}

    // ---- the tower
    void OnReachedTowerWithNoSpecialAbility();     // the tower has taken it in
    virtual void StartTowerAnimation(bool /*playAnim*/) {}
    virtual void OnTowerCrushed() {}               // under it, by an orc
    virtual bool IsOrc() { return false; }

    // ---- clip events
    virtual void OnFootStep();
    virtual void OnAttack() {}
    virtual void OnHitTheGround() {}               // HitTheGround
    virtual void OnTurnBlack() {}
    virtual void ExplodeTower() {}
    void OnShooterKill();                          // the last blow of one who has climbed up

    // ---- the kill camera's questions
    virtual bool EligibleForKillCam() { return true; }
    // Where that zone will be after each of these times. False: nobody can tell.
    virtual bool PositionsSampledAtTimeDelta(std::span<const float> /*times*/, HitTypeEnum, std::span<vec3> /*into*/) { return false; }

    void MirkAwake() override;
    void onEnable() override;
    void onLate() override;
    void onDisable() override;
    void onDestroy() override;
    void OnLevelInit() override { levelEnded_ = false; }
    void OnLevelEnded(LevelEndType) override;
    void OnTowerExploded() override;
    void OnArrowShoot(Arrow*) override { UpdateColliders(); }
    void OnArrowFinished(Arrow*) override { UpdateColliders(); }
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    // Job ids of this class; a kind counts on from the last one, and hands on those that it doesn't know.
    enum { MID_GET_TO_FINAL_POSITION, MID_RESET_MOVEMENT, MID_VISIBILITY_CHECK, MID_ON_UPDATE, MID_DESPAWN, MID_LIE_DOWN, MID_FIRST_OF_KIND };
    virtual void FreeTokens();
    virtual void StartMoveOnReset();               // who begins later, or flies, does it his own way
    virtual void OnUpdate(float seconds);          // one step on the lane
    void Advance(float seconds);                   // its progress and its sign on the small map, not its body
    virtual void OnReachedTower();
    virtual void OnDie() { Leave(); }
    virtual void OnBeforeDestroy();                // the body goes
    virtual void EnableColliders(bool on);
    void UpdateUI();                               // its health has changed: it gets a bar
    virtual void UpdateShieldUI() {}
    void UpdateColliders();                        // zones can be hit only while an arrow flies on this lane
    void OnReward();
    void vanishInLightning();
    bool Lose(HitTypeEnum zone);                   // what it wears or holds there falls off; false: it has nothing there
    void FlyApart(vec3 point, float force);        // all pieces of its figure, away from that point; then it goes
    void FallApart();                              // the same, where it stands
    void SetPlainSpeed(float speed) { speed_ = speed; }  // whatever the difficulty
    void BreakShield() { shieldHealth_ = Subtract(shieldHealth_, INT32_MAX); }  // for good
    void LeaveSentry();                            // it no longer fights him
    void DespawnIn(float seconds, JobTime clock = GameTime);
    void LieDown();                                // when it has fallen: along the slope of its lane
    bool Damage(int amount);                       // whether that was all its health
    void StartCurrentEnumerator(Routine routine);  // its one routine: ends the one that runs
    void StopCurrentEnumerator();
    static int Subtract(int points, int damage);   // stays within 32 bits, however often a shield breaks

    Ref<IShooter> shooter_;
    Ref<ISpawnController> spawner_;
    Ref<ISentry> sentry_;                          // that fights it
    vec3 CurrentPosition{0};
    quat currentRotation{1, 0, 0, 0};
    int shieldHealth_ = 0, headShieldHealth_ = 0, chestShieldHealth_ = 0;
    float moveSpeed_ = -1;                         // the last real speed, for Threat
    bool levelEnded_ = false;
    int lane_ = -1;
    JobCancellationToken ResetMovementToken, OnUpdateToken;  // the second one moves it

private:
    void freeHPGUI();
    void react(HitTypeEnum zone, bool dead);
    void visibilityCheck();
    void getToFinalPosition(float share);
    void releaseSpawnedObjects();
    void keepStep();
    void destroyEnemy() { Despawn(); }
    void explodeHere() { Explode(Anyway); }

    std::vector<Ref<HitEvent>> hitEvents_;
    std::vector<Ref<LoosePart>> parts_;
    Ref<BaseAnimation> figure_;
    std::vector<PooledRef<BaseBehaviourPoolable>> spawnedObjects_;
    std::span<const vec3> path_;
    const EnemyData* properties_ = nullptr;
    RoutineHandle routine_;
    Ref<HPBarGUI> hpGUI_;
    int enemyID_ = 0, id_ = 0, health_ = 0, mapSign_ = 0;
    float progress_ = 0, speed_ = 0, balance_ = 1, visibleFrom_ = 0;
    quat lieFrom_{1, 0, 0, 0}, lieTo_{1, 0, 0, 0};
    bool isAlive_ = false, isVisible_ = false, collidersOn_ = false;
    JobCancellationToken GetToFinalPositionToken, VisibilityCheckToken, DespawnToken, LieDownToken;
};

}  // namespace Mirk
