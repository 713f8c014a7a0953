/*
 * Feeds the main camera's field of view to the overload taking degrees.
 */
#include "foundation/scene/cameraextension.h"
#include "engine/render/camera.h"

namespace Mirk {

float GetCurrentTangent() {
    Camera* camera = Camera::main();
    return camera ? GetCurrentTangent(camera->fieldOfView) : 0;
}

}  // namespace Mirk
