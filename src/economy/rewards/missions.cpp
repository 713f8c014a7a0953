/*
 * Finds a mission's settings by the category it counts, and names the fields that are described
 * for the settings file.
 */
#include "economy/rewards/missions.h"
#include <stdexcept>
#include "foundation/lists/search.h"

namespace Mirk {

const MissionData& Missions::Get(int32_t category) const {
    int found = FindIndex(MissionDatas, [&](auto& data) { return data.ID4 == category; });
    // The caller gets a reference into MissionDatas, so there is nothing to hand out for an
    // unknown kind.
    if (found < 0) throw std::out_of_range("settings/Missions.xml has no mission of kind " + std::to_string(category));
    return MissionDatas[size_t(found)];
}

void Missions::describe(Types& types) {
    {
        auto d = types.add<MissionData>("MissionData");
        FIELD(d, ID4);
        FIELD(d, Description);
        FIELD(d, Icon);
        FIELD(d, RewardPer1);
    }
    auto d = types.add<Missions>("Missions");
    FIELD(d, MissionDatas);
}

}  // namespace Mirk
