/*
 * Adds the described classes of the economy to the registry it is given, each through its own
 * describe; one that is not called here is not added by this function.
 */
#include "economy/types.h"
#include "economy/rewards/achievements.h"
#include "economy/rewards/missions.h"
#include "economy/services/buildinformation.h"
#include "economy/services/crosspromotioncontroller.h"
#include "economy/services/socialsettings.h"
#include "economy/shop/dynamiciapcontroller.h"

namespace Mirk {

void describeEconomy(Types& types) {
    Missions::describe(types);
    Achievements::describe(types);
    DynamicIAPRuntimeSetting::describe(types);
    CrossPromotionController::describe(types);
    SocialSettings::describe(types);
    AndroiBuildInformationData::describe(types);
}

}  // namespace Mirk
