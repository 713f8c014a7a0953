/*
 * Gives a texture the framebuffers needed to draw into it, built at first use, and lends temporary
 * ones from a pool. With several samples, drawing goes into a separate colour buffer, and the
 * texture shows it only after resolve(). A pooled texture is free once the pool alone holds it, so
 * dropping the handle gives it back.
 */
#include "engine/render/rendertexture.h"
#include <stdexcept>
#include <epoxy/gl.h>
#include "engine/render/render.h"

namespace engine {
namespace {
std::vector<std::shared_ptr<RenderTexture>>& pool() {
    static auto* pool = new std::vector<std::shared_ptr<RenderTexture>>;
    return *pool;
}
constexpr int keptFrames = 120;
}  // namespace

RenderTexture::RenderTexture(int width, int height, bool depth, int samples)
    : Texture(width, height), depth_(depth), samples_(samples) {}

Asset<RenderTexture> RenderTexture::temporary(int width, int height, bool depth) {
    for (auto& texture : pool())
        if (texture.use_count() == 1 && texture->width_ == width && texture->height_ == height && texture->depth_ == depth) {
            texture->unusedFrames_ = 0;
            // The last user may have attached a foreign depth buffer; this puts its own back.
            if (texture->borrowsDepth_) texture->shareDepth(nullptr);
            texture->setFilter(Filter::Bilinear);
            texture->setWrap(Wrap::Clamp);
            texture->clear();
            return texture;
        }
    auto texture = std::make_shared<RenderTexture>(width, height, depth);
    pool().push_back(texture);
    texture->clear();
    return texture;
}

// Called once a frame, so it counts frames: a texture goes at the 121st in a row without a user.
void RenderTexture::trimPool() {
    std::erase_if(pool(), [](auto& texture) {
        texture->unusedFrames_ = texture.use_count() == 1 ? texture->unusedFrames_ + 1 : 0;
        return texture->unusedFrames_ > keptFrames;
    });
}

void RenderTexture::build() {
    GLuint texture = id();
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    if (samples_ > 1) {
        glBindRenderbuffer(GL_RENDERBUFFER, colorBuffer_);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples_, GL_RGBA8, width_, height_);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colorBuffer_);
        // The texture hangs on a second framebuffer, the goal of resolve(). The first is bound
        // again so that the depth buffer joins it.
        glBindFramebuffer(GL_FRAMEBUFFER, resolved_);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    } else {
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    }
    if (depth_) {
        glBindRenderbuffer(GL_RENDERBUFFER, depthBuffer_);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples_ > 1 ? samples_ : 0, GL_DEPTH24_STENCIL8, width_, height_);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depthBuffer_);
    }
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        throw std::runtime_error("the graphics driver refuses a render texture");
}

uint32_t RenderTexture::framebuffer() {
    if (!framebuffer_.made()) build();
    return framebuffer_;
}

// Null gives back its own depth buffer, if it has one. Leaves this framebuffer bound, so setTarget
// has to follow before drawing elsewhere.
void RenderTexture::shareDepth(RenderTexture* other) {
    if (other && (other->width_ != width_ || other->height_ != height_ || other->samples_ != samples_ || !other->depth_))
        throw std::runtime_error("only a render texture of the same kind can lend its depth");
    // The lender's depth buffer has no storage until it is built.
    if (other) other->framebuffer();
    borrowsDepth_ = other;
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER,
                              other ? other->depthBuffer_.get() : depth_ ? depthBuffer_.get() : 0);
}

// Puts the former target back, so it can be called in the middle of drawing.
void RenderTexture::clear(Color color) {
    RenderTexture* before = renderer().target();
    renderer().setTarget(this);
    renderer().clear(color);
    renderer().setTarget(before);
}

void RenderTexture::resolve() {
    // Only a built texture with several samples has this framebuffer; for others there is nothing
    // to do.
    if (!resolved_.made()) return;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer_);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, resolved_);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// Rows come from the bottom up, as writePng takes them. With several samples the resolved
// framebuffer is read, since glReadPixels can't read a multisampled one.
std::vector<uint8_t> RenderTexture::read() {
    resolve();
    std::vector<uint8_t> pixels(size_t(width_) * height_ * 4);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, resolved_.made() ? resolved_.get() : framebuffer());
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
}

}  // namespace engine
