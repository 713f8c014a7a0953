/*
 * Registers the scene's own types, with Component ahead of Transform, which builds on it.
 */
#include "engine/scene/types.h"
#include "engine/core/math.h"
#include "engine/scene/world.h"

namespace engine {

void describeScene(Types& types) {
    types.interface<SceneObject>("SceneObject");
    Component::describe(types);
    Transform::describe(types);
}

}  // namespace engine
