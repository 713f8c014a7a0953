// A fixture with real OpenGL and no window, for tests that look at drawn pixels.
#pragma once
#include <SDL2/SDL.h>
#include "engine/enginetest.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"

namespace engine {

// Tests that derive from this share one OpenGL context for the whole process, while each test sets
// the screen size anew.
class Graphics : public EngineTest {
protected:
    static constexpr int width = 64, height = 64;
    Graphics() {
        // Describes the render types just once, though this constructor runs for each test.
        if (!typeSlot<Camera>) describeRender(types);
        renderer().setScreen(width, height);
    }

    static void SetUpTestSuite() {
        // Runs for each suite that uses the fixture, but the static lets the setup happen once;
        // later suites see the same result.
        static bool once = [] {
            // SDL picks its video driver in SDL_Init, so this has to come first. Likewise the
            // attributes below must be set before the window is created.
            setenv("SDL_VIDEODRIVER", "offscreen", 1);
            if (SDL_Init(SDL_INIT_VIDEO)) return false;
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
            SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
            SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
            SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
            SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
            SDL_Window* window = SDL_CreateWindow("tests", 0, 0, width, height, SDL_WINDOW_OPENGL);
            if (!window || !SDL_GL_CreateContext(window)) return false;
            std::atexit([] {  // else the driver holds what reads as a leak
                SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
                SDL_Quit();
            });
            return true;
        }();
        ASSERT_TRUE(once) << SDL_GetError();
    }
    static Color32 pixel(RenderTexture& from, int x, int y) {
        auto all = from.read();
        // Four bytes to a pixel, row after row. Nothing checks the range, so x and y must lie
        // inside the texture.
        auto* p = &all[(size_t(y) * from.width() + x) * 4];
        return {p[0], p[1], p[2], p[3]};
    }
};

// GoogleTest finds this by the argument's namespace and prints colours with it when a comparison
// fails. The casts keep the bytes from coming out as characters.
inline void PrintTo(Color32 c, std::ostream* out) {
    *out << '(' << int(c.r) << ' ' << int(c.g) << ' ' << int(c.b) << ' ' << int(c.a) << ')';
}

}  // namespace engine
