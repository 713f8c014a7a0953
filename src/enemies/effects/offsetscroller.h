// OffsetScroller: a picture that runs along over its object: water, a beam of light. Its renderer has a material of its own, with
// _MainTexRepeat (see engine/render/material.h).
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class OffsetScroller final : public BaseBehaviour {
public:
    vec2 speed{0};                   // pictures a second
    bool UseSharedMaterial = false;  // runs on all that have its material
    void onFrame() override;
    static void describe(Types&);

private:
    vec2 offset_{0};
};

}  // namespace Mirk
