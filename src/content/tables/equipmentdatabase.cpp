/*
 * Builds the bows of all maps from a constant table and answers which one the player has in hand,
 * can pay for or hasn't looked at yet. A bow's place is map * bowsPerMap + bow, and the rows, the
 * finished list and the lookups all rely on that order. The list is made at the first call and
 * shared from then on by reference. Whether a bow is equipped or seen comes from the profile's
 * records for the map, which are matched to the list by position.
 */
#include "content/tables/equipmentdatabase.h"
#include "foundation/lists/search.h"
#include "persistence/profile/experiencedatabase.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {

struct Row {
    int level, gold;
    float force;
    int arrows, special, specialSlots;
    const char* image;
    int spades = 0;
    float throwingForce = 0;
};
// A row's position alone decides its map and bow, so moving a row gives its numbers to another ID.
// The blocks of five follow mapKeys, and new rows belong inside their map's block.
constexpr Row rows[] = {
    {0, 10, -18, 40, 0, 0, "7c918a62bc406154bbc1bff60ca5f814"},
    {4, 100, -21, 50, 5, 1, "5a382c83617c6b8438338e2c5ffa374b"},
    {6, 1500, -24, 60, 10, 1, "5162a28b3dae91847bbb204a03b818fc"},
    {11, 3000, -28, 80, 15, 2, "3d1061eee0274bf40aa9b81a61a69fc1"},
    {16, 6000, -32, 120, 20, 2, "df367f15af5f48142884558087bdaa4c"},

    {21, 0, -30, 60, 10, 1, "d7aa77b536b76ba40be0313faa308197"},
    {24, 2500, -35, 80, 15, 2, "b04ef31e2743ddf4db3f6dfe4eb65bec"},
    {27, 5000, -40, 100, 20, 2, "cd6577f329e015642a20bb25dee3c44f"},
    {31, 8000, -50, 120, 22, 2, "f85e4212b360caa46a8281ed2b039371"},
    {35, 12000, -60, 150, 30, 2, "33fb98754abb6914b875c6a37f2d379f"},

    {38, 0, -30, 60, 8, 1, "7d300892542dfd34db48b9209f75a74d"},
    {41, 2500, -35, 80, 12, 2, "bb4f76001b5a1e347ae1e5974e000eab"},
    {44, 5000, -40, 120, 16, 2, "671019ef42bfdf949857c6c62df69523"},
    {46, 8000, -50, 160, 20, 2, "ffe56e54c2b36fc4abe3028e95230b7e"},
    {47, 12000, -60, 200, 30, 2, "b9f0785b6fa156547a3493684e3e7e54"},

    {40, 0, -28, 40, 0, 0, "5aba43a65a7825d44bf01ac8811fe995", 5, -11.5f},
    {51, 2500, -34, 60, 5, 1, "c4636a4f42339c24ca421d79ce045bf7", 6, -13},
    {52, 5000, -40, 80, 10, 2, "77e671b980670194e9db50c47798a2db", 7, -14.5f},
    {53, 7500, -46, 100, 15, 2, "21d443fed248a974aa077ed21d84b742", 8, -16},
    {54, 10000, -55, 120, 20, 2, "3f8fd70175defdd469d4a073bed809d8", 9, -18},
};
static_assert(std::size(rows) == mapCount * bowsPerMap);

// Turns a position into a bow. Index 7 with five bows per map is map 1, bow 2: its ID ends in
// "_bow_2", but its text keys begin with "_bow03" after the map key, because IDs count from 0 and
// texts from 1.
EquipmentData make(int index) {
    const Row& row = rows[index];
    int map = index / bowsPerMap, bow = index % bowsPerMap;
    std::string text = std::string(mapKeys[map]) + "_bow0" + std::to_string(bow + 1);

    EquipmentData data;
    data.ID = std::string(mapKeys[map]) + "_bow_" + std::to_string(bow);
    data.Name = text + "_name";
    data.ForceText = text + "_force";
    data.Image = MirkBundleObject(row.image);
    data.PriceType = CurrencyType::Gold;
    data.Price = float(row.gold);
    data.AdvertText = "";
    data.Type = LevelSettingTypeEnum(map);
    data.LevelRequired = row.level;
    // Levels count from 0 here, and the player reads one more. The first row has level 0 and so
    // asks for the total of level -1.
    data.XPRequired = ExperienceDatabase::TotalXPForLevel(row.level - 1);

    // The spades go in as a hidden weapon ahead of the bow proper, so Weapons[0] isn't what the
    // shop describes in those rows; VisibleWeapon searches by the flag instead.
    if (row.spades) data.Weapons.push_back({false, row.throwingForce, {{row.spades, ArrowGroupType::Spade}}});
    Weapon weapon{true, row.force, {{row.arrows, ArrowGroupType::Normal}}};
    // Each special slot gets the full quantity: 20 arrows and 2 slots make two slots of 20. With 0
    // slots nothing is added, and the special quantity reads as 0.
    weapon.Slot.insert(weapon.Slot.end(), size_t(row.specialSlots), {row.special, ArrowGroupType::Special});
    data.Weapons.push_back(std::move(weapon));
    return data;
}

}  // namespace

// Gives the size of one slot, not the sum: with two special slots of 20 it returns 20, and
// SpecialSlotCount supplies the 2.
int Weapon::ArrowCountBasedOnGroup(ArrowGroupType group) const {
    int slot = FindIndex(Slot, [=](auto& s) { return s.ArrowGroupID == group; });
    return slot < 0 ? 0 : Slot[size_t(slot)].MaxQuantity;
}
int Weapon::SpecialSlotCount() const {
    return Count(Slot, [](auto& s) { return s.ArrowGroupID == ArrowGroupType::Special; });
}

const Weapon& EquipmentData::VisibleWeapon() const { return First(Weapons, [](auto& weapon) { return weapon.IsVisibleInShop; }); }
bool EquipmentData::HasEnoughXP() const { return WexaDataController::XP() >= XPRequired; }
bool EquipmentData::HasEnoughGold() const { return WexaDataController::Gold() >= PriceInt(); }
void EquipmentData::OnPurchaseSuccess() { EventQueue::NotifyOnItemPurchased(this); }

std::vector<EquipmentData>& EquipmentDatabase::Equipments() {
    static std::vector<EquipmentData> all = [] {
        std::vector<EquipmentData> bows;
        for (int i = 0; i < std::ssize(rows); ++i) bows.push_back(make(i));
        return bows;
    }();
    return all;
}
// The index must stay below bowsPerMap: 5 on the first map would give the first bow of the second.
// Only a place outside the whole list makes at() throw.
EquipmentData& EquipmentDatabase::GetEquipmentForSetting(int index, LevelSettingTypeEnum setting) {
    return Equipments().at(size_t(int(setting) * bowsPerMap + index));
}

int EquipmentDatabase::EquipmentIndexBySetting(LevelSettingTypeEnum setting) {
    auto& bows = *WexaDataController::Data().Map(setting).Equipments;
    // Searches from the last bow down, so the highest wins if several are equipped. Bow 0 is the
    // answer without being looked at, which covers a map with none equipped.
    int equipped = bowsPerMap - 1;
    while (equipped > 0 && !bows[size_t(equipped)]->Equipped) --equipped;
    return equipped;
}
EquipmentData& EquipmentDatabase::CurrentSettingEquipment() {
    auto setting = WexaDataController::SelectedSetting();
    return GetEquipmentForSetting(EquipmentIndexBySetting(setting), setting);
}
bool EquipmentDatabase::HasUnseenBows() {
    auto& bows = *WexaDataController::SelectedMapSetting().Equipments;
    for (int i = 0; i < bowsPerMap; ++i)
        if (!bows[size_t(i)]->Seen && GetEquipmentForSetting(i, WexaDataController::SelectedSetting()).HasEnoughXP()) return true;
    return false;
}

}  // namespace Mirk
