/*
 * Tells whether an ability is open to the player yet, and registers its fields.
 */
#include "battle/abilities/abilityinfo.h"
#include "battle/tutorial/ibattlelessons.h"
#include "economy/lessons.h"

namespace Mirk {

bool AbilityInfo::IsEnabled() const {
    // With index 3 it opens while lesson 3 runs and stays open once that is completed.
    return TutorialIndex < 0 || TutorialIndex == BattleLessons::Current().Active() || Lessons::Current().IsCompleted(TutorialIndex);
}

void AbilityInfo::describe(Types& types) {
    auto d = types.add<AbilityInfo, Item>("AbilityInfo");
    FIELD(d, TutorialIndex);
    FIELD(d, Cooldown);
    FIELD(d, Duration);
}

}  // namespace Mirk
