// Whether there is an OpenGL context to draw with. Pictures, materials and meshes can be loaded and changed without
// one, as the checker of the assets and most tests do; they reach the graphics card when they are first drawn.
#pragma once

namespace engine {

bool contextPresent();

}  // namespace engine
