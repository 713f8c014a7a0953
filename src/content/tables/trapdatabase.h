// The traps that the player places before a level.
#pragma once
#include "engine/core/math.h"
#include "persistence/records/editorfilereference.h"
#include "persistence/records/item.h"
#include "persistence/storage/loader.h"

namespace Mirk {

class TrapData final : public Item {
public:
    bool IsUnlocked() const;        // the player has the experience for it
    std::string LevelRequirementString() const { return std::to_string(LevelRequired + 1); }

    int32_t LevelRequired = 0;
    int32_t XPRequired = 0;
    int32_t ProductionDuration = 0; // at the smith: seconds, and how much of his storage
    int32_t QueueRequirement = 0;

    // Two properties with four levels each, and the price from each level to the next.
    std::vector<float> PropertyValue1, PropertyValue2;
    std::vector<int32_t> PropertyPrice1, PropertyPrice2;
    LanguageKey PropertyName1, PropertyName2;
    LanguageKey PropertyValueName1, PropertyValueName2;      // formats of a value
    LanguageKey PropertyUpgradeText1, PropertyUpgradeText2;  // and of an upgrade

    Color FlagColor;
    std::optional<MirkBundleObject> MinimapImage;
    MaybeText ResourcePath;         // template
    std::optional<EditorFileReference> TrapObject;  // the same in the authoring project
};

class TrapDatabase final : public ByteLoader<TrapDatabase> {
public:
    enum { BEAR, WOODEN_SPIKE, METAL_SPIKE, MINE_TRAP, CANNON_TRAP, SENTRY };

    std::vector<TrapData> Traps;
    std::vector<Color> PropertyColors;  // by level
    static void describe(Types&);
};

}  // namespace Mirk
