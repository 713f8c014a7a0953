// RaycastFilter: a component that can keep pointers away from its object and all below it.
#pragma once
#include "engine/core/math.h"

namespace engine {

class Camera;

class RaycastFilter {
public:
    virtual ~RaycastFilter() = default;
    virtual bool accepts(vec2 screenPoint, Camera* camera) const = 0;  // camera: null on an overlay
};

}  // namespace engine
