// GlName: one of OpenGL's things, made on first use and let go with its owner. Pictures, materials and meshes can be
// loaded and changed without a context, as the checker of the assets and most tests do.
#pragma once
#include <cstdint>
#include <utility>

namespace engine {

bool contextPresent();  // is there an OpenGL to draw with?

enum class GlKind { Texture, Buffer, VertexArray, Framebuffer, Renderbuffer, Program };
uint32_t makeGl(GlKind kind);
void dropGl(GlKind kind, uint32_t name);

template <GlKind kind>
class GlName {
public:
    GlName() = default;
    GlName(GlName&& other) noexcept : name_(std::exchange(other.name_, 0)) {}
    GlName& operator=(GlName&& other) noexcept {
        std::swap(name_, other.name_);
        return *this;
    }
    ~GlName() { clear(); }

    uint32_t get() {
        if (!name_) name_ = makeGl(kind);
        return name_;
    }
    operator uint32_t() { return get(); }
    bool made() const { return name_ != 0; }
    void clear() {
        if (name_) dropGl(kind, std::exchange(name_, 0));
    }

private:
    uint32_t name_ = 0;
};

}  // namespace engine
