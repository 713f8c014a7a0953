/*
 * Works out from the profile what a player at this point could have. One function reads it and
 * counts how far gold and experience reach along the bows of the selected map; the other writes to
 * it, raising arrow counts and filling the special slots.
 */
#include "playtest/quiver.h"
#include "content/tables/arrowdatabase.h"
#include "economy/shop/equipment.h"
#include "economy/smith/arrowstacks.h"
#include "persistence/profile/wexadatacontroller.h"

namespace playtest {
using namespace Mirk;

int bowWithinReach() {
    int bow = 0, gold = Profile::Gold();
    gold -= gold / 7 + Profile::TotalArrowShot() * ArrowDatabase::Instance().Get(int(ArrowType::Normal)).PriceInt();  // traps and arrows
    // Prices add up from bow to bow. With 500 left and prices of 200, 250 and 300, the third
    // leaves -250, so the answer is 2.
    for (; bow + 1 < bowsPerMap; ++bow) {
        auto& next = EquipmentDatabase::GetEquipmentForSetting(bow + 1, Profile::SelectedSetting());
        gold -= next.PriceInt();
        if (gold < 0 || !next.HasEnoughXP()) break;
    }
    return bow;
}

void fillQuiver() {
    SpecialArrow& arrows = *Profile::Arrows().at(size_t(ArrowType::Normal));
    arrows.SetQuantity(std::max(arrows.Quantity(), MaxQuantityByCurrentBow(arrows)));

    auto& kinds = ArrowDatabase::ARROWS_IN_SHOP_ORDER;
    auto next = kinds.rbegin();  // the newest first
    // `next` moves on across the slots, so no entry of the list fills two. An entry that counts as
    // false ends the walk and leaves the remaining slots as they are.
    for (auto& slot : Equipment::Instance().Slots()) {
        if (slot->Slot.ArrowGroupID != ArrowGroupType::Special) continue;
        while (*next && !IsEnabled(*Profile::Arrows().at(size_t(*next)))) ++next;
        if (!*next) return;
        if (slot->InternalType() != *next) Equipment::Instance().Equip(*slot, *next);
        SpecialArrow& special = *slot->SerializedArrow;
        special.SetQuantity(std::max(special.Quantity(), ArrowDatabase::Instance().Get(*next++).ProductionQuantity));
    }
}

}  // namespace playtest
