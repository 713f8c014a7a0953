// TutorialManager: will lead a new player through the menu, step by step. A stand-in: no lesson is running, and those that a player
// has outgrown count as done.
#pragma once
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

class TutorialManager {
public:
    static constexpr int Tutorial_FirstDay_ID = 0, Tutorial_Battle_ID = 1, Tutorial_Smith_ID = 2, Tutorial_Bow_ID = 5, Tutorial_Trap_ID = 41;

    // Where the running lesson stands: none runs, unless a test says so.
    static inline int activeTutorialID = -1, CurrentStep = 0;
    static bool HasActiveTutorial() { return activeTutorialID >= 0; }
    static bool IsAt(int lesson, int step) { return activeTutorialID == lesson && CurrentStep == step; }
    static bool Tutorial_Smith_Say_Hi() { return IsAt(Tutorial_Smith_ID, 3); }
    static bool Tutorial_Smith_Produce() { return IsAt(Tutorial_Smith_ID, 7); }
    static bool Tutorial_Bow_Produce() { return IsAt(Tutorial_Bow_ID, 11); }
    static void CompleteCurrentElement() { ++CurrentStep; }

    static bool IsDueAfterLevel() { return false; }  // a lesson on hard days, or on a new kind of arrows
    static bool IsTutorialCompleted(int id) {
        using Profile = WexaDataController;
        switch (id) {
        case Tutorial_FirstDay_ID:
        case Tutorial_Battle_ID: return Profile::IsFirstTutorialCompleted();  // the first day was begun
        case Tutorial_Smith_ID:
        case Tutorial_Bow_ID: return Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man);
        default: return Profile::IsTutorialCompleted(id);
        }
    }
};

}  // namespace Mirk
