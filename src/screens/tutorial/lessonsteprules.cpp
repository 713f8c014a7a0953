// What single steps of a lesson ask for and bring about, beside what settings/Tutorials.xml says of all of them.
#include "content/tables/arrowtype.h"
#include "economy/smith/smith.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/menugui.h"
#include "screens/menu/storygui.h"
#include "screens/smith/smithgui.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {
using Profile = WexaDataController;
using Manager = TutorialManager;

bool LessonStepRules::IsDone() {
    if (Manager::Tutorial_Smith_Produce()) return Smith::Arrows::Quantity() >= 10;
    if (Manager::Tutorial_Bow_Produce()) return Smith::Arrows::Quantity() >= 5;
    if (Manager::Tutorial_Trap_Manufacture_Message()) return !Profile::TrapJobs().empty();
    return true;
}
int LessonStepRules::After(const TutorialStep& step) {
    constexpr int storeInfo = 9, lastInfo = 12, turnsToBow = 13, start = 16;
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, storeInfo) && Profile::SmithLevel() > 0) return lastInfo;  // the larger store was a present once
    const bool isLoaded = std::ranges::find(Profile::ArrowToSlotMap(), int(ArrowType::ArmorPiercing)) != Profile::ArrowToSlotMap().end();
    if (Manager::IsAt(Manager::Tutorial_Bow_ID, turnsToBow) && isLoaded) return start;  // the last time he came as far as that
    return step.NextStep > 0 ? step.NextStep : step.Step + 1;
}

// The smith's first page comes block by block, each as it is spoken of.
void LessonStepRules::OnBegin() {
    if (Manager::Tutorial_Trap_Manufacture_Message() || Manager::Tutorial_Trap_SpeedUp()) SmithGUI::Instance()->RefreshTrapPanel();  // other prices
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 5)) SmithGUI::Instance()->ShowTopGUI();
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 6)) {
        SmithGUI::Instance()->ShowBottomGUI();
        SmithGUI::Instance()->ShowMiddleGUI();
    }
}
void LessonStepRules::OnEnd() {
    if (Manager::Tutorial_Trap_SpeedUp()) Profile::MarkTutorialCompleted(Manager::Tutorial_Trap_ID);  // the present is given once; a word follows
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 9)) SmithGUI::Instance()->ShowStoreUpgradeGUI();
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 12)) MenuGUI::Instance()->ShowStartBeside();
    if (Manager::IsAt(Manager::Tutorial_HardMode_ID, 2)) StoryGUI::Instance()->ScrollRect->enable(true);
}

}  // namespace Mirk
