// TutorialManager: will lead a new player through the menu, step by step. A stand-in: no lesson is running, and those that a player
// has outgrown count as done.
#pragma once
#include "economy/lessons.h"

namespace Mirk {

class TutorialManager {
public:
    static constexpr int Tutorial_FirstDay_ID = 0, Tutorial_Battle_ID = 1, Tutorial_Smith_ID = 2, Tutorial_Bow_ID = ILessons::Bow, Tutorial_Trap_ID = ILessons::Trap;

    // Where the running lesson stands: none runs, unless a test says so.
    static inline int activeTutorialID = -1, CurrentStep = 0;
    static bool HasActiveTutorial() { return activeTutorialID >= 0; }
    static bool IsAt(int lesson, int step) { return activeTutorialID == lesson && CurrentStep == step; }
    static bool Tutorial_Smith_Say_Hi() { return IsAt(Tutorial_Smith_ID, 3); }
    static bool Tutorial_Smith_Produce() { return IsAt(Tutorial_Smith_ID, 7); }
    static bool Tutorial_Bow_Produce() { return IsAt(Tutorial_Bow_ID, 11); }
    static void CompleteCurrentElement() { ++CurrentStep; }

    static void Init() {  // the economy asks, too
        static constexpr struct Outgrown final : ILessons {
            bool IsStep(LessonStep step) const override {
                switch (step) {
                case LessonStep::SmithProduction: return Tutorial_Smith_Produce();
                case LessonStep::BowProduction: return Tutorial_Bow_Produce();
                case LessonStep::TrapManufacture: return IsAt(Tutorial_Trap_ID, 6);
                case LessonStep::TrapLesson: return false;
                }
                return false;
            }
            bool IsRunning() const override { return HasActiveTutorial(); }
            bool IsCompleted(int lesson) const override { return IsTutorialCompleted(lesson); }
        } lessons{};
        Lessons::Instance = &lessons;
    }

    static bool IsDueAfterLevel() { return false; }  // a lesson on hard days, or on a new kind of arrows
    static bool IsTutorialCompleted(int id) {
        using Profile = WexaDataController;
        switch (id) {
        case Tutorial_FirstDay_ID:
        case Tutorial_Battle_ID: return Profile::IsFirstTutorialCompleted();  // the first day was begun
        case Tutorial_Smith_ID:
        case Tutorial_Bow_ID: return Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man);
        case Tutorial_Trap_ID: return true;
        default: return Profile::IsTutorialCompleted(id);
        }
    }
};

}  // namespace Mirk
