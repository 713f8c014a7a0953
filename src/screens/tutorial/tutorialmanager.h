// TutorialManager: leads a player through the lessons. One is active at a time, and one of its steps; the step has a mark on the object
// that is to be pressed (TutorialElement), and all else waits meanwhile. Which object that is stands in settings/Tutorials.xml, or who
// makes the object marks it. Where nothing comes that could be pressed, everything is free again, and the lesson begins anew another time.
//
//   TutorialManager::Begin(TutorialManager::Tutorial_Trap_ID, 1);          // in the menu: from that step on
//   if (TutorialManager::Tutorial_Smith_Produce()) ...                      // the steps that others ask for have names
//
// Of a lesson only its end is remembered, in the player's profile.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "economy/lessons.h"
#include "screens/tutorial/tutorialelement.h"
#include "ui/panels/canvashold.h"

namespace Mirk {

class TutorialManager final : public MirkSingleton<TutorialManager>, public Listens<IWexaDataStateListener> {
    struct StepOf {
        int Lesson, Step;
        bool operator()() const { return activeTutorialID == Lesson && CurrentStep == Step; }
    };

public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true};
    static constexpr double Patience = 7.5;    // seconds of real time in which the next object has to come

    static constexpr int Tutorial_FirstDay_ID = 0, Tutorial_Battle_ID = 1, Tutorial_Smith_ID = 2, Tutorial_Frost_ID = 4, Tutorial_Bow_ID = ILessons::Bow,
                         Tutorial_ArmorPiercing_ID = 7, Tutorial_NewArrow_ID = 25, Tutorial_Ben_ID = 39, Tutorial_HardMode_ID = 40,
                         Tutorial_Trap_ID = ILessons::Trap, Tutorial_Trap_Ingame_ID = 42;
    static constexpr StepOf Tutorial_Smith_Say_Hi{2, 3}, Tutorial_Smith_Top_Panel{2, 5}, Tutorial_Smith_Bottom_Panel{2, 6}, Tutorial_Smith_Produce{2, 7},
        Tutorial_Smith_SpeedUp{2, 8}, Tutorial_Smith_Store_Info{2, 9}, Tutorial_Smith_Store_Upgrade_Purchase{2, 11}, Tutorial_Smith_Last_Info{2, 12},
        Tutorial_Bow_Produce{5, 11}, Tutorial_Bow_SpeedUp{5, 12}, Tutorial_Bow_Turn_To_Slots{5, 13}, Tutorial_Bow_Start{5, 16},
        Tutorial_HardMode_Switch{40, 2}, Tutorial_Trap_Manufacture_Message{41, 6}, Tutorial_Trap_SpeedUp{41, 7}, Tutorial_Trap_Ingame_Drag_And_Drop{42, 1};

    // Where the running lesson stands; -1: none is.
    static inline int activeTutorialID = -1, CurrentStep = 0;
    static inline int NewArrow = -1;           // the kind of arrows that the smith explains in lesson 25
    static bool HasActiveTutorial() { return activeTutorialID >= 0; }

    static bool IsTutorialCompleted(int id) { return WexaDataController::IsTutorialCompleted(id); }
    static bool NeedToShowHardModeTutorial() { return !IsTutorialCompleted(Tutorial_HardMode_ID) && WexaDataController::EligibleForHardMode(); }
    static bool NeedToShowTrapTutorial();
    static bool NeedToShowIngameTrapTutorial();
    static bool IsDueAfterLevel();             // then a result screen ends with it
    static int DueInMenu();                    // -1: none is
    static void BeginInMenu();                 // that one, or what a result screen has begun; its steps can be paid
    static bool BeginsAtSmith();               // the running one: there the yard opens

    static void Begin(int id, int step = 0, bool force = false);  // a learned one only by force; the running one goes on
    static void PauseAdvance();                // what comes after the present step waits for Continue, also across scenes
    static void Continue();
    static void InitializeSequence(int id);    // active, without a step to show: the lessons of a battle lead themselves
    static void MarkTutorialCompleted(int id);
    static void Abandon();                     // none is active, and nothing was learned
    static void GoOnFrom(int id, int step);    // the player has come there, whichever way
    static void CompleteCurrentElement();      // the player has done what the step is about

    // ---- told by the marks
    static void Appeared(TutorialElement& element);
    static void Completed(const TutorialElement& element);
    static bool IsCurrent(const TutorialElement& element) { return StepOf{element.SequenceID, element.Data.Step}(); }

    static void Init();                        // the economy and the battle ask, too
    void onFrame() override;
    void onEnable() override { Join(); }
    void onDisable() override;
    void OnWexaDataLoaded(WexaData*) override { Abandon(); }  // another player's progress
    static void describe(Types& types) { types.add<TutorialManager, MirkSingletonBehaviour, ISingleton>("TutorialManager"); }

private:
    void look();                               // for the present step's object
    void hold();                               // all but that object
    void release();
    Ref<TutorialElement> element_;             // of the present step
    CanvasHold hold_;
    double patience_ = 0;                      // until when it looks
    static inline bool waits_ = false;         // for Continue
    static inline bool leads_ = false;         // the steps are the manager's affair, not a battle's
};

// What else happens when a step begins or ends, and what has to be done before it can end.
struct LessonStepRules {
    static bool IsDone();                      // nothing is left to do in the present step
    static int After(const TutorialStep& step);  // which one follows
    static void OnBegin();
    static void OnEnd();
};

}  // namespace Mirk
