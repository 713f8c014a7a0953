// Steps from the yard into a battle: to an archer's map, and to the day that is chosen there.
#pragma once
#include "devtools/walks/uitest.h"

namespace Mirk {

class OpenStoryTest : public UITest {                    // of the selected map
    Routine Test() override;
};

class DaySelectTest : public UITest {                    // the selected one
    Routine Test() override;
    std::vector<std::string_view> Results() const override { return {"OnLevelStarted", "OnSmithOpened"}; }
};

class WexaData_SelectNextLevelTest : public UITest {     // the furthest that the player can reach
    Routine Test() override;
};

}  // namespace Mirk
