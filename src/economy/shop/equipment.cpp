/*
 * Builds the slots of the current bow from the weapon tables and the profile, loads them with the
 * player's stacks and carries out bow changes and purchases. rebuildSlots makes the whole list
 * anew; it, Equip and UnEquip all go through load, which keeps the slot, the profile's arrow map
 * and the listeners in step. A purchase runs from TryPurchaseEquipment through OnEquipmentBuy and
 * UseEquipment into a rebuild.
 */
#include "economy/shop/equipment.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/arrowtype.h"
#include "economy/payments/store.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

bool EquipmentSlot::Accepts(int arrow) const { return ArrowDatabase::Instance().Fits(arrow, Slot.ArrowGroupID); }
std::string EquipmentSlot::ToString() const {
    return FastString::Format("Type: {0}, Group {1}, Serialized: {2}, MapIndex: {3}, SlotIndex: {4}", InternalType(), int(Slot.ArrowGroupID),
                              SerializedArrow ? std::to_string(SerializedArrow->Quantity()) : "none", MapIndex, SlotIndex);
}

void Equipment::Initialize() {
    auto& equipment = Instance();
    EventQueue::WexaDataStateListeners.Add(&equipment);
    equipment.mapChanged_ = WexaDataController::OnSelectedSettingChanged.add([&] { equipment.rebuildSlots(); });
    // Without a loaded profile no slots are made here; OnWexaDataLoaded makes them, so the
    // listener is added first.
    if (WexaDataController::IsDataLoaded()) equipment.rebuildSlots();
    else WexaDataController::Data();
}

// Special arrows come back into the first slots that take them; what finds none stays at home.
void Equipment::rebuildSlots() {
    slots_.clear();
    for (Weapon& weapon : EquipmentDatabase::CurrentSettingEquipment().Weapons)
        for (int i = 0; i < std::ssize(weapon.Slot); ++i)
            slots_.push_back(std::make_shared<EquipmentSlot>(weapon, weapon.Slot[size_t(i)], i, int(slots_.size())));

    auto& stacks = WexaDataController::Arrows();
    auto& map = WexaDataController::ArrowToSlotMap();
    // The old kinds are taken out before load overwrites them, and the new map needs an entry for
    // each slot, as load writes with at(MapIndex).
    auto wanted = std::exchange(map, std::vector<int32_t>(slots_.size(), -1));
    for (auto& slot : slots_) {
        std::shared_ptr<SpecialArrow> arrows;
        if (slot->Slot.ArrowGroupID == ArrowGroupType::Normal) arrows = stacks[0];
        if (slot->Slot.ArrowGroupID == ArrowGroupType::Spade)  // they belong to the bow
            arrows = std::make_shared<SpecialArrow>(SpecialArrow{int(ArrowType::Spade), slot->Slot.MaxQuantity});
        // Each remembered entry serves once: with {0, 5} and a slot that takes 5 but not 0, next
        // is 1 and wanted becomes {0, -1}.
        int next = arrows ? -1 : FindIndex(wanted, [&](int arrow) { return slot->Accepts(arrow); });
        if (next >= 0) arrows = stacks[size_t(std::exchange(wanted[size_t(next)], -1))];
        load(*slot, std::move(arrows));
    }
}
void Equipment::load(EquipmentSlot& slot, std::shared_ptr<SpecialArrow> arrows) {
    slot.SerializedArrow = std::move(arrows);
    WexaDataController::ArrowToSlotMap().at(size_t(slot.MapIndex)) = slot.InternalType();
    EventQueue::NotifyOnEquipmentSlotChanged(&slot);
}
// The slot shares the profile's stack and gets no copy, so a change of quantity shows in both.
// Accepts isn't asked here; the caller has to know that the kind fits.
void Equipment::Equip(EquipmentSlot& slot, int arrow) {
    load(slot, WexaDataController::Arrows().at(size_t(arrow)));
    EventQueue::NotifyOnEquipmentChanged();
}
void Equipment::UnEquip(EquipmentSlot& slot) {
    load(slot, nullptr);
    EventQueue::NotifyOnEquipmentChanged();
}

// ---- bows

void Equipment::SelectEquipment(int bow) {
    if (EquipmentDatabase::GetEquipmentForSetting(bow, WexaDataController::SelectedSetting()).HasEnoughXP())
        WexaDataController::SelectedMapSetting().Equipments->at(size_t(bow))->Select();
    HighlightedEquipment = bow;
    EventQueue::NotifyOnEquipmentHighlightChanged();
}
void Equipment::UseEquipment(int bow) {
    auto& bows = *WexaDataController::SelectedMapSetting().Equipments;
    // One pass sets and clears the flags, so at most one bow is in hand. This comes before the
    // rebuild, which asks for the current equipment.
    for (int i = 0; i < std::ssize(bows); ++i) bows[size_t(i)]->Equipped = i == bow;
    rebuildSlots();
    EventQueue::NotifyOnEquipmentChanged();
}
bool Equipment::TryPurchaseEquipment(int bow) {
    auto& item = EquipmentDatabase::GetEquipmentForSetting(bow, WexaDataController::SelectedSetting());
    bool bought = false;
    if (item.HasEnoughXP() && !WexaDataController::SelectedMapSetting().Equipments->at(size_t(bow))->Bought)
        Store::TryPurchase(item, [&] {
            OnEquipmentBuy(bow);
            bought = true;
        });
    return bought;
}
void Equipment::OnEquipmentBuy(int bow) {
    WexaDataController::SelectedMapSetting().Equipments->at(size_t(bow))->OnBuy();
    UseEquipment(bow);
    bool all = All(WexaDataController::Data().MapSettings, [](auto& map) { return map->IsAllBowsPurchased(); });
    if (all) EventQueue::NotifyOnAllEquipmentPurchased();
}

// ---- quantities

int Equipment::MaxQuantityByWeapon(int arrow, int slots) const {
    int sum = 0;
    for (auto& slot : slots_)
        if (slot->MapIndex < slots && !slot->IsEmpty() && slot->InternalType() == arrow) sum += slot->Slot.MaxQuantity;
    return sum;
}
// The first slot with this kind gives the stock, and the room of the slots caps it: 25 arrows
// against 20 + 20 give 25.
int Equipment::SumEquippedQuantityByWeapon(int arrow, int slots) const {
    int slot = FindIndex(slots_, [&](auto& s) { return !s->IsEmpty() && s->InternalType() == arrow; });
    return slot < 0 ? 0 : std::min(slots_[size_t(slot)]->SerializedArrow->Quantity(), MaxQuantityByWeapon(arrow, slots));
}
// With 25 arrows and two slots of 20, the first gets min(25 - 0, 20) = 20 and the second min(25 -
// 20, 20) = 5. Passing MapIndex as the limit leaves out the slot itself and those after it.
int Equipment::EquippedQuantityByWeapon(const EquipmentSlot& slot) const {
    if (slot.IsEmpty()) return -1;
    int taken = SumEquippedQuantityByWeapon(slot.InternalType(), slot.MapIndex);
    return std::min(slot.SerializedArrow->Quantity() - taken, slot.Slot.MaxQuantity);
}

}  // namespace Mirk
