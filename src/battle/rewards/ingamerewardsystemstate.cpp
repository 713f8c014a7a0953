/*
 * Decides when a fallen enemy may leave a chest, which contents are of use, and what a claimed one
 * does. A kill passes through canShowReward to the RewardController; a claim comes back through
 * OnChestClaimed, which counts it and applies the refill to the archer or the traps. The survival
 * variant only tops up one weapon slot. All of it reaches the level through GameControl::Instance,
 * which must exist by then.
 */
#include "battle/rewards/ingamerewardsystemstate.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/traps/trapcontroller.h"
#include "content/tables/wexasettings.h"
#include "economy/lessons.h"
#include "economy/rewards/rewardcontroller.h"

namespace Mirk {
namespace {
GameControl& game() { return *GameControl::Instance; }
IShooter& archer() { return *game().Shooter; }
}  // namespace

void IngameRewardSystemState::OnInitialize() {
    chestCount_ = 0;
    // enabled_ is left alone here: Enable may already have been called, and a reset would undo it.
    restrictionDisabled_ = false;
    Join();
}
void IngameRewardSystemState::OnRelease() {
    Leave();
    enabled_ = false;
}
int IngameRewardSystemState::ChestPercentage() const { return WexaSettings::Instance().ChestPercentage; }

bool IngameRewardSystemState::canShowReward() const {
    // The instance is tested before game() is used, since game() dereferences it.
    if (!enabled_ || !GameControl::Instance || !game().IsPlaying() || !game().SpawnController->CanShowReward()) return false;
    auto& lessons = Lessons::Current();
    // Lifting the restriction skips the lessons and the limit, but not the conditions above. The
    // count rises when a chest is claimed, not when it drops: with a limit of 2, the second claim
    // makes 2 < 2 false and the drops end.
    return restrictionDisabled_ || (lessons.IsCompleted(ILessons::Bow) && chestCount_ < WexaSettings::GetChestCountPerGame() && !lessons.IsRunning());
}
void IngameRewardSystemState::OnEnemyKilled(BaseEnemy*, vec3 position) {
    if (canShowReward()) RewardController::Instance().TryGetChest(position);
}

// ---- what helps

bool IngameRewardSystemState::CanUseInAction(const RewardItem& item) const {
    switch (item.RewardType) {
    case CurrencyType::HPRefill: return archer().IsHeavilyDamaged();
    case CurrencyType::TowerCDRefill: return archer().AbilitySystem().TowerAbility.IsOnCooldown();
    case CurrencyType::NonTowerCDRefill: return archer().AbilitySystem().NonTowerAbility.IsOnCooldown();
    case CurrencyType::IngameArrowRefill: return archer().WeaponSystem().HasSlotInDangerZone();
    // During the action a trap must be low; CanUse is content with one that has been used.
    case CurrencyType::TrapRefill: return game().TrapController->HasLowTrap();
    default: return false;
    }
}
bool IngameRewardSystemState::CanUse(ChestTypeEnum type, const RewardItem& item) const {
    switch (item.RewardType) {
    case CurrencyType::Gold: case CurrencyType::Gem: return true;
    case CurrencyType::XP: return staysBelowNextLevel(item);
    // Needs its own case: the default would ask CanUseInAction, which sets the other condition for
    // traps.
    case CurrencyType::TrapRefill: return type == ChestTypeEnum::Rewarded && game().TrapController->HasUsedTrap();
    default: return type == ChestTypeEnum::Rewarded && CanUseInAction(item);
    }
}

void IngameRewardSystemState::OnChestClaimed(const RewardItem& item) {
    ++chestCount_;
    // Done for each item, before the switch: kinds without a case below have no other effect here.
    addToPurse(item);
    switch (item.RewardType) {
    case CurrencyType::HPRefill: return archer().RefillHP();
    case CurrencyType::TowerCDRefill: return archer().AbilitySystem().TowerAbility.Refill();
    case CurrencyType::NonTowerCDRefill: return archer().AbilitySystem().NonTowerAbility.Refill();
    case CurrencyType::IngameArrowRefill: return archer().WeaponSystem().RefillSlotsFromReward();
    case CurrencyType::TrapRefill: return game().TrapController->Refill();
    default: return;
    }
}

void SurvivalRewardSystemState::OnChestClaimed(const RewardItem& item) {
    if (item.RewardType != CurrencyType::RandomArrow) return;
    auto& slots = archer().WeaponSystem().Slots();
    // Only the first slot with the matching arrow type is filled; without a match nothing happens.
    for (int i = 0; i < std::ssize(slots); ++i)
        if (int(slots[size_t(i)]->InternalType()) == item.AdditionalField) return archer().WeaponSystem().RefillSlotFromReward(i, item.RewardInt());
}

}  // namespace Mirk
