/*
 * Calculates each day of a map from a few curves in the source. days() makes one Map for each map
 * element and asks it for the normal days and then for the hard ones. Map::day reads the curves,
 * shares the crowd out among the kinds, picks who comes first and last, and then has pay() set the
 * rewards from what the kills bring. Days count from 0 in the code and from 1 in the source, so
 * whatever compares the two adds 1.
 */
#include "tables/days.h"
#include <algorithm>
#include <cmath>
#include <numeric>
#include "tables/checks.h"

namespace tools {
namespace {

constexpr int perMap = WexaLevelSettings::LevelPerSetting;

// `count` things shared out by weights, without losing one.
std::vector<int32_t> share(int count, const std::vector<float>& weights) {
    float sum = std::accumulate(weights.begin(), weights.end(), 0.f);
    std::vector<int32_t> parts;
    std::vector<std::pair<float, size_t>> rests;
    for (size_t i = 0; i < weights.size(); ++i) {
        float exact = float(count) * weights[i] / sum;
        parts.push_back(int32_t(exact));
        rests.push_back({exact - std::floor(exact), i});
    }
    // The largest remainders get what rounding down has left over. 7 things by weights 3, 2, 1 are
    // exactly 3.5, 2.33 and 1.17: the parts 3, 2, 1 leave one over, and it goes to the first, for
    // 4, 2, 1. The sort is stable so that equal remainders are served in the order of the weights.
    std::stable_sort(rests.begin(), rests.end(), [](auto& a, auto& b) { return a.first > b.first; });
    int left = count - std::accumulate(parts.begin(), parts.end(), 0);
    for (int i = 0; i < left; ++i) ++parts[rests[size_t(i)].second];
    return parts;
}

class Map {
public:
    Map(Source& source, pugi::xml_node map, const EnemyDatabase& enemies)
        : source_(source), map_(map), enemies_(enemies), waves_(source.numbers(source.root(), "waves")) {}

    Level day(int day, bool hard) const {
        Level level;
        LevelGeneratorPattern& pattern = level.Pattern;
        // Only the number on screen and the pauses follow pace; crowd and pay follow the day
        // itself. Were perMap 20, the hard day 1 would have the pace of day 10.
        const int pace = hard ? (day + perMap) / 2 : day;  // whoever plays the hard days has come through them all
        const float rush = hard ? curve("hard", day) : 1, wave = waves_[size_t(day) % waves_.size()];
        // Half of the rush goes into the crowd, while the pauses below take all of it. With 30
        // enemies, a wave of 1.2 and a rush of 1.5 that makes 45, and a pause of 2 shrinks to
        // 1.11.
        float crowd = curve("enemies", day) * wave * (1 + rush) / 2;
        for (auto last : map_.children("last"))
            if (source_.number(last, "day") == float(day + 1)) {
                pattern.LastEnemy = find(last);
                crowd -= last.attribute("for").as_float();
            }
        pattern.EnemiesDistribution = share(int(std::lround(crowd)), weights(day));
        // On day 0 nobody counts as new, and kind 0 is passed over because 0 would read as none.
        // If two kinds begin on the same day, the later element wins.
        for (auto kind : map_.children("kind"))  // whoever is new comes first, so that he is seen
            if (int id = find(kind); day > 0 && id > 0 && source_.number(kind, "from") == float(day + 1)) pattern.FirstEnemy = id;
        // A share that is already 0 stays 0 instead of turning negative.
        if (pattern.FirstEnemy >= 0)  // he is one of his kind's share, not one more
            if (int& share = pattern.EnemiesDistribution[size_t(pattern.FirstEnemy)]) --share;
        // The two numbers are the days on which the inner and the outer lanes open. With 4 and 10,
        // day 5 gets the weights 0, 2, 3, 2, 0 and day 10 gets 1, 2, 3, 2, 1.
        auto lanes = source_.numbers(map_, "lanes", 2);
        int inner = float(day + 1) >= lanes[0] ? 2 : 0, outer = float(day + 1) >= lanes[1] ? 1 : 0;
        pattern.PathDistribution = {outer, inner, 3, inner, outer};
        pattern.SimultaniousEnemiesOnScreen = int(std::lround(curve("atOnce", pace) * rush));
        pattern.MinDelay = curve("minPause", pace) / wave / rush;
        pattern.MaxDelay = curve("maxPause", pace) / wave / rush;
        for (auto tutorial : map_.children("tutorial"))
            if (!hard && source_.number(tutorial, "day") == float(day + 1)) {
                level.PreTutorial = tutorial.attribute("before").as_int();
                level.PostTutorial = tutorial.attribute("after").as_int();
            }
        // pay() counts the kills, so the distribution and both single enemies have to be set by
        // now. The check comes after it because it asks for the star rewards.
        pay(level, day);
        check(level, source_, map_, std::string(hard ? "hard " : "") + "day " + std::to_string(day + 1));
        return level;
    }

private:
    // What the kills leave of the day's pay comes for the victory and, a little less, for the stars.
    void pay(Level& level, int day) const {
        LevelReward kills;
        auto add = [&](int kind, int count) {
            // A day without a first or last enemy hands in a negative kind, which must not reach
            // Get.
            if (kind < 0 || !enemies_.Get(kind).Reward) return;
            kills.XP += enemies_.Get(kind).Reward->XP * count;
            kills.Gold += enemies_.Get(kind).Reward->Gold * count;
        };
        for (size_t kind = 0; kind < level.Pattern.EnemiesDistribution.size(); ++kind) add(int(kind), level.Pattern.EnemiesDistribution[kind]);
        add(level.Pattern.FirstEnemy, 1);
        add(level.Pattern.LastEnemy, 1);
        // At least a quarter of what the kills paid comes on top, even where they have used up the
        // day's pay. Of 200 gold, kills worth 120 leave 80; kills worth 180 would leave 20, so it
        // becomes 45.
        auto rest = [&](const char* name, int paid) {
            return std::max(int(std::lround(curve(name, day))) - paid, paid / 4);
        };
        int xp = rest("xp", kills.XP), gold = rest("gold", kills.Gold);
        LevelReward star{.Gold = gold * 15 / 100, .XP = xp * 15 / 100};
        bool isPeak = size_t(day) % waves_.size() == waves_.size() - 1;
        // The victory takes what the three stars leave, so rounding loses nothing: 45 gold make 6
        // for each star and 27 here. Hard days have odd numbers, so they bring at least 1 Premium.
        level.FinishReward = LevelReward{.Gold = gold - 3 * star.Gold, .Premium = isPeak ? 2 : day % 2, .XP = xp - 3 * star.XP};
        level.StarRewards.assign(3, star);
    }

    float curve(const char* name, int day) const { return source_.curve(map_, name, float(day + 1), 1, perMap); }
    std::vector<float> weights(int day) const {
        std::vector<float> weights(EnemyDatabase::kinds);
        // A kind whose day hasn't come keeps weight 0. Its curve begins on its own first day, not
        // on that of the map.
        for (auto kind : map_.children("kind"))
            if (float from = source_.number(kind, "from"); float(day + 1) >= from)
                weights[size_t(find(kind))] = source_.curve(kind, "weight", float(day + 1), from, perMap);
        return weights;
    }
    int find(pugi::xml_node node) const {
        auto& names = EnemyDatabase::ENEMY_TYPE_NAMES;
        auto found = std::ranges::find(names, node.attribute("name").value());
        // fail must not return here, or the index below would lie one past the last kind.
        if (found == names.end()) source_.fail(node, std::string("there is no enemy ") + node.attribute("name").value());
        return int(found - names.begin());
    }

    Source& source_;
    pugi::xml_node map_;
    const EnemyDatabase& enemies_;
    std::vector<float> waves_;
};

}  // namespace

WexaLevelSettings days(Source& source, const EnemyDatabase& enemies) {
    WexaLevelSettings table;
    // Hard days start at the same index as the normal days of their map, so the slots between two
    // maps' hard days keep an untouched Level. The last map needs room only for its hard days.
    table.HardLevels.resize(size_t((WexaLevelSettings::MaxSetting - 1) * perMap + WexaLevelSettings::LevelsForHardMode));
    for (pugi::xml_node node : source.root().children("map")) {
        Map map(source, node, enemies);
        // This has to be taken before the normal days are added, or it would point behind them.
        size_t first = table.NormalLevels.size();
        for (int day = 0; day < perMap; ++day) table.NormalLevels.push_back(map.day(day, false));
        // Each hard day is built from every second day of the map: the first from day 2, the next
        // from day 4.
        for (int day = 0; day < WexaLevelSettings::LevelsForHardMode; ++day)
            table.HardLevels.at(first + size_t(day)) = map.day(2 * day + 1, true);
    }
    return table;
}

}  // namespace tools
