/*
 * Sends the wolf to collect, as long as there is one and he can.
 */
#include "battle/abilities/graveyardnontowerability.h"
#include "battle/abilities/wolf.h"
#include "economy/rewards/dailymissionmanager.h"

namespace Mirk {

bool GraveyardNonTowerAbility::CanActivate() const { return Wolf::HasInstance() && Wolf::Instance->CanCollect(); }
void GraveyardNonTowerAbility::Activate() {
    DailyMissionManager::Consume(AchievementCategoryType::Use_Special_Ability_Wolf, 1);
    // Relies on CanActivate() having just said yes: the wolf isn't checked again here.
    Wolf::Instance->StartPickup();
}

void GraveyardNonTowerAbility::describe(Types& types) {
    types.add<GraveyardNonTowerAbility, BaseBehaviour, IIngameAbility>("GraveyardNonTowerAbility");
}

}  // namespace Mirk
