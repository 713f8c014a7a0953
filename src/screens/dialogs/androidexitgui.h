// AndroidExitGUI: the back key asks whether to leave the game, which stands still meanwhile. It asks only while fingers are free:
// what waits for time to pass would never end otherwise.
#pragma once
#include "foundation/mirk.h"

namespace Mirk {

class AndroidExitGUI {
public:
    static void OnBackKey();                   // asks; the next press takes the question away
    static void Show();                        // a second time: nothing happens
    static bool IsVisible();
};

}  // namespace Mirk
