/*
 * Plays the days of each map, at normal difficulty, with one simulated player whose gold, gems,
 * experience and bows carry over from day to day and map to map. The enemies of a day are
 * generated once, and arrows, length, pay and kills are all taken from that one schedule, so its
 * figures agree with each other.
 */
#include "story/plan.h"
#include <algorithm>
#include "content/tables/enemydatabase.h"

namespace story {
using namespace Mirk;

void Pay::add(const LevelReward& reward, int times) { xp += reward.XP * times, gold += reward.Gold * times, gems += reward.Premium * times; }
Pay payOf(const Level& level, const std::vector<SpawnInfo>& schedule) {
    Pay pay;
    // Counts every enemy as killed and every star as won; an enemy without a reward adds nothing.
    for (auto& spawn : schedule)
        if (auto& reward = EnemyDatabase::Instance().Get(spawn.EnemyID).Reward) pay.add(*reward);
    pay.add(*level.FinishReward);
    for (auto& star : level.StarRewards) pay.add(star);
    return pay;
}
float lengthOf(const std::vector<SpawnInfo>& schedule) {
    float length = 0;
    for (auto& spawn : schedule) length = std::max(length, spawn.Delay + EnemyDatabase::Instance().Get(spawn.EnemyID).GetTimeSpentOnScreen());
    return length;
}

std::vector<PlannedDay> plan() {
    std::vector<PlannedDay> days;
    Player player;
    for (int map = 0; map < WexaLevelSettings::MaxSetting; ++map)
        for (int day = 0; day < WexaLevelSettings::LevelPerSetting; ++day) {
            const Level& level = *WexaLevelSettings::GetLevel(day, map, LevelDifficulty::Normal);
            // Members not named here start at zero, which the sum of arrows below relies on.
            PlannedDay next{.map = map, .day = day, .schedule = level.Pattern.Generate()};
            for (auto& spawn : next.schedule) next.arrows += Player::arrowsFor(spawn.EnemyID);
            // A schedule of 100 seconds that takes 40 arrows makes 62 + 40 = 102 seconds.
            next.seconds = 0.62f * lengthOf(next.schedule) + next.arrows;  // as careers show: who is due waits for those on the field
            // Must be read before play(), which may already buy the next bow.
            next.quiver = player.bow(map).VisibleWeapon().NormalGroupQuantity();
            next.pay = payOf(level, next.schedule);
            next.bought = player.play(map, next.arrows, int(next.schedule.size()), next.pay.gold, next.pay.gems, next.pay.xp);
            next.after = player;
            days.push_back(std::move(next));
        }
    return days;
}

}  // namespace story
