// WexaAnalytics: what can be counted about how the game is played. Whoever counts listens here; so far nobody does, and nothing leaves
// the player's computer.
#pragma once
#include <string_view>
#include "engine/core/event.h"
#include "foundation/mirk.h"

namespace Mirk {

class CompletedLevelHistory;
class Item;
enum class LevelEndType : int;

class WexaAnalytics {
public:
    static inline Event<LevelEndType, const CompletedLevelHistory&> TrackLevelFinish;  // of the story, however it ends
    static inline Event<const Item&> TrackPurchase;
    static inline Event<std::string_view> TrackReward;                                 // something out of a chest
};

}  // namespace Mirk
