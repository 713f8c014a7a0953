#include "game/battle/battletest.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menustatgui.h"

namespace Mirk {
namespace {

struct StatBar : BattleTest {};

// A counter that changes while its side is away brings that in, and lets it go a second after the last one has arrived.
TEST_F(StatBar, CountersComeCountAndGo) {
    auto& bar = *MenuStatGUI::Instance();
    auto seen = [&](const char* path) { return bar.object().find(path)->activeInScene(); };
    auto number = [&](const char* path) { return bar.object().find(path)->get<engine::Text>()->text(); };
    play(5);
    Profile::AddGold(50);
    play(10);
    EXPECT_FALSE(seen("Right"));     // not over a battle
    game().EndCurrentGame(LevelEndType::Restart);
    Profile::AddGold(50);
    play(10);
    EXPECT_FALSE(seen("Right"));     // nor over the next one
    engine::scenes().loadOnly("heath");
    Profile::AddGold(50);
    Profile::AddXP(30);
    play(10);
    EXPECT_TRUE(seen("Right") && seen("Left"));
    EXPECT_TRUE(playUntil([&] { return number("Right/Gold/Number") == std::to_string(Profile::Gold()); }, 400));
    EXPECT_EQ(number("Left/XP/Bar/Numbers/Gathered"), "30");
    play(30);
    EXPECT_TRUE(seen("Right"));
    play(120);
    EXPECT_FALSE(seen("Right") || seen("Left"));

    bar.Show(StatSide::Both, true);  // a screen has brought them: they stay
    Profile::AddGold(5);
    play(300);
    EXPECT_TRUE(seen("Right") && seen("Left"));
    bar.Hide();
    play(60);
    EXPECT_FALSE(seen("Right") || seen("Left"));
}

// Who goes from a result to the smith may be paid on the way: its counter has just come to rest, or runs on there.
TEST_F(StatBar, TheLevelLeavesRoomForTheWayBackFromTheSmiths) {
    Profile::CompleteAllTutorials();
    MainMenuControl::FirstScreenSmith = true;
    for (int wait : {10, 100}) {
        engine::scenes().loadOnly("heath");
        Profile::AddXP(30);
        play(wait);
        engine::scenes().loadOnly("Main_menu");
        play(300);
        EXPECT_TRUE(MenuStatGUI::Instance()->RightVisible());
        EXPECT_FALSE(MenuStatGUI::Instance()->LeftVisible()) << wait;
    }
    MainMenuControl::FirstScreenSmith = false;
}

}  // namespace
}  // namespace Mirk
