// The twenty bows, five for each map, and which of them the player has in hand. A bow may hold several weapons: those of the
// graveyard throw spades too.
#pragma once
#include <vector>
#include "persistence/records/item.h"
#include "persistence/records/maps.h"

namespace Mirk {

enum class ArrowGroupType : int32_t { Normal, Special, Spade };

class WeaponSlot {
public:
    int MaxQuantity = 0;
    ArrowGroupType ArrowGroupID{};  // which arrows fit
};

class Weapon {
public:
    int ArrowCountBasedOnGroup(ArrowGroupType group) const;  // of the first such slot
    int NormalGroupQuantity() const { return ArrowCountBasedOnGroup(ArrowGroupType::Normal); }
    int SpecialGroupQuantity() const { return ArrowCountBasedOnGroup(ArrowGroupType::Special); }
    int SpecialSlotCount() const;

    bool IsVisibleInShop = true;    // the one that the shop speaks of
    float Force = 0;                // along the bow, whose front is at -x
    std::vector<WeaponSlot> Slot;
};

class EquipmentData final : public Item {
public:
    const Weapon& VisibleWeapon() const;
    std::string LevelRequirementString() const { return std::to_string(LevelRequired + 1); }
    bool HasEnoughXP() const;       // the player, as in the next two
    bool HasEnoughGold() const;
    bool CanBeBought() const { return HasEnoughXP() && HasEnoughGold(); }
    void OnPurchaseSuccess() override;

    LevelSettingTypeEnum Type{};
    int LevelRequired = 0;
    int XPRequired = 0;
    LanguageKey ForceText;
    std::vector<Weapon> Weapons;
};

class EquipmentDatabase {
public:
    static std::vector<EquipmentData>& Equipments();  // map after map
    static EquipmentData& GetEquipmentForSetting(int index, LevelSettingTypeEnum setting);

    // The player's equipped one; without any, the first.
    static int EquipmentIndexBySetting(LevelSettingTypeEnum setting);
    static EquipmentData& CurrentSettingEquipment();
    static bool HasUnseenBows();    // of the selected map, that the player has the experience for
};

}  // namespace Mirk
