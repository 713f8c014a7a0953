/*
 * One flag, isSpade_, decides whether he acts with bow or spade: which clips play, where
 * projectiles begin and whether the spade is shown. A weapon change sets it, and the base class
 * reads it through the virtual clip getters.
 */
#include "battle/tower/ben.h"
#include "battle/ibattlehud.h"
#include "battle/shooting/arrow.h"
#include "content/tables/equipmentdatabase.h"

namespace Mirk {

void Ben::onDisable() {
    Shooter::onDisable();
    Listens<IWeaponListener>::Leave();
}
void Ben::OnWeaponChanged(Weapon* weapon) {
    isSpade_ = !weapon->IsVisibleInShop;  // the shop speaks only of his bow
    SpadeOnString->setActive(isSpade_);
}
// Shooter::OnArrowShoot asks shootingClip() for the clip, so the flag must match the flying arrow
// during that call; afterwards it goes back to the weapon now chosen.
void Ben::OnArrowShoot(Arrow* arrow) {  // his next weapon was chosen before this one leaves his hands
    const bool next = std::exchange(isSpade_, arrow->Type() == ArrowType::Spade);
    Shooter::OnArrowShoot(arrow);
    isSpade_ = next;
}
vec3 Ben::ProjectileStartPosition() const {
    return (isSpade_ ? SecondaryShootingPositionTransform : ShootingPositionTransform)->position();
}

void Ben::OnHPChanged(int current, int max) { BattleHud::Current().OnBenHPChanged(current, max); }
void Ben::OnDie() {
    // Undoes the turn toward a lane before the death clip starts.
    transform().setRotation(quat(1, 0, 0, 0));
    Shooter::OnDie();
}

void Ben::describe(Types& types) {
    auto d = types.add<Ben, Shooter>("Ben");
    FIELD(d, SecondaryShootingPositionTransform);
    FIELD(d, SpadeOnString);
    FIELD(d, SecondaryShootAnimName);
    FIELD(d, SecondaryAimAnimName);
}

}  // namespace Mirk
