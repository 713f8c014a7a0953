// What single steps of a lesson ask for and bring about, beside what settings/Tutorials.xml says of all of them.
#include "content/tables/arrowtype.h"
#include "economy/smith/smith.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/menugui.h"
#include "screens/menu/storygui.h"
#include "screens/smith/smithgui.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {
using Manager = TutorialManager;

bool LessonStepRules::IsDone() {
    if (Manager::Tutorial_Smith_Produce()) return Smith::Arrows::Quantity() >= 10;
    if (Manager::Tutorial_Bow_Produce()) return Smith::Arrows::Quantity() >= 5;
    if (Manager::Tutorial_Trap_Manufacture_Message()) return !Profile::TrapJobs().empty();
    return true;
}
int LessonStepRules::After(const TutorialStep& step) {
    if (Manager::Tutorial_Smith_Store_Info() && Profile::SmithLevel() > 0) return Manager::Tutorial_Smith_Last_Info.Step;  // the larger store was a present once
    const bool isLoaded = std::ranges::find(Profile::ArrowToSlotMap(), int(ArrowType::ArmorPiercing)) != Profile::ArrowToSlotMap().end();
    if (Manager::Tutorial_Bow_Turn_To_Slots() && isLoaded) return Manager::Tutorial_Bow_Start.Step;  // the last time he came as far as that
    return step.NextStep > 0 ? step.NextStep : step.Step + 1;
}

// The smith's first page comes block by block, each as it is spoken of.
void LessonStepRules::OnBegin() {
    if (Manager::Tutorial_Trap_Manufacture_Message() || Manager::Tutorial_Trap_SpeedUp()) SmithGUI::Instance()->RefreshTrapPanel();  // other prices
    if (Manager::Tutorial_Smith_Top_Panel()) SmithGUI::Instance()->ShowTopGUI();
    if (Manager::Tutorial_Smith_Bottom_Panel()) {
        SmithGUI::Instance()->ShowBottomGUI();
        SmithGUI::Instance()->ShowMiddleGUI();
    }
}
void LessonStepRules::OnEnd() {
    if (Manager::Tutorial_Trap_SpeedUp()) Profile::MarkTutorialCompleted(Manager::Tutorial_Trap_ID);  // the present is given once; a word follows
    if (Manager::Tutorial_Smith_Store_Info()) SmithGUI::Instance()->ShowStoreUpgradeGUI();
    if (Manager::Tutorial_Smith_Last_Info()) MenuGUI::Instance()->ShowStartBeside();
    if (Manager::Tutorial_HardMode_Switch()) StoryGUI::Instance()->ScrollRect->enable(true);
}

}  // namespace Mirk
