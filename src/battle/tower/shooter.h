// Shooter: the archer on the tower. The player's pull and release move him; enemies who shoot or strike at him lower his
// health, which is not the tower's. What makes each archer stands in his template; only the graveyard's is a class of its own.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/controller.h"
#include "battle/iingameability.h"
#include "battle/ishooter.h"
#include "battle/shooting/weaponsystem.h"
#include "battle/tower/bowarms.h"
#include "content/sounds/soundentry.h"
#include "engine/animation/animation.h"
#include "persistence/records/maps.h"

namespace Mirk {

class HPBarGUI;

class Shooter : public BaseBehaviour, public IShooter, public virtual IGameController, public virtual ICallbackReceiver,
                public Listens<ILaneTransitionListener, IForceListener, ILevelStateListener, IWeaponStateListener, IArrowListener,
                               ITowerEnemyCountChangedListener> {
public:
    enum class CharacterStatusEnum : int { Normal, Pain, Dead, Shooting };

    LevelSettingTypeEnum Kind{};                     // whose map it is
    Ref<Transform> ShootingPositionTransform, Target;
    Ref<Transform> VampireTargetTransform;           // of those that fly at him; by itself Target
    Ref<Transform> HPTransform;                      // under his bar
    Ref<Animation> Anim;
    Ref<BowArms> Arms;                               // absent: all of his aim stands in the clip
    Ref<Mirk::Tower> OwnTower;
    Ref<IIngameTowerAbility> TowerAbility;
    Ref<IIngameAbility> NonTowerAbility;             // for the whole field
    std::string ShootingAnimName = "shooting", IdleAnimName = "idle", AimAnimName = "aim", PainAnimName = "pain";
    std::string PullingAnimName = "pulling";         // the string, from its rest to the full bow
    std::string BreathAnimName = "breath", TiredAnimName = "tired";  // on top of the aim; the latter grows
    std::string WatchAnimName = "watch";             // his idle clip while somebody hangs on the tower
    std::string DeathAnimName, ExplosionAnimName;
    SoundEntry HitSound, DeathSound;
    float HPRegenAmount = 0;                         // health that comes back each second; 0: he doesn't heal

    void Initialize(GameControl& game) override;
    void Release() override;

    LevelSettingTypeEnum Type() const override { return Kind; }
    Mirk::Tower& Tower() const override { return *OwnTower; }
    IWeaponSystem& WeaponSystem() override { return weapons_; }
    IIngameTowerAbility* TowerAbilityObject() const override { return TowerAbility.get(); }
    IIngameAbility* NonTowerAbilityObject() const override { return NonTowerAbility.get(); }
    Mirk::AbilitySystem& AbilitySystem() override { return abilities_; }
    vec3 Position() const override { return Target->position(); }
    vec3 VampireTarget() const override { return (VampireTargetTransform ? VampireTargetTransform : Target)->position(); }
    vec3 ProjectileStartPosition() const override { return ShootingPositionTransform->position(); }
    vec3 ArrowPoint() const override { return Arms ? Arms->Point->position() : ProjectileStartPosition(); }

    int BaseHP() const;
    int HP() const override { return hp_; }
    bool IsAlive() const override { return hp_ > 0; }
    bool IsDamaged() const override { return hp_ < BaseHP(); }
    bool IsHeavilyDamaged() const override { return float(hp_) < float(BaseHP()) * 0.5f; }
    CharacterStatusEnum Status() const { return status_; }
    void RefillHP() override;
    void OnHit(int damage, std::string_view killerName) override;
    void OnKill() override;
    void OnFall() override;                          // also a clip event
    void OnHitTheGround();                           // clip event HitTheGround
    void OnExplosion() override;
    void ForceShooterState(vec3 force) override;
    void StopAll();                                  // eases the bow, without a shot

    void OnLaneTransitionChanged(int from, int to, float percentage) override;
    void OnWeaponStateChanged(WeaponState state) override;
    void OnForceChanged(vec3 force) override;
    void OnArrowShoot(Arrow*) override;
    void OnTowerEnemyCountChanged(int) override;
    void OnLevelStarted() override;
    void OnLevelEnded(LevelEndType) override;
    void OnCallback(int methodID, float time) override;
    void onDisable() override { FreeTokens(); }
    static void describe(Types&);

protected:
    virtual const std::string& shootingClip() const { return ShootingAnimName; }
    virtual const std::string& aimClip() const { return AimAnimName; }
    virtual void OnHPChanged(int current, int max);
    virtual void OnDie() { die(DeathAnimName); }     // by blows

private:
    enum { MID_RESTORE_SHOOTING_STATE, MID_HPREGEN, MID_FALL, MID_TIRE };
    void setHP(int hp);
    void suffer();
    void die(const std::string& clip);               // it is final
    void takeAim(vec3 force);
    AnimationState* playOver(const std::string& clip, int layer, AnimationBlend blend);
    void endAim();
    const std::string& idleClip() const;
    void heal();
    void FreeTokens();

    Mirk::WeaponSystem weapons_;
    Mirk::AbilitySystem abilities_;
    Ref<GameControl> gameControl_;
    Ref<HPBarGUI> hpGUI_;
    int hp_ = 0;
    CharacterStatusEnum status_{};
    Sound creak_;                                    // of the bow, while it is pulled
    bool creaks_ = false;                            // this pull was heard
    float floor_ = 0;                                // on which he stood when it burst
    JobCancellationToken RestoreShootingStateToken, HPRegenToken, FallToken, TireToken;
};

}  // namespace Mirk
