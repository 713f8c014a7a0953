// Steps that wait until the game has come to a place.
#pragma once
#include "devtools/walks/uitest.h"

namespace Mirk {

class WaitforLevelToStart : public UITest {              // a battle is being loaded
    Routine Test() override;
    bool isOnItsWay();
};

class WaitforSceneStart : public UITest {                // the menu or a battle stands
    Routine Test() override;
    std::vector<std::string_view> Results() const override { return {"OnMainMenu", "OnGame"}; }
    bool stands();
};

class WaitforLevelEndTest : public UITest {              // without an outcome where the player has left
    Routine Test() override;
    std::vector<std::string_view> Results() const override { return {"OnVictory", "OnDefeat"}; }
    bool isOver();
};

}  // namespace Mirk
