/*
 * Leads one lesson from step to step. Where it stands is kept in static values, while the single
 * instance holds the present mark, the hold on input and the deadline. Continue opens a search,
 * look puts a mark on the step's object, and the mark reports back: Appeared shows it and holds
 * the input, Completed picks the next step or ends the lesson. release takes away mark and hold
 * together and switches the instance off.
 */
#include "screens/tutorial/tutorialmanager.h"
#include "battle/gamecontrol.h"
#include "content/tables/trapdatabase.h"
#include "economy/smith/smith.h"
#include "engine/scene/world.h"

namespace Mirk {

bool TutorialManager::IsDueAfterLevel() {
    auto& level = *GameControl::Instance;
    return NeedToShowHardModeTutorial() || level.PlaySpecialArrowTutorial || level.NewArrowIndex >= 0;
}
// The first trap in the table decides for this lesson and for the one in battle: while it is
// locked, neither is due.
bool TutorialManager::NeedToShowTrapTutorial() { return !IsTutorialCompleted(Tutorial_Trap_ID) && TrapDatabase::Instance().Traps[0].IsUnlocked(); }
bool TutorialManager::NeedToShowIngameTrapTutorial() { return !IsTutorialCompleted(Tutorial_Trap_Ingame_ID) && TrapDatabase::Instance().Traps[0].IsUnlocked(); }

// ---- lessons

void TutorialManager::InitializeSequence(int id) {
    auto manager = Instance();
    manager->release();
    activeTutorialID = id;
    CurrentStep = 0;
    // With leads_ false, look places nothing and Completed only releases, so a battle can lead its
    // own lesson. Begin turns it on again through Continue.
    waits_ = leads_ = false;
    if (id == Tutorial_Bow_ID) Smith::GetReadyForBowTutorial();
}
void TutorialManager::Begin(int id, int step, bool force) {
    if (id == activeTutorialID || (!force && IsTutorialCompleted(id))) return;
    InitializeSequence(id);
    CurrentStep = step;
    Continue();
}
void TutorialManager::PauseAdvance() { waits_ = true; }
void TutorialManager::Continue() {
    if (!HasActiveTutorial()) return;
    waits_ = false;
    leads_ = true;
    auto manager = Instance();
    // Unscaled time, so a slowed or paused game doesn't stretch the wait: begun at 100, the search
    // ends once the clock is past 107.5.
    manager->patience_ = time.unscaledNow + Patience;
    manager->enable(true);
    manager->look();
}
void TutorialManager::MarkTutorialCompleted(int id) {
    Profile::MarkTutorialCompleted(id);
    Abandon();
}
void TutorialManager::Abandon() {
    activeTutorialID = -1;
    waits_ = leads_ = false;
    if (Initialized()) Instance()->release();
}
void TutorialManager::GoOnFrom(int id, int step) {
    if (activeTutorialID != id || CurrentStep >= step) return;
    Instance()->release();
    CurrentStep = step;
    Continue();
}
void TutorialManager::CompleteCurrentElement() {
    if (auto element = Instance()->element_) element->Complete();
}

// ---- steps

void TutorialManager::Appeared(TutorialElement& element) {
    auto manager = Instance();
    if (!IsCurrent(element) || (manager->element_ && manager->element_ != &element) || waits_) return;
    manager->element_ = &element;
    manager->enable(true);
    LessonStepRules::OnBegin();
    element.Show();
    manager->hold();                           // at once: the next press could still open what would then be held
}
void TutorialManager::Completed(const TutorialElement& element) {
    auto manager = Instance();
    // Cleared first: otherwise release would destroy the mark that is just reporting, and look
    // would return at once.
    manager->element_ = nullptr;
    CurrentStep = LessonStepRules::After(element.Data);
    if (element.Data.Final) return MarkTutorialCompleted(activeTutorialID);
    // CurrentStep already names the following step, so a later Continue takes up there.
    if (waits_ || !leads_) return manager->release();
    Continue();
}
void TutorialManager::look() {
    if (element_ || !leads_ || waits_) return;
    auto* lesson = Tutorials::GetCachedInfo(activeTutorialID);
    if (!lesson) return;
    auto step = std::ranges::find(lesson->Steps, CurrentStep, &TutorialStep::Step);
    // An unknown step, like an object that isn't there yet, is no error: onFrame looks again until
    // the deadline.
    if (step == lesson->Steps.end()) return;
    SceneObject* object = world().find(step->On);
    if (object && object->activeInScene()) TutorialElement::Put(*object, activeTutorialID, *step);
}

void TutorialManager::onFrame() {
    if (!element_) look();
    // While a mark is there the deadline moves along, so the 7.5 seconds count from the last frame
    // that had one.
    if (element_) patience_ = time.unscaledNow + Patience;
    else if (!leads_ || waits_) return release();
    else if (time.unscaledNow > patience_) return Abandon();
    hold();
}
void TutorialManager::hold() { hold_.Hold(element_ && element_->Data.Finger ? &element_->object() : nullptr); }
void TutorialManager::release() {
    if (auto element = std::exchange(element_, nullptr)) world().destroy(*element);
    hold_.Release();
    enable(false);
}
void TutorialManager::onDisable() { hold_.Release(); }

void TutorialManager::Init() {
    static constexpr struct Led final : ILessons {
        bool IsStep(LessonStep step) const override {
            // TrapLesson asks whether a lesson is due; the others ask whether a certain step is
            // the present one.
            switch (step) {
            case LessonStep::SmithProduction: return Tutorial_Smith_Produce() || Tutorial_Smith_SpeedUp();
            case LessonStep::BowProduction: return Tutorial_Bow_Produce() || Tutorial_Bow_SpeedUp();
            case LessonStep::TrapManufacture: return Tutorial_Trap_Manufacture_Message();
            case LessonStep::TrapSpeedUp: return Tutorial_Trap_SpeedUp();
            case LessonStep::TrapLesson: return NeedToShowTrapTutorial();
            }
            return false;
        }
        bool IsRunning() const override { return HasActiveTutorial(); }
        bool IsCompleted(int lesson) const override { return IsTutorialCompleted(lesson); }
    } lessons{};
    Lessons::Instance = &lessons;
}

}  // namespace Mirk
