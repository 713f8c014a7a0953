// NearDusk: what stands close before the camera is nearly black, so the light behind it shines. It gets its colour back as the camera
// turns away from it.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class NearDusk final : public BaseBehaviour {
public:
    float Dark = 10, Bright = 12.3f;     // distances
    Color Tint{0.7f, 0.68f, 0.74f, 1};

    void onLate() override;
    static void describe(Types&);
};

}  // namespace Mirk
