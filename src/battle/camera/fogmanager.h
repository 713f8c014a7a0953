// FogManager: banks of mist that stand in the land. The fog of the light covers only what is far; a bank may come to stand right
// before the lens as the view turns, and is clear there.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/render/spriterenderer.h"

namespace Mirk {

class FogManager final : public BaseBehaviour {
public:
    static constexpr float TargetZ = 15;             // so far before the camera a bank has its own colour
    std::vector<Ref<SpriteRenderer>> FogTransforms;  // the banks

    void MirkAwake() override;
    void onLate() override;
    static void describe(Types&);

private:
    std::vector<float> original_;                    // how thick each is
};

}  // namespace Mirk
