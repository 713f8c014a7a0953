// CommonButtonActions: what buttons of several screens do alike: leave a level, play it again, go on to the next one, and the offer
// to play on at once for an advert or gems. Nothing happens while another scene is being loaded, and nobody goes without an arrow.
#pragma once
#include <functional>
#include <string_view>
#include "foundation/mirk.h"

namespace Mirk {

class CommonButtonActions {
public:
    static void OnMenuButton();         // the yard with the archers
    static void OnSmithButton();        // the yard, at the smith's
    static void OnRestartButton();
    static void OnNextLevelButton();    // nothing happens where the next day is still locked, or after a survival play
    static void OnStartGameButton();    // the selected day, unless it is locked
    static bool IsArmed();              // false: he has heard that he isn't
    static void AdvanceLevel();         // selects the next day of the map; the last one stays
    static void HandleSurvivalMode();   // ends it: the waiting time begins

    // Texts by their keys; the second one has a place for the price. A second offer closes the first.
    static constexpr int ReplayPrice = 20;
    static void OnReplayButton(std::function<void()> onSuccess, std::string_view watchKey, std::string_view payKey);
    static void CloseOffer();           // also when what it sells has come by itself
};

}  // namespace Mirk
