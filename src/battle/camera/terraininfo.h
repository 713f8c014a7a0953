// TerrainInfo: moves an object once along a soft curve through all given points, and then switches itself off. So a camera
// flies over the land before a battle.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class TerrainInfo final : public BaseBehaviour {
public:
    std::vector<vec3> Points;       // in the world
    Ref<Transform> ControlObject;   // that is moved
    float Duration = 1;             // seconds of game time

    void StartMove();
    void MirkAwake() override;
    void onFrame() override;
    static void describe(Types&);

private:
    std::vector<vec3> curve_;
    float time_ = 0;
};

}  // namespace Mirk
