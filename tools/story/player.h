// A fair player, by whom the story is judged. As playtests show, four shots of five hit, mostly the head; and gold goes into the
// next bow.
#pragma once
#include "content/tables/equipmentdatabase.h"
#include "content/tables/levelgeneratorpattern.h"

namespace story {

class Player {
public:
    static constexpr float secondsPerShot = 1.5f;  // draw, aim, release, and a look at the other lanes
    static float arrowsFor(int kind);              // that one enemy takes, on average

    // What a day takes from him and gives him. Answers the bow that he buys after it, if he can.
    const Mirk::EquipmentData* play(int map, float arrows, int gold, int gems, int xp);

    const Mirk::EquipmentData& bow(int map) const;
    int level() const;                             // from 0
    int gold = 0, gems = 0, xp = 0;

private:
    int bows_[Mirk::mapCount]{};                   // the best one of each map
};

}  // namespace story
