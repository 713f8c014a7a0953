#include "tables/lanes.h"

namespace tools {

PathDatabase lanes(Source& source) {
    constexpr size_t count = 5;
    std::vector<float> away = source.numbers(source.root(), "away", 4);
    float between = source.number(source.root(), "between");
    PathDatabase table;
    for (pugi::xml_node set : source.root().children("set")) {
        LevelPathways lanes;
        lanes.BasePoint = {-3, 0, 0};
        std::vector<float> traps = source.numbers(set, "traps", 3);
        std::vector<vec3>* paths[count] = {&lanes.Path1, &lanes.Path2, &lanes.Path3, &lanes.Path4, &lanes.Path5};
        std::vector<float>* trapPaths[count] = {&lanes.Path1Traps, &lanes.Path2Traps, &lanes.Path3Traps, &lanes.Path4Traps, &lanes.Path5Traps};
        for (size_t lane = 0; lane < count; ++lane) {
            quat turn = turnAbout({0, 1, 0}, (float(lane) - 2) * between);
            for (float distance : away) paths[lane]->push_back(turn * vec3(-distance, 0, 0));
            *trapPaths[lane] = traps;
        }
        lanes.GolemPoint = source.number(set, "sentry");
        lanes.OffScreenPoints.assign(count, source.number(set, "seen"));
        lanes.GoblinMinerPoints.assign(count, source.number(set, "miner"));
        lanes.GoblinMagePoints.assign(count, source.number(set, "mage"));
        lanes.FlyingPoints.assign(count, source.number(set, "flyers"));
        table.LevelPathwayses.push_back(std::move(lanes));
    }
    return table;
}

}  // namespace tools
