// TutorialControl: explains what is new in a level, before its enemies come. It gathers the lessons that the day needs, and one follows the
// other. Each is a routine that reads like its story, in words that are routines, too:
//
//   co_await comesTo(isInThePicture);       // from there he can be hit; then time slows to a stop
//   co_await aimAt(HitTypeEnum::Head, 4);   // ring, green line, message 4; over when the arrow flies
//   co_await seconds(2.75);
//
// Time stands still while somebody speaks or the player aims, and this object alone holds it. What else a lesson changes its guard gives
// back, however the lesson ends; who leaves in its middle has it again next time.
#pragma once
#include "app/singletons/singleton.h"
#include "battle/tutorial/ibattlelessons.h"
#include "engine/scene/routine.h"
#include "screens/tutorial/aimingaid.h"
#include "screens/tutorial/tutorials.h"

namespace Mirk {

enum class ArrowType : int;

class TutorialControl final : public MirkSingleton<TutorialControl>, public Listens<ILevelStateListener> {
public:
    static std::vector<int> LessonsOf(const Level& level);   // that are still to be learned there, in their order
    void Teach(std::vector<int> lessons, Ref<ICallbackReceiver> then, int methodID);
    const AimingAid& Aid() const { return aid_; }

    void OnLevelEnded(LevelEndType) override { stopRoutines(); }  // nobody talks over the result
    void onEnable() override { Join(); }
    void onDisable() override;
    void onFrame() override;
    static void Init();                        // the battle asks for lessons
    static void describe(Types& types) { types.add<TutorialControl, MirkSingletonBehaviour, ISingleton>("TutorialControl"); }

private:
    struct Guard;
    Routine teachAll(std::vector<int> lessons, Ref<ICallbackReceiver> then, int methodID);
    Routine teach(int lesson);

    // ---- the lessons
    Routine Tutorial();                        // the very first battle
    Routine EnemyTutorial();
    Routine UsableTutorial();                  // a new ability
    Routine FrostArrowTutorial();
    Routine ArmorPiercingArrowTutorial();
    Routine BenTutorial();                     // the keeper of the graves

    // ---- their words. "He" is the enemy who came last.
    void send(int kind, float progress, int lane = 2);
    void sendIn(int kind);                     // from right beside the picture: nobody waits long, however slow he is
    Routine say(int message, Ref<Transform> thingFliesTo = {});  // until it is tapped away, and time runs again
    void tell(int message);                    // while something else happens
    static constexpr float isInThePicture = 0.38f;
    Routine comesTo(float progress);
    Routine aimAt(HitTypeEnum zone, int message);
    Routine aimFreely(int message);
    enum Step { GoesOn, IsLast };              // with the last one the lesson is learned
    Routine press(Ref<SceneObject> button, int message, Step step = GoesOn);  // the next step; -1: nothing is said
    Routine select(ArrowType kind, int message);          // the slot that holds them, if another one is selected
    void stopTime() { stopped_ = true; }
    void letTimeRun() { stopped_ = false; }
    bool standsStill() const { return halt_ >= 1; }
    Routine AskBloodMode();                    // the game stands still until it is answered

    const TutorialEntry* lesson_ = nullptr;    // that runs
    Ref<BaseEnemy> he_;
    AimingAid aid_;
    bool stopped_ = false, told_ = false, answered_ = false;
    float halt_ = 0;                           // how far time has been stopped, from 0 to 1
};

}  // namespace Mirk
