#include "devtools/walks/steps/menusteps.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/dayfragmentgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/storygui.h"

namespace Mirk {

Routine OpenStoryTest::Test() {
    co_await WaitFor<ObjectAppeared<MainMenuControl>>();
    constexpr const char* archers[mapCount] = {"ManRect", "DwarfRect", "ElfRect", "BenRect"};
    const std::string archer = archers[int(Profile::SelectedSetting())];
    co_await Press(archer);
}

// The tile is asked before the press: afterwards it may be gone.
Routine DaySelectTest::Test() {
    co_await WaitFor<ObjectAppeared<StoryGUI>>();
    co_await WaitFor<BoolCondition>("the days have landed", [] { return StoryGUI::Instance()->Faded() == StoryGUI::DayPerPage; });
    const DayFragmentGUI& day = *StoryGUI::Instance()->DayFragments.at(size_t(Profile::SelectedLevel()));
    Ref<SceneObject> button = day.object().find("ButtonHolder");
    const bool startsAtOnce = day.StartLevelImmediately();
    co_await Press(button);
    Result = startsAtOnce ? "OnLevelStarted" : "OnSmithOpened";
}

// The next day is counted on Normal; Hard has only half as many.
Routine WexaData_SelectNextLevelTest::Test() {
    Profile::SetSelectedSetting(Profile::MaxSetting());
    Profile::SetSelectedDifficulty(LevelDifficulty::Normal);
    Profile::SetSelectedLevel(Profile::NextLevelIndexInMaxSetting());
    co_await nextFrame();
}

}  // namespace Mirk
