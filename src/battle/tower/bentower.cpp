/*
 * Plays the tower's knocks and its fall as clips, or hides the tower and shows the wreck when an
 * orc or a bomber destroys it. Enemies who arrive meet a running ability first and are taken in
 * only if they are still alive.
 */
#include "battle/tower/bentower.h"
#include "app/pools/pool.h"
#include "battle/iingameability.h"
#include "battle/ishooter.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void BenTower::MirkAwake() {
    Tower::MirkAwake();
    towerAnimation_ = getInChildren<Animation>(true);
}

// The base leaves an enemy wholly to a running ability; here the ability acts and a survivor is
// then taken in as well.
void BenTower::AddTowerEnemy(BaseEnemy& enemy) {
    auto* ability = shooter_->TowerAbilityObject();
    if (ability && ability->IsOn()) ability->OnEnemyReachedTowerWhileActive(enemy);
    if (enemy.IsAlive()) takeIn(enemy);
}

void BenTower::HitAnimation() {
    // While a knock still plays, a new one neither restarts the clip nor spawns the effect, but
    // its sound is heard each time.
    if (towerAnimation_ && !towerAnimation_->playing()) {
        PoolManagement::ObjectPool::Spawn("Effects/Door_Knock_Effect_Light", vec3(0), &object());
        towerAnimation_->play(HitAnimName);
    }
    AudioManagerGenerated::Graveyard_door_knock.Play();
}

void BenTower::OnNormalDeath() {
    if (towerAnimation_) towerAnimation_->play(DeathAnimName);
}
void BenTower::OnOrcDeath() {
    explode();
    AudioManagerGenerated::Assets_SoundSFX_EXPLOSION_Medium_Flak_Deep_stereo_wav.Play();
}
void BenTower::OnBomberDeath() {
    Tower::OnBomberDeath();
    explode();
    AudioManagerGenerated::Assets_SoundSFX_EXPLOSION_Medium_Smooth_with_Crackle_stereo_wav.Play();
}
void BenTower::explode() {
    object().setActive(false);
    TowerExplodeNode->setActive(true);
}

void BenTower::describe(Types& types) {
    auto d = types.add<BenTower, Tower>("BenTower");
    FIELD(d, TowerExplodeNode);
    FIELD(d, HitAnimName);
    FIELD(d, DeathAnimName);
}

}  // namespace Mirk
