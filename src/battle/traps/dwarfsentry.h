// DwarfSentry: the iron dwarf who holds the middle lane. Whoever comes up to him has to stop and fight, and he strikes them all
// together with his sword; those who are still on their way he shoots, as long as he has coal. They wear him down: he can't be
// mended.
#pragma once
#include "battle/isentry.h"
#include "battle/traps/basetrap.h"
#include "battle/traps/sentryanimation.h"
#include "content/sounds/sound.h"
#include "enemies/loosepart.h"

namespace engine {
class ParticleSystem;
}

namespace Mirk {

class HPBarGUI;

class DwarfSentry final : public BaseTrap, public virtual ISentry {
public:
    // Progress on the lane, before him.
    static constexpr float FIGHT_DELTA = 0.09f, SHOOT_RANGE_MIN = 0.15f, SHOOT_RANGE_MAX = 0.5f;
    static constexpr float CHARGE_PER_SHOOT = 1;
    static constexpr float RECHARGE_RATE = 10;        // per cent of all his coal in a second, once it was used up
    static constexpr float CHECK_DELAY = 0.25f, SHOOT_DELAY = 1;  // seconds

    Ref<SentryAnimation> AnimationController;
    Ref<Transform> BulletTransform, ExplosionForceTransform;  // his gun's mouth, and where he bursts
    Ref<Transform> HPTransform, ChargeTransform;      // above him: the places of his two bars
    Ref<ParticleSystem> Muzzle, Sword;                // the second glows as long as his sword is out

    void MirkAwake() override;
    void Reset(std::shared_ptr<TrapSceneData> place) override;
    void OnDamage(int damage) override;
    void RemoveEnemy(BaseEnemy& enemy) override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_CHECK_STATE = MID_FIRST_OF_KIND, MID_GO };
    static constexpr float BurstForce = 100;
    void FreeTokens() override;
    Routine guard();
    auto nextLook() { return hasLooked_ = false, until([this] { return hasLooked_; }); }
    void lookOut();
    void takeSword();
    void beginStrikes();                              // they go on by themselves
    float changeWeapon(AnimationEntry& clip);         // answers how long it lasts
    bool fightsAnOrc() const;
    bool canShoot() const;
    void setFuel(float fuel);
    void refuel() { setFuel(fuel_ + maxFuel_ * RECHARGE_RATE / 100 * CHECK_DELAY); }
    void die();
    static void showBar(Ref<HPBarGUI>& bar, Transform& over, float now, float most, Color color);
    void swing();                                     // clip events: SentryOnSwing,
    void damageEnemy();                               // OnSentryHitsEnemy,
    void shootBullet();                               // SentryOnShootBullet

    std::vector<Ref<BaseEnemy>> fighting_;
    std::vector<Ref<LoosePart>> pieces_;
    Ref<BaseEnemy> target_;                           // who has come farthest
    float health_ = 0, maxHP_ = 0, fuel_ = 0, maxFuel_ = 0;
    bool hasLooked_ = false, isAttacked_ = false, isRecharging_ = false;
    Ref<HPBarGUI> hpGUI_, chargeGUI_;
    Sound idleSound_;
    JobCancellationToken CheckStateToken, GoToken;
};

}  // namespace Mirk
