/*
 * At each late update it turns about the y axis by the angle of the flat way to the main camera:
 * 90 degrees for a camera towards +x.
 */
#include "battle/camera/billboard.h"
#include "engine/render/camera.h"

namespace Mirk {

void Billboard::onLate() {
    Camera* camera = Camera::main();
    if (!camera) return;
    vec3 way = camera->transform().position() - transform().position();
    transform().setRotation(turnAbout({0, 1, 0}, std::atan2(way.x, way.z) * degrees));
}

}  // namespace Mirk
