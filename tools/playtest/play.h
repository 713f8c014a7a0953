// One day of the story, played to its end, and what a player saw of it.
#pragma once
#include <string>
#include <vector>
#include "devtools/autoshooter.h"
#include "engine/scene/routine.h"
#include "persistence/records/maps.h"

namespace playtest {

struct Wish {
    int map = 0, firstDay = 0, lastDay = 23, plays = 3;
    Mirk::LevelDifficulty difficulty{};
    Mirk::Hand hand = Mirk::Hand::Fair;
    int league = -1;            // of survival, in place of the days
    bool abilities = false;
    int help = -1;              // the balance modifier; -1: as it has become by then, which is 0
    uint32_t seed = 1;
    int bow = -1;               // -1: the best one within reach by then
    std::string strip;          // a folder for pictures
    int every = 10;             // frames between two of them
};

struct Play {
    int stars = 0;              // 0: lost
    int shots = 0, hits = 0, quiver = 0;  // arrows
    double ranDry = 0;          // seconds that the quiver was empty
    // From the coming of the first enemy to the end, in the player's own time.
    double seconds = 0;
    double seen = 0;            // of them with somebody alive in the picture
    double emptiest = 0;        // the longest stretch without, once one was seen
    double firstSeen = 0;
    double crowd = 0;           // how many those were, for each second
    int turns = 0, vain = 0;    // of the view to another lane, and those of them after which nobody is seen there
    int waves = 0;              // of survival
    std::string killer;         // by whom it was lost
};

engine::Routine playAll(Wish wish);  // and prints what came of it

}  // namespace playtest
