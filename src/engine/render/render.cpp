/*
 * Draws a frame and keeps the GL state shared on the way. drawFrame picks the target, sends each
 * active camera through drawCamera, lets the ui draw on top, copies the result to the screen and
 * then reports which renderers were seen. drawCamera first collects what the renderers add to a
 * DrawList, then uploads the view and issues the draw calls. All of it lands where setTarget
 * points: null means the softened texture smooth_ while there is one, else the window. Colours are
 * premultiplied when cleared.
 */
#include "engine/render/render.h"
#include <map>
#include <epoxy/gl.h>
#include <png.h>
#include <glm/gtc/matrix_transform.hpp>
#include "engine/core/log.h"
#include "engine/render/buffers.h"
#include "engine/render/camera.h"
#include "engine/render/renderer.h"
#include "engine/scene/sceneobject.h"

namespace engine {

// Never deleted, so it is still there for code that runs during exit.
Rendering& renderer() {
    static auto* rendering = new Rendering;
    return *rendering;
}

// Runs at the first call of buffers(), so a context must be current. The vertex array remembers
// the layout and the index buffer; the colour bytes are normalised, so 255 arrives as 1.
Rendering::Buffers::Buffers() {
    glBindVertexArray(flat.get());
    glBindBuffer(GL_ARRAY_BUFFER, vertices.get());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices.get());
    auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
    for (int i : {0, 2, 4}) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(FlatVertex), at(offsetof(FlatVertex, position)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(FlatVertex), at(offsetof(FlatVertex, color)));
    glVertexAttribPointer(4, 2, GL_FLOAT, false, sizeof(FlatVertex), at(offsetof(FlatVertex, uv)));
    // The binding stays for good: uploadView replaces the contents of the buffer, not the buffer.
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, viewBuffer.get());
    glDepthFunc(GL_LEQUAL);
    glFrontFace(GL_CW);
    std::string_view name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    software = name.find("llvmpipe") != name.npos || name.find("softpipe") != name.npos;
}

void Rendering::Buffers::uploadView() {
    glBindBuffer(GL_UNIFORM_BUFFER, viewBuffer.get());
    glBufferData(GL_UNIFORM_BUFFER, sizeof view, &view, GL_STREAM_DRAW);
}

// The index binding belongs to the bound vertex array, so flat has to be bound first, or the
// indices would land in the buffer of another mesh.
void Rendering::Buffers::uploadFlat(const FlatVertex* data, size_t count, const void* order, size_t orderBytes) {
    glBindVertexArray(flat.get());
    glBindBuffer(GL_ARRAY_BUFFER, vertices.get());
    glBufferData(GL_ARRAY_BUFFER, count * sizeof(FlatVertex), data, GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, orderBytes, order, GL_STREAM_DRAW);
}

// Each row takes width texels, and width must be the same in every call, since only the rows are
// checked. The texture only grows, to powers of two from 16 on: 5 rows make 16, 17 make 32. Its
// storage can't be resized, so growing takes a new texture.
void Rendering::Buffers::uploadBones(const std::vector<vec4>& data, int width) {
    int rows = int(data.size()) / width;
    glActiveTexture(GL_TEXTURE0 + boneUnit);
    if (rows > boneRows) {
        boneRows = int(std::bit_ceil(unsigned(std::max(rows, 16))));
        bones.clear();
        glBindTexture(GL_TEXTURE_2D, bones.get());
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA32F, width, boneRows);
        for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
    }
    glBindTexture(GL_TEXTURE_2D, bones.get());
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, width, rows, GL_RGBA, GL_FLOAT, data.data());
}

Rendering::Buffers& Rendering::buffers() {
    if (!buffers_) buffers_ = std::make_shared<Buffers>();
    return *buffers_;
}

// All callers with the same shader name get the same material, so a change to it shows everywhere.
Asset<Material> usualMaterial(std::string_view shader) {
    static auto* made = new std::map<std::string, Asset<Material>, std::less<>>;
    auto found = made->find(shader);
    if (found == made->end()) found = made->emplace(shader, Material::make(shader)).first;
    return found->second;
}

// At least 1 by 1, so that a window of no size still gives a valid target.
void Rendering::setScreen(int width, int height) {
    width_ = std::max(1, width);
    height_ = std::max(1, height);
}

void Rendering::add(Camera& camera) { cameras_.emplace_back(&camera); }
void Rendering::remove(Camera& camera) { std::erase(cameras_, Ref<Camera>(&camera)); }
void Rendering::add(Renderer& renderer) { renderers_.emplace_back(&renderer); }
void Rendering::remove(Renderer& renderer) {
    renderer.seen_ = false;
    std::erase(renderers_, Ref<Renderer>(&renderer));
}

// Sorted only when an order has changed. The sort is stable: cameras of equal order keep the order
// in which they were added.
const std::vector<Ref<Camera>>& Rendering::cameras() {
    auto before = [](auto& a, auto& b) { return a->order < b->order; };  // which may change at any time
    if (!std::is_sorted(cameras_.begin(), cameras_.end(), before)) std::stable_sort(cameras_.begin(), cameras_.end(), before);  // costs memory
    return cameras_;
}

void Rendering::drawFrame(bool smooth) {
    if (!contextPresent()) return;
    // An own target: a window without a display never softens its edges.
    if (!smooth && buffers().software) smooth_ = nullptr;
    else if (!smooth_ || smooth_->width() != width_ || smooth_->height() != height_)
        smooth_ = std::make_shared<RenderTexture>(width_, height_, true, 4);
    // Comes after the choice of smooth_, since null leads to its framebuffer.
    setTarget(nullptr);
    clear({0, 0, 0, 1});
    for (auto& renderer : renderers_)
        if (renderer) renderer->seen_ = false;
    drawn_ = cameras();  // a hook may switch one on or off
    for (auto& camera : drawn_)
        if (camera && camera->activeAndEnabled()) drawCamera(*camera);
    setTarget(nullptr);
    if (ui.drawOverlay) guarded("drawing the ui", [&] { ui.drawOverlay(); });
    // The local handle keeps the texture alive while smooth_ is empty; without emptying it, blit
    // would draw the texture into itself.
    if (Asset<RenderTexture> drawn = smooth_) {
        drawn->resolve();
        smooth_ = nullptr;  // now the screen itself is meant
        blit(*drawn, nullptr);
        smooth_ = drawn;
    }
    // Only after the last camera, so that a renderer seen by one camera and missed by another
    // isn't told twice.
    tellVisible();
    RenderTexture::trimPool();
}

// Listeners may add or remove renderers, so this goes by index and holds a copy of the Ref.
// visible_ changes before the event, so that a listener asking visible() gets the new answer.
void Rendering::tellVisible() {
    for (size_t i = 0; i < renderers_.size(); ++i) {
        Ref<Renderer> renderer = renderers_[i];
        if (!renderer || renderer->seen_ == renderer->visible_) continue;
        renderer->visible_ = renderer->seen_;
        renderer->visibleChanged(renderer->visible_);
    }
}

// May be called again from within itself, say from a renderer's draw(). Hooks may destroy the
// camera, hence the checks of alive.
void Rendering::drawCamera(Camera& camera) {
    if (!contextPresent()) return;
    Ref<Camera> alive(&camera);
    auto tell = [&](void (Component::*hook)(Camera&), const char* where) {
        for (size_t i = 0; alive && i < camera.object().components().size(); ++i)
            if (Component* c = camera.object().components()[i]; c->activeAndEnabled()) guarded(where, [&] { (c->*hook)(camera); }, c);
    };
    tell(&Component::onBeforeRender, "before rendering");
    if (!alive) return;

    Ref<RenderTexture> before = target_;
    Asset<RenderTexture> target = camera.target();
    setTarget(target.get());
    if (camera.clearFlags != ClearFlags::Nothing) {
        // glClear leaves the depth as it is while the depth mask is off.
        glDepthMask(true);
        Color c = camera.background;
        glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | (camera.clearFlags == ClearFlags::Color ? GL_COLOR_BUFFER_BIT : 0));
    }

    // Each nested camera takes the next list. The lists are held by pointer, so the outer
    // reference stays valid when lists_ grows.
    if (depth_ == lists_.size()) lists_.push_back(std::make_unique<DrawList>());
    DrawList& list = *lists_[depth_++];
    list.begin(camera);
    // Leaves out small things right before the eye. With a clearance of 0.5, a box with extents of
    // 0.2 at distance 0.3 is skipped, while one with extents of 5 is drawn. At 0 nothing is
    // skipped.
    auto sticksInLens = [&](const Bounds& b) {
        return std::max({b.extents.x, b.extents.y, b.extents.z}) < camera.clearance && glm::distance(b.center, list.eye) < camera.clearance;
    };
    for (size_t i = 0; i < renderers_.size(); ++i) {
        Renderer* renderer = renderers_[i].get();
        if (!renderer || !(camera.layers >> renderer->object().layer() & 1)) continue;
        Bounds bounds = renderer->bounds();
        if (!list.sees(bounds) || sticksInLens(bounds)) continue;
        renderer->seen_ = true;
        guarded("drawing", [&] { renderer->draw(list); }, renderer);
    }

    // Filled only after the renderers were asked: one that drew another camera meanwhile has
    // overwritten this shared view.
    auto& b = buffers();
    b.view.viewProjection = list.viewProjection();
    b.view.eye = vec4(list.eye, 1);
    vec2 size = camera.size();
    b.view.rayCorner = vec4(camera.screenRay({0, 0}).direction, 0);
    // Differences from the first corner: rayCorner + rayAcross is the direction at (size.x, 0),
    // rayCorner + rayUp the one at (0, size.y).
    b.view.rayAcross = vec4(camera.screenRay({size.x, 0}).direction, 0) - b.view.rayCorner;
    b.view.rayUp = vec4(camera.screenRay({0, size.y}).direction, 0) - b.view.rayCorner;
    b.view.surroundings = list.surroundings;
    b.uploadView();
    guarded("drawing", [&] {
        list.drawOpaque();
        if (list.sky) {
            glBindVertexArray(b.none.get());
            for (int pass = 0; pass < list.sky->shader()->passes(); ++pass) {
                list.sky->use(pass);
                list.sky->shader()->drawScreen();
            }
        }
        list.drawRest();
    });
    // The list is done with, so cameras drawn from the ui or from onAfterRender may use it again.
    --depth_;
    if (ui.drawCanvases && alive) guarded("drawing the ui", [&] { ui.drawCanvases(camera); });
    setTarget(before.get());
    if (alive) tell(&Component::onAfterRender, "after rendering");
}

// Mirroring reverses the winding of every triangle, so the front side has to change too. It stays
// so until called with false.
void Rendering::invertCulling(bool on) {
    if (!contextPresent()) return;
    buffers();  // the first time, they set all that is usual
    glFrontFace(on ? GL_CCW : GL_CW);
}

// Also sets the viewport to the whole target, which undoes a partial one left by blit.
void Rendering::setTarget(RenderTexture* target) {
    target_ = target;
    glBindFramebuffer(GL_FRAMEBUFFER, target ? target->framebuffer() : smooth_ ? smooth_->framebuffer() : 0);
    glViewport(0, 0, targetWidth(), targetHeight());
}

void Rendering::clear(Color color, bool depth) {
    // Scissor and depth mask limit glClear too, so both are reset first.
    glDisable(GL_SCISSOR_TEST);
    glDepthMask(true);
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT | (depth ? GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : 0));
}

// The rays and surroundings stay those of the camera drawn last.
void Rendering::setView(const mat4& viewProjection, vec3 eye) {
    auto& b = buffers();
    b.view.viewProjection = viewProjection;
    b.view.eye = vec4(eye, 1);
    b.uploadView();
}

// Reads the size of the current target, so call it after setTarget. Depths from -1000 to 1000 are
// kept.
void Rendering::setPixelView() {
    setView(glm::ortho(0.f, float(targetWidth()), 0.f, float(targetHeight()), -1000.f, 1000.f));
}

// Uploads everything once, then draws part by part. With 16-bit indices one call reaches at most
// 65536 vertices.
void Rendering::draw(std::span<const FlatVertex> vertices, std::span<const uint16_t> indices, std::span<const FlatPart> parts) {
    if (indices.empty()) return;
    buffers().uploadFlat(vertices.data(), vertices.size(), indices.data(), indices.size_bytes());
    for (auto& part : parts) {
        if (!part.indexCount) continue;
        part.material->use(0, part.texture);
        if (part.clip) {
            glEnable(GL_SCISSOR_TEST);
            // Rounds the edges, not the size, so that neighbours meet without a gap: x 10.4 and
            // width 20.2 give 10 to 31, and a clip that begins at 30.6 starts at 31.
            int left = int(std::lround(part.clip->x)), bottom = int(std::lround(part.clip->y));
            int right = int(std::lround(part.clip->x + part.clip->width)), top = int(std::lround(part.clip->y + part.clip->height));
            glScissor(left, bottom, std::max(0, right - left), std::max(0, top - bottom));
        } else {
            glDisable(GL_SCISSOR_TEST);
        }
        ++partsDrawn;
        glDrawElements(GL_TRIANGLES, part.indexCount, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(size_t(part.firstIndex) * 2));
    }
    glDisable(GL_SCISSOR_TEST);
}

void Rendering::blit(Texture& from, RenderTexture* to, Material* material, int pass, const Rect* part) {
    // Keeps the usual material alive while the plain pointer is in use.
    Asset<Material> copy;
    if (!material) material = (copy = usualMaterial("copy")).get();
    Ref<RenderTexture> before = target_;
    setTarget(to);
    // After setTarget, which would set the viewport back to the whole target.
    if (part) glViewport(int(part->x), int(part->y), int(part->width), int(part->height));
    glBindVertexArray(buffers().none.get());
    material->use(pass, &from);
    material->shader()->drawScreen();
    setTarget(before.get());
}

bool Rendering::screenshot(const std::string& file) {
    std::vector<uint8_t> pixels(size_t(width_) * height_ * 4);
    // Reads the window itself, where drawFrame leaves the finished picture.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // The window's alpha means nothing in a picture file, so all is made opaque.
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    return writePng(file, width_, height_, pixels);
}

bool writePng(const std::string& file, int width, int height, std::span<const uint8_t> rgbaFromBottomUp) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = width;
    image.height = height;
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // The negative stride tells libpng that the first row in memory is the lowest one.
    return png_image_write_to_file(&image, file.c_str(), 0, rgbaFromBottomUp.data(), -width * 4, nullptr);
}

}  // namespace engine
