// IncomeSimulator: the career of one player, from his first evening on. He plays the maps in their order, each day until it is won, and
// calls his helpers. In between he has the smith fill his quiver, waits for it (the clock jumps), and buys the next bow as soon as he can. After ten
// lost battles a day counts as won, so that the table can go on.
#pragma once
#include <functional>
#include "devtools/autoshooter.h"
#include "engine/scene/routine.h"

namespace Mirk {

class IncomeSimulator {
public:
    static constexpr int MostLosses = 10;
    struct Day {                   // and what it took to win it
        int Map = 0, Index = 0;
        float Won = 0;             // 0: it only counts as won
        float Battles = 0, Stars = 0;
        float Arrows = 0, Seconds = 0;         // of the last battle
        float Wait = 0;            // minutes at the smith's
        float Gold = 0, Gems = 0, XP = 0;      // that all battles of the day have paid
        float Purse = 0, Bow = 0;  // after it; the bow from 1
        float Help = 0;            // the balance modifier with which he came to it
    };
    static float Prepare();        // between two battles: bow and arrows. Answers the minutes at the smith's
    // So many days of the story, one after the other; each is told. Then the program ends.
    static Routine Play(int days, Hand hand, uint32_t seed, std::function<void(const Day&)> tell);
};

}  // namespace Mirk
