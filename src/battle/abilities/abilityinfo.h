// What is set for one ability: its name, its picture and the price of a recharge, as every item has them, and its times.
#pragma once
#include "engine/core/clock.h"
#include "persistence/records/item.h"

namespace Mirk {

class AbilityInfo final : public Item {
public:
    int32_t TutorialIndex = -1;  // of the lesson that brings it; below 0: it is there from the start
    int64_t Cooldown = 0;        // until it is charged again, in ticks of the clock; only whole seconds count
    float Duration = 0;          // seconds of its effect, where that lasts

    int CooldownSeconds() const { return int(Cooldown / ticksPerSecond); }
    bool IsEnabled() const;
    static void describe(Types&);
};

}  // namespace Mirk
