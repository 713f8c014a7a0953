/*
 * Gives out the lanes of a map's set by number, so that callers needn't know the separately named
 * fields. Lanes count from 0, so lane 0 is Path1 and lane 4 is Path5. An unknown lane gives an
 * empty span, while an unknown set throws.
 */
#include "content/tables/pathdatabase.h"
#include <stdexcept>

namespace Mirk {

// The span looks into the set's own vector without copying, so it is good only as long as that
// vector stays unchanged.
std::span<const vec3> LevelPathways::GetPath(int lane) const {
    const std::vector<vec3>* paths[] = {&Path1, &Path2, &Path3, &Path4, &Path5};
    return lane >= 0 && lane < 5 ? *paths[lane] : std::span<const vec3>();
}
std::span<const float> LevelPathways::GetTrapPath(int lane) const {
    const std::vector<float>* paths[] = {&Path1Traps, &Path2Traps, &Path3Traps, &Path4Traps, &Path5Traps};
    return lane >= 0 && lane < 5 ? *paths[lane] : std::span<const float>();
}
const LevelPathways& PathDatabase::Get(int set) const {
    if (set < 0 || size_t(set) >= LevelPathwayses.size()) throw std::out_of_range("there is no set of lanes " + std::to_string(set));
    return LevelPathwayses[size_t(set)];
}

// The numbers don't follow the order of declaration, and the trap paths stand apart from their
// lanes (6 to 10 against 15 to 19). A new field needs a number that its class doesn't use yet.
void PathDatabase::describe(Types& types) {
    {
        auto d = types.add<LevelPathways>("LevelPathways");
        STORED(d, 1, BaseEditorPath1); STORED(d, 2, BaseEditorPath2); STORED(d, 3, BaseEditorPath3); STORED(d, 4, BaseEditorPath4);
        STORED(d, 5, BaseEditorPath5);
        STORED(d, 6, Path1); STORED(d, 7, Path2); STORED(d, 8, Path3); STORED(d, 9, Path4); STORED(d, 10, Path5);
        STORED(d, 11, BasePoint); STORED(d, 12, OffScreenPoints); STORED(d, 13, GoblinMinerPoints); STORED(d, 14, GoblinMagePoints);
        STORED(d, 15, Path1Traps); STORED(d, 16, Path2Traps); STORED(d, 17, Path3Traps); STORED(d, 18, Path4Traps);
        STORED(d, 19, Path5Traps); STORED(d, 20, GolemPoint); STORED(d, 21, FlyingPoints);
    }
    auto d = types.add<PathDatabase>("PathDatabase");
    STORED(d, 1, LevelPathwayses);
}

}  // namespace Mirk
