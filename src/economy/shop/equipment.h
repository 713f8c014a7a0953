// Equipment: the arrow slots of the bow in hand. They follow the selected map, the equipped bow and the profile: all slots are
// made anew with each of them, so whoever keeps one takes the new ones when the equipment changes.
//
//   weapons.SetupSlots(Equipment::Instance().Slots());
#pragma once
#include "app/events/eventqueue.h"
#include "app/singletons/singleton.h"
#include "content/tables/equipmentdatabase.h"
#include "engine/core/event.h"
#include "persistence/records/equipment.h"
#include "persistence/records/smithjobs.h"

namespace Mirk {

class EquipmentSlot {
public:
    EquipmentSlot(Mirk::Weapon& weapon, const WeaponSlot& slot, int slotIndex, int mapIndex)
        : Weapon(weapon), Slot(slot), SlotIndex(slotIndex), MapIndex(mapIndex) {}
    int InternalType() const { return SerializedArrow ? SerializedArrow->InternalType : -1; }
    bool IsEmpty() const { return !SerializedArrow; }
    bool Accepts(int arrow) const;                  // its kind fits
    std::string ToString() const;                   // for people

    Mirk::Weapon& Weapon;
    const WeaponSlot Slot;
    const int SlotIndex;                            // in its weapon
    const int MapIndex;                             // among all slots of the bow
    std::shared_ptr<SpecialArrow> SerializedArrow;  // the stock that feeds it
    bool Refillable = true;
};

class Equipment final : public Object, public BasicSingleton<Equipment>, public IWexaDataStateListener {
public:
    static void Initialize();
    const std::vector<std::shared_ptr<EquipmentSlot>>& Slots() const { return slots_; }

    void Equip(EquipmentSlot& slot, int arrow);
    void UnEquip(EquipmentSlot& slot);

    // Bows, by their index on the selected map.
    int HighlightedEquipment = 0;                   // on the bow screen
    void SelectEquipment(int bow);
    void UseEquipment(int bow);
    bool TryPurchaseEquipment(int bow);             // false: he has it, may not have it yet, or can't pay
    void OnEquipmentBuy(int bow);                   // it was paid for

    // How many arrows of a kind the bow can hold, and how many are in it; perhaps only of its first slots.
    int MaxQuantityByWeapon(int arrow, int slots = INT32_MAX) const;
    int SumEquippedQuantityByWeapon(int arrow, int slots = INT32_MAX) const;
    int EquippedQuantityByWeapon(const EquipmentSlot& slot) const;  // after the slots before it have taken theirs; -1: it is empty

    void OnWexaDataLoaded(WexaData*) override { rebuildSlots(); }
    void OnWexaDataInvalidate(WexaData*) override { slots_.clear(); }

private:
    void rebuildSlots();
    void load(EquipmentSlot& slot, std::shared_ptr<SpecialArrow> arrows);
    std::vector<std::shared_ptr<EquipmentSlot>> slots_;
    Subscription mapChanged_;
};

}  // namespace Mirk
