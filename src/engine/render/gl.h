// Names of OpenGL's things, let go when their owner goes. Only the .cpp files of this folder include this.
#pragma once
#include <utility>
#include <epoxy/gl.h>
#include "engine/render/context.h"

namespace engine {

enum class GlKind { Texture, Buffer, VertexArray, Framebuffer, Renderbuffer };

// The kind is part of the type, so a buffer's name can't be moved into a texture's. A move leaves
// 0 behind, and as declaring moves rules out copies, no two owners delete one name.
template <GlKind kind>
class GlName {
public:
    GlName() = default;
    GlName(GlName&& other) noexcept : name_(std::exchange(other.name_, 0)) {}
    // The old name isn't deleted here: it goes to other and lives until that one is cleared or
    // destroyed.
    GlName& operator=(GlName&& other) noexcept {
        std::swap(name_, other.name_);
        return *this;
    }
    ~GlName() { clear(); }

    // The first call needs a current context.
    GLuint get() {  // made on first use
        if (!name_) make();
        return name_;
    }
    // Makes nothing; 0 before the first get().
    GLuint current() const { return name_; }
    explicit operator bool() const { return name_ != 0; }
    void clear() {
        if (!name_) return;
        // Emptied before the context is looked for, so that even without one a later get() makes a
        // new name instead of handing out a dead one.
        GLuint name = std::exchange(name_, 0);
        if (!contextPresent()) return;  // it went with its context
        if constexpr (kind == GlKind::Texture) glDeleteTextures(1, &name);
        else if constexpr (kind == GlKind::Buffer) glDeleteBuffers(1, &name);
        else if constexpr (kind == GlKind::VertexArray) glDeleteVertexArrays(1, &name);
        else if constexpr (kind == GlKind::Framebuffer) glDeleteFramebuffers(1, &name);
        else glDeleteRenderbuffers(1, &name);
    }

private:
    void make() {
        if constexpr (kind == GlKind::Texture) glGenTextures(1, &name_);
        else if constexpr (kind == GlKind::Buffer) glGenBuffers(1, &name_);
        else if constexpr (kind == GlKind::VertexArray) glGenVertexArrays(1, &name_);
        else if constexpr (kind == GlKind::Framebuffer) glGenFramebuffers(1, &name_);
        else glGenRenderbuffers(1, &name_);
    }
    GLuint name_ = 0;
};

}  // namespace engine
