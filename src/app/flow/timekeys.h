// Who slows or stops time: the one list of the keys under which GameManager keeps a modifier for each. Whoever adds something takes a number
// that isn't here yet, since two with one key would end each other's pause.
#pragma once

namespace Mirk {

enum class TimeKey : int {
    MODIFIER_BULLET_TIME = -1,
    MODIFIER_PAUSE = 0,                    // of the whole program
    KILLCAM_TIMESCALE_KEY = 1324,
    TIME_ID_REWARD = 1953,                 // a chest is about to be opened
    Shop = 1954,
    BundleContents = 1955,
    Cheats = 1956,
    Offer = 1957,
    OpenChest = 1958,
    Lesson = 1959,                         // somebody speaks or aims
    ExitQuestion = 20000,
    ELF_TOWER_ABILITY_TIMESCALE_KEY = 92642,
    PAUSE_TIMESCALE_KEY = 592752,          // the level's own pauses
    CAMERA_TURN_TIMESCALE_KEY = 4986712,   // to another lane
    BloodQuestion = 12312341,
};

}  // namespace Mirk
