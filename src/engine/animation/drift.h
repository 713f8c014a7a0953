// Drift: what never quite rests, without a clip of its own: sails, clouds, mist.
#pragma once
#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

class Drift : public Component {
public:
    vec3 turn{0};        // degrees a second, on and on
    vec3 swing{0};       // degrees to each side
    float seconds = 60;  // one swing there and back

    void onWake() override;
    void onFrame() override;
    static void describe(Types&);

private:
    quat rest_{1, 0, 0, 0};
    double since_ = 0;
};

}  // namespace engine
