// Steps that press one button of a screen. A button without a step of its own is pressed by its path:
//   {"FixtureType": "PressTest", "Data": {"Path": "MenuGUI/BottomPanel/Tab/Open"}}
#pragma once
#include "devtools/walks/uitest.h"

namespace Mirk {

class PressTest : public UITest {
    std::string Path;
    Routine Test() override { co_await Press(Path); }

public:
    static void describe(Types& types) {
        auto d = types.add<PressTest, UITest>("PressTest");
        FIELD(d, Path);
    }
};

class StartLevelTest : public UITest {
    Routine Test() override { co_await Press("MenuGUI/StartGameButton"); }
};
class OpenSmithTest : public UITest {
    Routine Test() override { co_await Press("MenuGUI/SmithButton"); }
};
class BackToMenuTest : public UITest {
    Routine Test() override { co_await Press("MenuGUI/MenuButton"); }
};
class BackToMenuFromLevelTest : public UITest {
    Routine Test() override { co_await Press("BottomPanel/MenuButton/MenuInput"); }
};
class RestartLevelTest : public UITest {
    Routine Test() override {
        co_await Press("BottomPanel/RestartButton");
        co_await seconds(3);                         // of the game's time: a pause holds it
    }
};
class Level_OpenPauseMenu : public UITest {
    Routine Test() override { co_await Press("GamePauseGUI/Debug/Pause"); }
};
class Level_PausePanel_PressMenuButton : public UITest {
    Routine Test() override { co_await Press("PauseGUI/Pause/Background/Buttons/MenuButton"); }
};

}  // namespace Mirk
