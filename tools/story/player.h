// A fair player, by whom the story is judged. As playtests show, four shots of five hit, mostly the head. He fills a third of his places
// for special arrows, lays a trap or two, opens the chests that he finds, and plays an evening of some days for his missions. What gold is
// left goes into the next bow.
#pragma once
#include "content/tables/equipmentdatabase.h"
#include "content/tables/levelgeneratorpattern.h"

namespace story {

class Player {
public:
    static constexpr float secondsPerShot = 1.5f;  // draw, aim, release, and a look at the other lanes
    static float arrowsFor(int kind);              // that one enemy takes, on average

    // What a day takes from him and gives him. Answers the bow that he buys after it, if he can.
    const Mirk::EquipmentData* play(int map, float arrows, int kills, int gold, int gems, int xp);
    float smithSeconds = 0;                        // that the smith needed for the last day

    const Mirk::EquipmentData& bow(int map) const;
    int level() const;                             // from 0
    int gold = 0, gems = 0, xp = 0;

private:
    static constexpr float trapsADay = 1.5f, daysAnEvening = 6;
    int orders(int map, float arrows);             // what he has made for the day; answers the gold
    void openChests(int map, int kills);
    float missionGems_ = 0;                        // part of a gem
    int bows_[Mirk::mapCount]{};                   // the best one of each map
};

}  // namespace story
