/*
 * Registers the types of the result screens in one pass, by calling the describe method of each.
 */
#include "screens/types.h"
#include "screens/results/arrowrewardgui.h"
#include "screens/results/enemiesdefeatedgui.h"
#include "screens/results/gameovergui.h"
#include "screens/results/levelrewardgui.h"
#include "screens/results/levelupgui.h"
#include "screens/results/survivalgui.h"
#include "screens/results/survivalinfogui.h"
#include "screens/results/trapgroupgui.h"
#include "screens/results/victorygui.h"
#include "screens/results/victoryrefillbutton.h"

namespace Mirk {

// ResultScreen goes before the three screens that name it as their base, and TrapGroupItem before
// the panel that has a field of it. A new result type needs its call added here.
void describeResults(Types& types) {
    ResultScreen::describe(types);
    VictoryGUI::describe(types);
    GameOverGUI::describe(types);
    SurvivalGUI::describe(types);
    VictoryStarGUI::describe(types);
    VictoryRefillButton::describe(types);
    LevelRewardGUI::describe(types);
    EnemiesDefeatedGUI::describe(types);
    TrapGroupItem::describe(types);
    TrapGroupGUI::describe(types);
    SurvivalInfoGUI::describe(types);
    ArrowRewardGUI::describe(types);
    LevelUpGUI::describe(types);
}

}  // namespace Mirk
