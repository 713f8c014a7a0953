/*
 * Makes and deletes OpenGL's things by kind, so that the GlName template needs no OpenGL header.
 * Its get() comes to makeGl on first use, its clear() to dropGl, which does nothing once the
 * context is gone.
 */
#include "engine/render/glname.h"
#include <SDL2/SDL.h>
#include <epoxy/gl.h>

namespace engine {

bool contextPresent() { return SDL_GL_GetCurrentContext() != nullptr; }

// Needs a current context. glCreateProgram returns its name, the others write theirs through the
// pointer.
uint32_t makeGl(GlKind kind) {
    GLuint name = 0;
    switch (kind) {
        case GlKind::Texture: glGenTextures(1, &name); break;
        case GlKind::Buffer: glGenBuffers(1, &name); break;
        case GlKind::VertexArray: glGenVertexArrays(1, &name); break;
        case GlKind::Framebuffer: glGenFramebuffers(1, &name); break;
        case GlKind::Renderbuffer: glGenRenderbuffers(1, &name); break;
        case GlKind::Program: name = glCreateProgram(); break;
    }
    return name;
}

// The caller has set its own name to 0 by then.
void dropGl(GlKind kind, uint32_t name) {
    if (!contextPresent()) return;  // it went with its context
    switch (kind) {
        case GlKind::Texture: glDeleteTextures(1, &name); break;
        case GlKind::Buffer: glDeleteBuffers(1, &name); break;
        case GlKind::VertexArray: glDeleteVertexArrays(1, &name); break;
        case GlKind::Framebuffer: glDeleteFramebuffers(1, &name); break;
        case GlKind::Renderbuffer: glDeleteRenderbuffers(1, &name); break;
        case GlKind::Program: glDeleteProgram(name); break;
    }
}

}  // namespace engine
