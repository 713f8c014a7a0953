// The drawing of a frame: every camera in its order, each followed by the canvases that belong to it, then the ui
// that lies over everything. The ui stands above this layer and hangs itself into `ui`.
#pragma once
#include <functional>
#include <span>
#include <string>
#include <vector>
#include "engine/core/type.h"
#include "engine/render/material.h"
#include "engine/render/mesh.h"
#include "engine/render/rendertexture.h"

namespace engine {

class Camera;
class DrawList;
class Renderer;

struct FlatVertex {
    vec3 position{0};
    Color32 color{255, 255, 255, 255};  // premultiplied
    vec2 uv{0};
};

// A run of triangles that one draw call takes.
struct FlatPart {
    Material* material = nullptr;
    Texture* texture = nullptr;         // in place of the material's _MainTex; null: the material's own
    int firstIndex = 0, indexCount = 0;
    const Rect* clip = nullptr;         // in pixels of the target, from its lower left corner
};

struct UiSlot {
    std::function<void(Camera&)> drawCanvases;  // world and camera canvases, after what the camera sees
    std::function<void()> drawOverlay;          // over everything
};

class Rendering {
public:
    // smooth: with softened edges. A graphics card always draws so; without one it takes several times as long.
    void drawFrame(bool smooth = false);
    void drawCamera(Camera& camera);
    UiSlot ui;

    // Where frames are drawn: the window, in pixels. The device sets it.
    void setScreen(int width, int height);
    int width() const { return width_; }
    int height() const { return height_; }
    int samples() const { return smooth_ ? 4 : 0; }  // for each pixel of the frame; see RenderTexture

    // For those who draw triangles of their own, as the ui does: the view first, then any number of batches.
    void setView(const mat4& viewProjection, vec3 eye = vec3(0));
    void setPixelView();                        // x and y in pixels of the target, from its lower left corner
    void draw(std::span<const FlatVertex> vertices, std::span<const uint16_t> indices, std::span<const FlatPart> parts);
    long partsDrawn = 0;                        // by these, ever: each is a draw call

    // Null: the screen.
    void setTarget(RenderTexture* target);
    RenderTexture* target() const { return target_.get(); }
    int targetWidth() const { return target_ ? target_->width() : width_; }
    int targetHeight() const { return target_ ? target_->height() : height_; }
    void clear(Color color, bool depth = true);

    // Draws a texture through a pass of a material onto a part of the target (null: the screen); the rest stays.
    // part: in pixels from the lower left corner; all of it where none is given.
    void blit(Texture& from, RenderTexture* to, Material* material = nullptr, int pass = 0, const Rect* part = nullptr);

    // The frame as it stands, before it is shown. False when the file can't be written.
    bool screenshot(const std::string& file);

    void invertCulling(bool on);                // for cameras with a mirrored projection, around their drawing

    // Cameras and renderers come and go by themselves as they are enabled and disabled.
    const std::vector<Ref<Camera>>& cameras();  // in the order of drawing
    void add(Camera& camera);
    void remove(Camera& camera);
    void add(Renderer& renderer);
    void remove(Renderer& renderer);

    struct Buffers;                             // what this folder keeps on the graphics card
    Buffers& buffers();

private:
    void tellVisible();
    int width_ = 1280, height_ = 720;
    Ref<RenderTexture> target_;
    std::vector<Ref<Camera>> cameras_, drawn_;
    std::vector<Ref<Renderer>> renderers_;
    std::vector<std::unique_ptr<DrawList>> lists_;  // one for each camera within a camera
    size_t depth_ = 0;
    Asset<RenderTexture> smooth_;
    std::shared_ptr<Buffers> buffers_;
};
Rendering& renderer();

Asset<Material> usualMaterial(std::string_view shader);  // one for all who have no material of their own

bool writePng(const std::string& file, int width, int height, std::span<const uint8_t> rgbaFromBottomUp);

void describeRender(Types& types);

}  // namespace engine
