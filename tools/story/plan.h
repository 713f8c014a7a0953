// What the tables have in mind for each day of the story, and what a fair player (story/player.h) makes of it. What really becomes of a
// day, tells build/workshop balance.
#pragma once
#include "content/tables/wexalevelsettings.h"
#include "story/player.h"

namespace story {

struct Pay {
    int xp = 0, gold = 0, gems = 0;
    void add(const Mirk::LevelReward& reward, int times = 1);
};
Pay payOf(const Mirk::Level& level, const std::vector<Mirk::SpawnInfo>& schedule);
float lengthOf(const std::vector<Mirk::SpawnInfo>& schedule);  // until the last one has crossed its lane, if nobody hits him

struct PlannedDay {
    int map, day;                        // from 0
    std::vector<Mirk::SpawnInfo> schedule;
    Pay pay;
    float arrows, seconds;               // that he shoots, and that it takes
    int quiver;                          // what his bow holds
    Player after;                        // what he owns then
    const Mirk::EquipmentData* bought;   // null: no bow
};
std::vector<PlannedDay> plan();          // map after map

}  // namespace story
