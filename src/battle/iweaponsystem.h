// The archer's weapons in a level: one slot for each kind of arrow that the player brought, one of them selected; the bow is
// prepared, pulled or released.
#pragma once
#include <memory>
#include <vector>
#include "engine/core/math.h"
#include "foundation/mirk.h"

namespace Mirk {

class EquipmentSlot;
class IngameWeaponSlot;
class Weapon;
enum class WeaponState : int;

// Why nobody may draw the bow just now. Each reason comes and goes by itself; a single one is enough.
enum ShotBlocker : int {
    LevelNotRunning = 2, KillCameraShows = 4, TutorialHolds = 8, TutorialShoots = 32, Reloading = 64, TrapsArePlaced = 128
};

class IWeaponSystem {
public:
    // ---- shooting
    virtual WeaponState CurrentWeaponState() const = 0;
    virtual bool CanShootArrow() const = 0;
    virtual void ShootArrow(vec3 force) = 0;       // nothing happens when it can't
    virtual void DisableShoot(int blockers) = 0;
    virtual void EnableShoot(int blockers) = 0;
    virtual void SetArrowCountDecrease(bool on) = 0;  // off: shots cost nothing, until the level starts
    virtual void SetMultiTouch(bool on) = 0;          // off: a second finger changes no arrows

    // ---- slots
    virtual void SetupSlots(const std::vector<std::shared_ptr<EquipmentSlot>>& slots) = 0;  // neighbours of one kind become one
    virtual const std::vector<std::shared_ptr<IngameWeaponSlot>>& Slots() const = 0;
    virtual IngameWeaponSlot* SelectedSlot() const = 0;  // null: none
    virtual int SelectedSlotIndex() const = 0;           // -1: none
    virtual const Weapon* SelectedWeapon() const = 0;
    virtual void SelectSlot(int index) = 0;              // an empty one offers a refill, where that can be bought

    // ---- how full they are, and refills
    virtual bool HasAnyArrow() const = 0;
    virtual bool IsOutOfArrows() const = 0;
    virtual bool AllSlotsAreFull() const = 0;
    virtual bool HasSlotInDangerZone() const = 0;
    virtual int RandomSpecialArrowSlot() const = 0;      // the emptiest one; -1: none
    virtual bool CanBePurchased() const = 0;
    virtual void SetCanBePurchased(bool on) = 0;
    virtual void RefillSlots() = 0;                      // out of the player's stock
    virtual int EndGameRefillArrowPrice() const = 0;     // gems, for all that is missing after a level
    virtual void PurchaseEndGameArrowsRefill() = 0;
    virtual void RefillSlotsFromReward() = 0;            // given
    virtual void RefillSlotFromReward(int slot, int quantity) = 0;
    virtual void RefillNormalSlotFromReward(int quantity) = 0;
    virtual void OnSpadesCollected() = 0;

protected:
    ~IWeaponSystem() = default;
};

IWeaponSystem& weapons();  // of the archer in the level that is played

}  // namespace Mirk
