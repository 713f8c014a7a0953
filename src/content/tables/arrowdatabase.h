// The kinds of arrows, as the smith makes them and the bow shoots them, and which kinds fit into which slot of a bow.
#pragma once
#include "content/tables/arrowtype.h"
#include "content/tables/equipmentdatabase.h"
#include "persistence/records/achievementcategories.h"
#include "persistence/records/editorfilereference.h"
#include "persistence/storage/loader.h"

namespace Mirk {

class ArrowData final : public Item {
public:
    bool HasEnoughXP() const;         // the player
    std::string LevelRequirementString() const { return std::to_string(LevelRequired + 1); }

    AchievementCategoryType::Category ShootType{}, ManufactureType{};  // for missions and achievements: shot, and made
    float EffectDuration = 0;         // seconds that its field lasts
    int32_t ProductionDuration = 0, ProductionQuantity = 0;
    int32_t Day = 0;                  // of no use to the game, but kept when a table is rewritten
    int32_t LevelRequired = 0;        // from 0; players read one more
    int32_t XPRequired = 0;
    Color LineColor;                  // of the aim line
    MaybeText ParticlePath;           // template of its field
    std::optional<EditorFileReference> ParticleObject;  // the same in the authoring project
    LanguageKey TutorialMessage;
    float ParticleDamageTick = 0;     // seconds
    int32_t ParticleDamage = 0;       // of each tick
    bool AlwaysStartWithMaximum = false;
    int32_t OrderInShop = 0;
    std::vector<std::string> ArrowPaths;  // templates, one for each set of lanes
};

class ArrowGroup {
public:
    std::vector<int32_t> ValidArrowTypes;
};

class ArrowDatabase final : public ByteLoader<ArrowDatabase> {
public:
    static constexpr std::array ARROWS_IN_SHOP_ORDER{0, 4, 5, 2, 1, 3};
    const ArrowData& Get(int kind) const;  // an error where the table has no such kind
    bool Fits(int kind, ArrowGroupType slot) const;

    std::vector<ArrowData> Arrows;
    std::vector<ArrowGroup> ArrowGroups;
    static void describe(Types&);
};

}  // namespace Mirk
