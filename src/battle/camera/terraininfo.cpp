/*
 * Moves ControlObject along a curve through Points within Duration. The behaviour sleeps from
 * waking until StartMove enables it, and disables itself at the end.
 */
#include "battle/camera/terraininfo.h"
#include "battle/lanes.h"

namespace Mirk {

void TerrainInfo::MirkAwake() {
    BaseBehaviour::MirkAwake();
    enable(false);
}
void TerrainInfo::StartMove() {
    // Built anew at each start, so a call during a move begins again from the first point.
    curve_ = SplinePointGenerator(Points);
    time_ = 0;
    enable(true);
}
void TerrainInfo::onFrame() {
    time_ += time.delta;
    float share = std::min(time_ / Duration, 1.f);
    ControlObject->setPosition(Interpolation(curve_, share));
    if (share == 1) enable(false);
}

void TerrainInfo::describe(Types& types) {
    auto d = types.add<TerrainInfo, BaseBehaviour>("TerrainInfo");
    FIELD(d, Points);
    FIELD(d, ControlObject);
    FIELD(d, Duration);
    ACTION(d, StartMove);
}

}  // namespace Mirk
