/*
 * Asks SDL whether a GL context is current on this thread.
 */
#include "engine/render/context.h"
#include <SDL2/SDL.h>

namespace engine {

bool contextPresent() { return SDL_GL_GetCurrentContext() != nullptr; }

}  // namespace engine
