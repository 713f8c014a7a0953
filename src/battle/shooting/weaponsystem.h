// WeaponSystem: the trigger. A press draws the bow, letting go shoots: the slot loses its arrow at once, the arrow flies off in
// the late pass of the same frame, and a quarter of a second later the bow is ready again. After each shot the normal arrows
// are selected, so that a special one is shot once for each choice.
#pragma once
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"
#include "battle/iweaponsystem.h"
#include "battle/refilloffer.h"
#include "persistence/records/item.h"

namespace Mirk {

class WeaponSystem final : public BaseGameController, public IWeaponSystem, public virtual ICallbackReceiver,
                           public Listens<ILevelStateListener, IInputListener, IKillCamListener> {
public:
    static constexpr float ReloadTime = 0.25f;

    WeaponState CurrentWeaponState() const override { return state_; }
    bool CanShootArrow() const override;
    void ShootArrow(vec3 force) override;
    void DisableShoot(int blockers) override { blockers_ |= blockers; }
    void EnableShoot(int blockers) override { blockers_ &= ~blockers; }
    void SetArrowCountDecrease(bool on) override { costsArrows_ = on; }
    void SetMultiTouch(bool on) override { multiTouch_ = on; }

    void SetupSlots(const std::vector<std::shared_ptr<EquipmentSlot>>& slots) override;
    const std::vector<std::shared_ptr<IngameWeaponSlot>>& Slots() const override { return slots_; }
    IngameWeaponSlot* SelectedSlot() const override { return at(selected_); }
    int SelectedSlotIndex() const override { return selected_; }
    const Weapon* SelectedWeapon() const override { return weapon_; }
    void SelectSlot(int index) override;

    bool HasAnyArrow() const override;
    bool IsOutOfArrows() const override { return !slots_.empty() && !HasAnyArrow(); }
    bool AllSlotsAreFull() const override;
    bool HasSlotInDangerZone() const override;
    int RandomSpecialArrowSlot() const override;
    bool CanBePurchased() const override { return canBePurchased_; }
    void SetCanBePurchased(bool on) override { canBePurchased_ = on; }
    void RefillSlots() override;
    int EndGameRefillArrowPrice() const override;
    void PurchaseEndGameArrowsRefill() override;
    void RefillSlotsFromReward() override;
    void RefillSlotFromReward(int slot, int quantity) override;
    void RefillNormalSlotFromReward(int quantity) override;
    void OnSpadesCollected() override;

    void OnLevelStarted() override;
    void OnLevelEnded(LevelEndType) override { DisableShoot(LevelNotRunning); }
    void OnInputPointerPressed(int finger, int mainTouchIndex, bool isGUIHit) override;
    void OnInputPointerReleased(int finger, int mainTouchIndex) override;
    void OnKillCamChanged(Arrow*, KillCamState state) override;
    void OnCallback(int methodID, float time) override;

private:
    enum { MID_LATE_SPAWN, MID_ENABLE_SHOOT };
    void OnInitialize() override;
    void OnRelease() override;
    IngameWeaponSlot* at(int index) const;  // null: no such slot
    void setState(WeaponState state);
    void draw();                            // if nothing is in the way
    void setWeapon(Weapon& weapon);
    void openPurchasePanel(int index);
    void purchaseArrowRefill(int index, CurrencyType currency);
    static bool isWorthVideo(int gems);
    void selectAvailable();
    void spawnArrow();

    std::vector<std::shared_ptr<IngameWeaponSlot>> slots_;
    Weapon* weapon_ = nullptr;              // of the selected slot; the slots keep it
    int selected_ = -1, normalSlot_ = 0;
    int blockers_ = LevelNotRunning;        // see ShotBlocker
    WeaponState state_{};
    bool costsArrows_ = true, multiTouch_ = true, canBePurchased_ = true;
    bool held_ = false;                     // a pull that began too early: it counts as soon as the bow is ready, and the kill camera over
    RefillOffer offer_;
    struct Shot {
        vec3 start{0}, force{0};
        int lane = 0, slot = 0;
    } shot_;                                // that leaves the bow at the end of this frame
    JobCancellationToken LateSpawnToken, EnableShootToken;
};

}  // namespace Mirk
