// What the scene of a level says about itself.
#pragma once
#include "app/singletons/singleton.h"

namespace Mirk {

class SceneManager : public BaseSingleton<SceneManager> {
public:
    int32_t PathIndexToUse = 0;            // its set of lanes, and its variant of each arrow
    std::vector<vec3> CameraPositions;     // of the camera's rig, for each faced lane

    static void describe(Types& types) {
        auto d = types.add<SceneManager, BaseBehaviour, ISingleton>("SceneManager");
        FIELD(d, PathIndexToUse);
        FIELD(d, CameraPositions);
    }
};

}  // namespace Mirk
