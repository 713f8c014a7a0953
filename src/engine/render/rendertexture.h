// RenderTexture: a texture that cameras and blits draw into.
#pragma once
#include "engine/render/texture.h"

namespace engine {

class RenderTexture : public Texture {
public:
    // samples: above 1 for smooth edges; what was drawn becomes the picture with resolve().
    RenderTexture(int width, int height, bool depth = true, int samples = 0);

    // One out of a pool, cleared to transparent black. It returns there when the last Asset lets go of it.
    static Asset<RenderTexture> temporary(int width, int height, bool depth = true);
    static void trimPool();                   // drops what nobody has used for a while; once a frame

    bool hasDepth() const { return depth_; }
    int samples() const { return samples_; }
    uint32_t framebuffer();
    // Draws into this colour with the depth of another one of the same size, until called with null.
    void shareDepth(RenderTexture* other);
    void clear(Color color = {});
    void resolve();                           // several samples for each pixel become one
    std::vector<uint8_t> read();              // Rgba, from the bottom up

private:
    void build();
    bool depth_;
    int samples_;
    GlName<GlKind::Framebuffer> framebuffer_, resolved_;
    GlName<GlKind::Renderbuffer> depthBuffer_, colorBuffer_;
    int unusedFrames_ = 0;
    bool borrowsDepth_ = false;
};

}  // namespace engine
