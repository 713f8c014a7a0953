/*
 * Lays out five lanes for each set in the source, as a fan around the origin. The lanes share the
 * same distances and differ only by their angle, apart from the one that may get a leap. The
 * distances and the angle between lanes are read once from the root and hold for all sets.
 */
#include "tables/lanes.h"
#include <algorithm>

namespace tools {

PathDatabase lanes(Source& source) {
    constexpr size_t count = 5;
    std::vector<float> away = source.numbers(source.root(), "away", 4);
    float between = source.number(source.root(), "between");
    PathDatabase table;
    for (pugi::xml_node set : source.root().children("set")) {
        LevelPathways lanes;
        lanes.BasePoint = {-source.number(set, "ends"), 0, 0};
        std::vector<float> traps = source.numbers(set, "traps", 3);
        std::vector<vec3>* paths[count] = {&lanes.Path1, &lanes.Path2, &lanes.Path3, &lanes.Path4, &lanes.Path5};
        std::vector<float>* trapPaths[count] = {&lanes.Path1Traps, &lanes.Path2Traps, &lanes.Path3Traps, &lanes.Path4Traps, &lanes.Path5Traps};
        for (size_t lane = 0; lane < count; ++lane) {
            // Lane 2 is the middle one and isn't turned. With 0.3 between them, the five lie at
            // -0.6, -0.3, 0, 0.3 and 0.6.
            quat turn = turnAbout({0, 1, 0}, (float(lane) - 2) * between);
            for (float distance : away) paths[lane]->push_back(turn * vec3(-distance, 0, 0));
            *trapPaths[lane] = traps;
        }
        if (set.attribute("leap")) {
            std::vector<float> leap = source.numbers(set, "leap", 3);
            // A leap is a lane counted from 0, a distance and a height. The distance has to equal
            // one of those in away; otherwise the index becomes away.size() and the test below
            // turns it down. The first and last points are turned down as well, since both
            // neighbours are raised too.
            const size_t at = size_t(std::ranges::find(away, leap[1]) - away.begin());
            source.must(leap[0] >= 0 && leap[0] < float(count) && at > 0 && at + 1 < away.size(), set, "leaps where no point of a lane is");
            std::vector<vec3>& path = *paths[size_t(leap[0])];
            path[at].y = leap[2];
            path[at - 1].y = path[at + 1].y = 0.11f * leap[2];  // else the curve would dip into the ground on both sides
        }
        lanes.GolemPoint = source.number(set, "sentry");
        source.must(lanes.GolemPoint > 0.5f, set, "leaves the sentry no room to shoot");
        lanes.OffScreenPoints.assign(count, source.number(set, "seen"));
        lanes.GoblinMinerPoints.assign(count, source.number(set, "miner"));
        lanes.GoblinMagePoints.assign(count, source.number(set, "mage"));
        lanes.FlyingPoints.assign(count, source.number(set, "flyers"));
        // paths and trapPaths point into lanes, so nothing may go through them after this move.
        table.LevelPathwayses.push_back(std::move(lanes));
    }
    return table;
}

}  // namespace tools
