/*
 * Draws the reward when a pattern is generated, so that it can be shown beforehand, and grants it
 * in OnFinish when the pattern is complete. Slot is an index into the weapon slots and is kept
 * between the two calls.
 */
#include "battle/survival/survivalpatternreward.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/iweaponsystem.h"
#include "content/pictures/images.h"
#include "content/tables/arrowdatabase.h"
#include "engine/core/random.h"
#include "foundation/random/randomextension.h"

namespace Mirk {

using enum SurvivalPatternRewardType;

void SurvivalPatternReward::GenerateNew() {
    IShooter& archer = *GameControl::Instance->Shooter;
    IWeaponSystem& weapons = archer.WeaponSystem();
    *this = {};
    auto arrow = [](int kind) { return ArrowDatabase::Instance().Get(kind).Image.value_or(MirkBundleObject()); };
    // If both conditions hold there are two draws: 10 percent, then half of the remaining 90,
    // together 55 percent.
    if ((archer.IsDamaged() && RandomExtension::Percentage(10)) || (archer.IsHeavilyDamaged() && RandomExtension::Percentage(50))) {
        RewardType = HPRefill;
        TextureObject = Images::Instance().UIHPRefillBundleObject;
        return;
    }
    Quantity = random.range(20, 30);
    TextureObject = arrow(int(ArrowType::Normal));
    Slot = weapons.RandomSpecialArrowSlot();
    // Without a special slot, or in three of four cases, the normal arrows set above remain.
    if (Slot < 0 || !RandomExtension::Percentage(25)) return;
    RewardType = SpecialArrow;
    // Special arrows come in quarter amounts, rounded down: 27 becomes 6.
    Quantity /= 4;
    TextureObject = arrow(int(weapons.Slots()[size_t(Slot)]->InternalType()));
}
bool SurvivalPatternReward::OnFinish() {
    IShooter& archer = *GameControl::Instance->Shooter;
    if (RewardType == SpecialArrow) archer.WeaponSystem().RefillSlotFromReward(Slot, Quantity);
    if (RewardType == NormalArrow) archer.WeaponSystem().RefillNormalSlotFromReward(Quantity);
    if (RewardType == HPRefill) archer.RefillHP();
    return HasQuantity();
}

}  // namespace Mirk
