#include "story/player.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "persistence/profile/experiencedatabase.h"

namespace story {
using namespace Mirk;

namespace {
// Shoots at one enemy until it falls, by the rules of hits: armour takes what strikes it.
int shootDown(const EnemyData& enemy) {
    int health = enemy.HP, head = enemy.HeadShieldHP, chest = enemy.ChestShieldHP, shield = enemy.ShieldHP, shots = 0;
    while (health > 0 && shots < 1000) {
        ++shots;
        float draw = engine::random.range(0.f, 1.f);
        if (draw < 0.5f) {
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

float Player::arrowsFor(int kind) {
    static float known[EnemyDatabase::kinds]{};
    float& arrows = known[kind];
    if (!arrows) {
        constexpr int times = 2000;
        for (int i = 0; i < times; ++i) arrows += float(shootDown(EnemyDatabase::Instance().Get(kind))) / times;
    }
    return arrows;
}

const EquipmentData& Player::bow(int map) const { return EquipmentDatabase::GetEquipmentForSetting(bows_[map], LevelSettingTypeEnum(map)); }
int Player::level() const { return ExperienceDatabase::LevelForXP(xp); }

const EquipmentData* Player::play(int map, float arrows, int goldWon, int gemsWon, int xpWon) {
    gold += goldWon - goldWon / 7 - int(arrows * ArrowDatabase::Instance().Get(int(ArrowType::Normal)).Price);  // some for traps
    gems += gemsWon;
    xp += xpWon;
    if (bows_[map] + 1 == bowsPerMap) return nullptr;
    auto& next = EquipmentDatabase::GetEquipmentForSetting(bows_[map] + 1, LevelSettingTypeEnum(map));
    if (xp < next.XPRequired || gold < next.PriceInt()) return nullptr;
    gold -= next.PriceInt();
    ++bows_[map];
    return &next;
}

}  // namespace story
