/*
 * Simulates the purse and progress of one player. The cost of an enemy in arrows is found by
 * shooting at it many times by chance; the rest is reckoned with averages. A day pays for arrows
 * and traps first, then adds what was won, the mission gems and the chests, and last tries to buy
 * one bow for the map. Orders therefore go by the level and the bow from before the day.
 */
#include "story/player.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/wexasettings.h"
#include "persistence/profile/experiencedatabase.h"

namespace story {
using namespace Mirk;

namespace {
// Shoots at one enemy until it falls, by the rules of hits: armour takes what strikes it.
int shootDown(const EnemyData& enemy) {
    int health = enemy.HP, head = enemy.HeadShieldHP, chest = enemy.ChestShieldHP, shield = enemy.ShieldHP, shots = 0;
    // The limit ends the loop for an enemy whom these hits can't bring down.
    while (health > 0 && shots < 1000) {
        ++shots;
        // Half of the shots strike the head, a quarter the body, a twentieth the legs, and the
        // last fifth misses.
        float draw = engine::random.range(0.f, 1.f);
        if (draw < 0.5f) {
            // Armour swallows the whole shot, even the one that breaks it: 10 left and a hit of 30
            // make -20, and health stays as it was.
            if (head > 0) head -= enemy.HeadShieldDMG;
            else health -= enemy.HeadDMG;
        } else if (draw < 0.75f) {
            if (shield > 0) shield -= enemy.ShieldDMG;
            else if (chest > 0) chest -= enemy.ChestShieldDMG;
            else health -= enemy.ChestDMG;
        } else if (draw < 0.8f) {
            health -= enemy.LegDMG;
        }
    }
    return shots;
}
}  // namespace

// Averages 2000 fights the first time a kind is asked for and keeps the result; 0 means not yet
// known. An average of 3 shots becomes 3.9 for a skeleton and 2.64 for the others.
float Player::arrowsFor(int kind) {
    static float known[EnemyDatabase::kinds]{};
    float& arrows = known[kind];
    if (!arrows) {
        constexpr int times = 2000;
        for (int i = 0; i < times; ++i) arrows += float(shootDown(EnemyDatabase::Instance().Get(kind))) / times;
        // As careers show: goblins stumble over their shields and their dead, and whoever is dead already gets up again.
        arrows *= EnemyDatabase::ENEMY_TYPE_NAMES[size_t(kind)].starts_with("Skeleton") ? 1.3f : 0.88f;
    }
    return arrows;
}

const EquipmentData& Player::bow(int map) const { return EquipmentDatabase::GetEquipmentForSetting(bows_[map], LevelSettingTypeEnum(map)); }
int Player::level() const { return ExperienceDatabase::LevelForXP(xp); }

// Starts smithSeconds afresh, so it holds one day and not a sum.
int Player::orders(int map, float arrows) {
    float price = 0;
    smithSeconds = 0;
    auto order = [&](const auto& goods, float number) {
        price += number * goods.Price;
        smithSeconds += number * float(goods.ProductionDuration);
    };
    auto known = [&](auto& all, auto isOne) {  // of those that his level allows, each as often
        std::vector<const std::remove_reference_t<decltype(all[0])>*> kinds;
        for (auto& goods : all)
            if (goods.LevelRequired <= level() && isOne(goods)) kinds.push_back(&goods);
        return kinds;
    };
    auto& all = ArrowDatabase::Instance().Arrows;
    order(all[0], arrows);
    auto special = known(all, [&](auto& arrow) { return &arrow != &all[0] && !arrow.AlwaysStartWithMaximum; });
    const Weapon& weapon = bow(map).VisibleWeapon();
    // A third of the places is shared among the known kinds: 2 slots of 6 and 4 kinds give 12 / 3
    // / 4 = 1 of each. Without a known kind the loop doesn't run, so nothing is divided by zero.
    for (auto* arrow : special) order(*arrow, float(weapon.SpecialSlotCount() * weapon.SpecialGroupQuantity()) / 3 / float(special.size()));
    auto traps = known(TrapDatabase::Instance().Traps, [](auto&) { return true; });
    for (auto* trap : traps) order(*trap, trapsADay / float(traps.size()));
    return int(price);
}
// Adds average loot, so chests count in fractions. With ChestPercentage at 4 one comes per 1.25 *
// 5 = 6.25 kills, and 25 kills find 4, unless the map's limit is lower.
void Player::openChests(int map, int kills) {
    auto& settings = WexaSettings::Instance();
    const int most[] = {settings.MaxChestPerGameManSetting, settings.MaxChestPerGameDwarfSetting, settings.MaxChestPerGameElfSetting, settings.MaxChestPerGameManSetting};
    // The chance grows with each kill, so a chest comes after about so many.
    const float found = std::min(float(kills) / (1.25f * std::sqrt(100 / float(settings.ChestPercentage))), float(most[map]));
    constexpr float ofEach = 1 / 3.f;          // without a video it holds gold, gems or experience, each as often
    // The level is taken once, before the loop, so that experience found here doesn't raise the
    // amounts of later items.
    const int before = level();
    for (auto& item : settings.RewardItems) {
        const float holds = ofEach * found * float(item.BaseAmount + item.AmountPerLevel * before) * float(settings.NormalChestRewardConversionPercentage) / 100;
        if (item.RewardType == CurrencyType::Gold) gold += int(holds);
        if (item.RewardType == CurrencyType::Gem) gems += int(std::min(holds, 66.f * found * ofEach));
        // For experience the amount is a percentage of what the level requires: 50 adds half of
        // it.
        if (item.RewardType == CurrencyType::XP) xp += int(holds / 100 * float(ExperienceDatabase::RequiredXPForLevel(before)));
    }
}

const EquipmentData* Player::play(int map, float arrows, int kills, int goldWon, int gemsWon, int xpWon) {
    constexpr float missions = 17;             // gems for all three of an evening
    gold += goldWon - orders(map, arrows);
    // 17 / 6 is 2.83 gems a day. Whole gems are paid out and the rest waits: 2 on the first day, 3
    // on the second.
    missionGems_ += missions / daysAnEvening;
    gems += gemsWon + int(missionGems_);
    missionGems_ -= std::floor(missionGems_);
    openChests(map, kills);
    xp += xpWon;
    // The last bow has no successor to look up.
    if (bows_[map] + 1 == bowsPerMap) return nullptr;
    auto& next = EquipmentDatabase::GetEquipmentForSetting(bows_[map] + 1, LevelSettingTypeEnum(map));
    if (xp < next.XPRequired || gold < next.PriceInt()) return nullptr;
    gold -= next.PriceInt();
    ++bows_[map];
    return &next;
}

}  // namespace story
