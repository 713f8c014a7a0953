// What single steps of a lesson ask for and bring about, beside what settings/Tutorials.xml says of all of them.
#include "persistence/profile/wexadatacontroller.h"
#include "economy/smith/smith.h"
#include "screens/menu/menugui.h"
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

// The smith's first page comes block by block, each as it is spoken of.
void LessonStepRules::OnBegin() {
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 5)) SmithGUI::Instance()->ShowTopGUI();
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 6)) {
        SmithGUI::Instance()->ShowBottomGUI();
        SmithGUI::Instance()->ShowMiddleGUI();
    }
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 10)) SmithGUI::Instance()->ShowStoreUpgradeGUI();
}
void LessonStepRules::OnEnd() {
    if (Manager::IsAt(Manager::Tutorial_Smith_ID, 12)) MenuGUI::Instance()->ShowStartBeside();
}

}  // namespace Mirk
