// What lies over what, from below to above: the one list in which every panel, dialog and sign has its place. There are two orders, and all
// overlays lie over all panels. Whoever adds something takes a place that is there, or puts a new one between its neighbours.
//
// Templates that bring their own canvas say the number: Battle/Hud lies at 3 and 8 of the panels; of the overlays Devtools/TestAdGUI at
// 19999, Kit/Focus at 32000 and Devtools/DebugUI at 32767.
#pragma once

namespace Mirk {

enum class PanelLayer : int {      // on ScreenSpaceCanvas
    BlurredWorld = 0,              // the picture in place of the world, behind everything
    Battle = 3,                    // the display of a level, and what a lesson points out there
    OverBattle = 4,                // traps to be placed, and who speaks in a battle
    Pause = 5,                     // and the name of the day
    OverPause = 8,                 // the pause button, which also ends it
    Days = 9,                      // of a map; the result of a survival play
    Panel = 10,                    // all that says nothing else
    Victory = 11,
    OverVictory = 12,              // a new level; also signing in, over the options
    Experience = 50,
    Statistics = 51,
    Chosen = 75,                   // what chests hold: over the panel that leads there
    MenuButtons = 80,
    OverMenu = 90,                 // offers, other games and what goes into a bow's slot, while the menu's buttons wait
    Speaker = 95,                  // who speaks in the yard
    SystemDialog = 110,
    Compensation = 200,
    Default = 1000,
    Explanation = 1010,
};

enum class OverlayLayer : int {    // on OverlayCanvas
    BlackScreen = -1,
    Default = 0,
    Dialog = 75,                   // what is bought, confirmed and asked
    Purse = 100,                   // level, kills, gold and gems
    Shop = 101,                    // just over the purse, which stays in sight
    PauseDialog = 110,
    ShopDialog = 211,
    Finger = 1000,                 // shows what to press
    Achievement = 1001,
    Notification = 1005,
    Exit = 20000,                  // whether to leave the game
};

}  // namespace Mirk
