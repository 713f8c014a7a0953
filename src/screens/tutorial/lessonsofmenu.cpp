// Which lesson comes in the menu, and what it needs there: nobody who follows it may lack gold, gems or room at the smith's.
#include "content/tables/arrowdatabase.h"
#include "content/tables/arrowtype.h"
#include "economy/shop/equipment.h"
#include "economy/smith/arrowstacks.h"
#include "economy/smith/smith.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

namespace {
// Tops up instead of adding, so beginning a lesson again gives nothing to a player who still has
// enough. Who has 40 of 100 is given 61, one more than the price; who has exactly 100 gets
// nothing.
void raiseGold(int to) {
    if (Profile::Gold() < to) Profile::AddGold(to + 1 - Profile::Gold());
}
int priceOf(ArrowType arrow) { return ArrowDatabase::Instance().Get(int(arrow)).PriceInt(); }

constexpr int secondBow = 1;
bool ownsSecondBow() { return Profile::Data().Map(LevelSettingTypeEnum::Man).Equipments->at(secondBow)->Bought; }

void prepare(int lesson) {
    using Lesson = TutorialManager;
    if (lesson == Lesson::Tutorial_Smith_ID) {
        Smith::Arrows::Claim(true);
        constexpr int ordered = 10;
        // Ten is also the quantity that LessonStepRules::IsDone waits for in this lesson.
        raiseGold(ordered * priceOf(ArrowType::Normal));
        const int64_t seconds = ordered * ArrowDatabase::Instance().Get(int(ArrowType::Normal)).ProductionDuration;
        // One gem for each minute begun: 450 seconds make (450 + 59) / 60 = 8.
        const int gems = int((seconds + 59) / 60);
        if (Profile::Premium() < gems) Profile::AddPremium(gems - Profile::Premium());
    } else if (lesson == Lesson::Tutorial_Bow_ID) {  // the smith has given gems and made room already
        // Comes first because the bows looked up below belong to this setting.
        Profile::SetSelectedSetting(LevelSettingTypeEnum::Man);
        // A bow already bought costs nothing more, so then only the five arrows are paid for.
        const int bow = ownsSecondBow() ? 0 : EquipmentDatabase::GetEquipmentForSetting(secondBow, LevelSettingTypeEnum::Man).PriceInt();
        raiseGold(bow + 5 * priceOf(ArrowType::ArmorPiercing));
        Equipment::Instance().UseEquipment(ownsSecondBow() ? secondBow : 0);
    } else if (lesson == Lesson::Tutorial_HardMode_ID) {
        Profile::SetSelectedDifficulty(LevelDifficulty::Normal);
    } else if (lesson == Lesson::Tutorial_Trap_ID) {
        Smith::Arrows::Claim(true);
        Smith::Traps::Claim(true);
    }
}
}  // namespace

// The order of the checks is the order of the lessons, and -1 means none is due. An unfinished
// smith lesson holds back all that follow, while an unfinished bow lesson lets the later ones
// through as long as its arrow isn't enabled.
int TutorialManager::DueInMenu() {
    if (!IsTutorialCompleted(Tutorial_Battle_ID)) return Tutorial_FirstDay_ID;
    if (!IsTutorialCompleted(Tutorial_Smith_ID)) return Profile::IsLevelFinished(0, LevelSettingTypeEnum::Man) ? Tutorial_Smith_ID : -1;
    if (!IsTutorialCompleted(Tutorial_Bow_ID) && IsEnabled(*Profile::Arrows().at(size_t(ArrowType::ArmorPiercing)))) return Tutorial_Bow_ID;
    if (NeedToShowHardModeTutorial()) return Tutorial_HardMode_ID;
    return NeedToShowTrapTutorial() ? Tutorial_Trap_ID : -1;
}
void TutorialManager::BeginInMenu() {
    if (HasActiveTutorial() && activeTutorialID != Tutorial_NewArrow_ID && IsTutorialCompleted(activeTutorialID)) Abandon();  // it isn't needed any more
    if (activeTutorialID == Tutorial_Trap_Ingame_ID) Abandon();  // its battle was left: nothing here could go on with it
    // A lesson under way goes before a new one.
    const int lesson = HasActiveTutorial() ? activeTutorialID : DueInMenu();
    if (lesson < 0) return;
    Begin(lesson, 0, true);
    prepare(lesson);
    const int opens = lesson == Tutorial_FirstDay_ID ? 0 : lesson == Tutorial_Bow_ID && ownsSecondBow() ? 11 : 1;  // where the menu's own steps begin
    // Only ever moves forward: at step 3 with opens at 1 it stays at 3, while a bow lesson at step
    // 2 jumps to 11 if the second bow is owned. It has to be set before Continue.
    CurrentStep = std::max(CurrentStep, opens);
    Continue();
}
// Asks only about the active lesson, not about one that is merely due.
bool TutorialManager::BeginsAtSmith() { return activeTutorialID == Tutorial_Bow_ID || activeTutorialID == Tutorial_Trap_ID || activeTutorialID == Tutorial_NewArrow_ID; }

}  // namespace Mirk
