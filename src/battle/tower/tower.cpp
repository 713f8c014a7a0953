/*
 * Keeps the tower's health and the enemies on it, and tells the battle of changes through
 * EventQueue. Damage that uses up the health leads from OnDamage to OnTowerDestroy, which runs the
 * subclass's ending and, for an orc or a bomber, the shooter's explosion. Initialize must come
 * before enemies arrive or such an end, as both need shooter_.
 */
#include "battle/tower/tower.h"
#include "app/events/eventqueue.h"
#include "battle/iingameability.h"
#include "battle/ishooter.h"
#include "battle/states.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {

void Tower::Initialize(IShooter& shooter) {
    shooter_ = &shooter;
    EventQueue::NotifyOnHPChanged(hp_, BaseHP);
}

void Tower::OnDamage(int damage, TowerDestroyTypeEnum type) {
    if (hp_ <= 0) return;
    // A blow of 30 at 20 health leaves 0, not -10, so the test for destruction below holds; the
    // check above then ignores later blows.
    hp_ = std::clamp(hp_ - damage, 0, BaseHP);
    EventQueue::NotifyOnHPChanged(hp_, BaseHP);
    if (hpGUI_) hpGUI_->SetCurrentHP(float(hp_));
    if (!hp_) OnTowerDestroy(type);
}
HPBarGUI* Tower::HPGUI() {
    if (!hpGUI_) hpGUI_ = HPBarGUI::Spawn(HPTransform ? *HPTransform : transform(), BaseHP);
    if (hpGUI_) hpGUI_->SetCurrentHP(float(hp_));
    return hpGUI_.get();
}
void Tower::FreeHPGUI() { HPBarGUI::Despawn(hpGUI_); }
void Tower::OnTowerDestroy(TowerDestroyTypeEnum type) {
    switch (type) {
    case TowerDestroyTypeEnum::Normal: return OnNormalDeath();
    case TowerDestroyTypeEnum::Orc:
        OnOrcDeath();
        // Goes through a snapshot, so that enemies can leave the list while they are being
        // crushed.
        for (BaseEnemy& enemy : Snapshot(enemies_)) enemy.OnTowerCrushed();
        return shooter_->OnExplosion();
    case TowerDestroyTypeEnum::Bomber: OnBomberDeath(); return shooter_->OnExplosion();
    case TowerDestroyTypeEnum::JustDamage: return;
    }
}
void Tower::OnBomberDeath() { EventQueue::NotifyOnTowerExploded(); }

void Tower::AddTowerEnemy(BaseEnemy& enemy) {
    auto* ability = shooter_->TowerAbilityObject();
    if (ability && ability->IsOn()) ability->OnEnemyReachedTowerWhileActive(enemy);
    else takeIn(enemy);
}
void Tower::takeIn(BaseEnemy& enemy) {
    // Finds the lowest free place: with 0 and 2 taken, the newcomer gets 1. The search must end
    // before the enemy joins the list, or it would meet its own place forever.
    enemy.TowerPlace = 0;
    while (std::ranges::any_of(enemies_, [&](auto& other) { return other && other->TowerPlace == enemy.TowerPlace; })) ++enemy.TowerPlace;
    enemies_.Add(&enemy);
    tellCount();
    enemy.OnReachedTowerWithNoSpecialAbility();
}
void Tower::RemoveTowerEnemy(BaseEnemy& enemy) {
    // Listeners hear of a removal only if the enemy was on the list.
    if (enemies_.Remove(&enemy)) tellCount();
}
void Tower::ClearTowerEnemies() {
    enemies_.Clear();
    tellCount();
}
void Tower::tellCount() const { EventQueue::NotifyOnTowerEnemyCountChanged(enemies_.Length()); }

void Tower::describe(Types& types) {
    auto d = types.add<Tower, BaseBehaviour>("Tower");
    FIELD(d, HPTransform);
}

}  // namespace Mirk
