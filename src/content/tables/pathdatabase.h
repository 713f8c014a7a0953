// The five lanes on which enemies come. A place on a lane is a progress: 0 far from the tower, 1 at it.
#pragma once
#include <span>
#include "engine/core/math.h"
#include "persistence/storage/loader.h"

namespace Mirk {

class LevelPathways {
public:
    std::span<const vec3> GetPath(int lane) const;        // empty: there is no such lane
    std::span<const float> GetTrapPath(int lane) const;

    std::vector<vec3> Path1, Path2, Path3, Path4, Path5;  // in the world; the first and the last point only steer
    vec3 BasePoint{0};                                    // where enemies end up at the tower
    std::vector<float> Path1Traps, Path2Traps, Path3Traps, Path4Traps, Path5Traps;
    float GolemPoint = 0;                                 // the sentry's place, on the middle lane

    // One for each lane: from there on an enemy is in sight; the miner comes up; the mage stops; flyers have arrived.
    std::vector<float> OffScreenPoints, GoblinMinerPoints, GoblinMagePoints, FlyingPoints;

    // By which an editor drew them. Of no use to the game, but kept when a table is rewritten.
    std::vector<vec3> BaseEditorPath1, BaseEditorPath2, BaseEditorPath3, BaseEditorPath4, BaseEditorPath5;
};

class PathDatabase final : public ByteLoader<PathDatabase> {
public:
    const LevelPathways& Get(int set) const;  // an error where the table has no such set
    std::vector<LevelPathways> LevelPathwayses;
    static void describe(Types&);
};

}  // namespace Mirk
