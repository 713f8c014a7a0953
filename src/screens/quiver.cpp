/*
 * Stocks the player before a level and lends arrows at its start. FillQuiver raises traps, normal
 * arrows and special arrows to a minimum in the profile and never lowers a number. LendQuiver
 * hands the running battle the difference to the bow that BowWithinReach works out from gold and
 * experience.
 */
#include "screens/quiver.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/states.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/equipmentdatabase.h"
#include "content/tables/trapdatabase.h"
#include "economy/smith/arrowstacks.h"
#include "economy/shop/equipment.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

static void fillTraps() {
    constexpr int each = 2;
    auto& traps = TrapDatabase::Instance().Traps;
    for (size_t kind = 0; kind < traps.size(); ++kind) {
        int& owned = WexaDataController::TrapUpgrades().at(kind)->Quantity;
        // An unlocked kind with one trap goes up to two, one with five keeps five; locked kinds
        // are left alone.
        if (traps[kind].IsUnlocked()) owned = std::max(owned, each);
    }
}
void FillQuiver() {
    fillTraps();
    SpecialArrow& arrows = *WexaDataController::Arrows().at(size_t(ArrowType::Normal));
    arrows.SetQuantity(std::max(arrows.Quantity(), MaxQuantityByCurrentBow(arrows)));

    auto& kinds = ArrowDatabase::ARROWS_IN_SHOP_ORDER;
    // The walk ends at a zero entry, not at rend(), so the list needs one ahead of its kinds.
    auto next = kinds.rbegin();  // the newest first
    for (auto& slot : Equipment::Instance().Slots()) {
        if (slot->Slot.ArrowGroupID != ArrowGroupType::Special) continue;
        while (*next && ArrowDatabase::Instance().Get(*next).LevelRequired > WexaDataController::CurrentLevel()) ++next;
        // No further kind is allowed at this level, so the remaining slots stay as they are.
        if (!*next) return;
        if (slot->InternalType() != *next) Equipment::Instance().Equip(*slot, *next);
        // Read only after Equip, which may have changed what the slot holds.
        SpecialArrow& special = *slot->SerializedArrow;
        // Moving next on gives the following special slot another, older kind.
        special.SetQuantity(std::max(special.Quantity(), ArrowDatabase::Instance().Get(*next++).ProductionQuantity));
    }
}
void LendQuiver() {
    auto& bow = EquipmentDatabase::GetEquipmentForSetting(BowWithinReach(), WexaDataController::SelectedSetting());
    int more = bow.VisibleWeapon().NormalGroupQuantity() - MaxQuantityByCurrentBow(*WexaDataController::Arrows()[0]);
    if (more > 0) GameControl::Instance->Shooter->WeaponSystem().RefillNormalSlotFromReward(more);
}
int BowWithinReach() {
    int bow = 0, gold = WexaDataController::Gold();
    // With 700 gold and 50 shots at a price of 2, 100 + 100 go off and 500 remain.
    gold -= gold / 7 + WexaDataController::TotalArrowShot() * ArrowDatabase::Instance().Get(int(ArrowType::Normal)).PriceInt();  // traps and arrows
    for (; bow + 1 < bowsPerMap; ++bow) {
        auto& next = EquipmentDatabase::GetEquipmentForSetting(bow + 1, WexaDataController::SelectedSetting());
        // Prices add up, as the bows are bought in turn: 500 gold against 200, 250 and 300 leaves
        // 300, then 50, then too little, so the answer is bow 2. Missing experience ends the climb
        // as well.
        gold -= next.PriceInt();
        if (gold < 0 || !next.HasEnoughXP()) break;
    }
    return bow;
}

}  // namespace Mirk
