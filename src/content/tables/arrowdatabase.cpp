/*
 * Looks up arrows by their index in the table, compares the player's XP with what they require,
 * and tells which kinds a bow slot takes. Get throws for a kind outside the table, while Fits
 * answers false for a slot or kind that it doesn't find.
 */
#include "content/tables/arrowdatabase.h"
#include <algorithm>
#include <stdexcept>
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// The exact amount is enough: 100 XP meets a requirement of 100.
bool ArrowData::HasEnoughXP() const { return WexaDataController::XP() >= XPRequired; }

const ArrowData& ArrowDatabase::Get(int kind) const {
    // With 7 arrows in the table, 0 to 6 are found; -1 and 7 throw.
    if (kind < 0 || size_t(kind) >= Arrows.size()) throw std::out_of_range("there is no arrow " + std::to_string(kind));
    return Arrows[size_t(kind)];
}
bool ArrowDatabase::Fits(int kind, ArrowGroupType slot) const {
    // The slot's number is the index of its group; a slot beyond the groups takes no arrow.
    if (size_t(slot) >= ArrowGroups.size()) return false;
    auto& valid = ArrowGroups[size_t(slot)].ValidArrowTypes;
    return std::find(valid.begin(), valid.end(), kind) != valid.end();
}

void ArrowDatabase::describe(Types& types) {
    {
        auto d = types.add<ArrowData, Item>("ArrowData");
        STORED(d, 1, ShootType); STORED(d, 2, ManufactureType); STORED(d, 3, EffectDuration);
        STORED(d, 4, ProductionDuration); STORED(d, 5, ProductionQuantity); STORED(d, 6, Day); STORED(d, 7, LevelRequired);
        STORED(d, 8, XPRequired); STORED(d, 9, LineColor); STORED(d, 10, ParticlePath); STORED(d, 11, ParticleObject); STORED(d, 12, TutorialMessage);
        STORED(d, 13, ParticleDamageTick); STORED(d, 14, ParticleDamage); STORED(d, 15, AlwaysStartWithMaximum);
        STORED(d, 16, OrderInShop); STORED(d, 17, ArrowPaths);
    }
    {
        auto d = types.add<ArrowGroup>("ArrowGroup");
        STORED(d, 1, ValidArrowTypes);
    }
    auto d = types.add<ArrowDatabase>("ArrowDatabase");
    STORED(d, 1, Arrows); STORED(d, 2, ArrowGroups);
}

}  // namespace Mirk
