// Real OpenGL without a window, one for all measurements that draw, and the engine's types.
#pragma once
#include <SDL2/SDL.h>
#include "engine/device/folders.h"
#include "engine/engine.h"
#include "engine/render/glname.h"
#include "engine/render/render.h"

namespace engine {

// Can be called by each benchmark: types, folder and size are set every time, the context is made
// only once and then stays until the program ends.
inline void openScreen(void (*describeMore)(Types&) = nullptr) {
    static Types types;
    describeEngine(types);
    if (describeMore) describeMore(types);
    Resources::setFolder(programFolder() + "/assets");
    renderer().setScreen(1280, 720);
    if (contextPresent()) return;
    // SDL chooses its video driver in SDL_Init, so this has to come before it.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    SDL_Init(SDL_INIT_VIDEO);
    // SDL reads these attributes when it creates the window and the context; set later they would
    // have no effect on them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_Window* window = SDL_CreateWindow("bench", 0, 0, 1280, 720, SDL_WINDOW_OPENGL);
    if (!window || !SDL_GL_CreateContext(window)) throw std::runtime_error(SDL_GetError());
}

}  // namespace engine
