#include "engine/render/render.h"
#include <png.h>
#include <glm/gtc/matrix_transform.hpp>
#include "engine/core/log.h"
#include "engine/render/gl.h"

namespace engine {

Rendering& renderer() {
    static auto* rendering = new Rendering;
    return *rendering;
}

struct Rendering::Buffers {
    struct View {  // as the shaders declare it
        mat4 viewProjection{1};
        vec4 eye{0}, sun{0, 1, 0, 0}, fog{0}, fogSunward{0}, fogAway{0};
    } view;
    GlName<GlKind::Buffer> viewBuffer, vertices, indices;
    GlName<GlKind::VertexArray> flat, none;
    Asset<Material> copy;
};

Rendering::Buffers& Rendering::buffers() {
    if (!buffers_) {
        buffers_ = std::make_shared<Buffers>();
        auto& b = *buffers_;
        glBindVertexArray(b.flat.get());
        glBindBuffer(GL_ARRAY_BUFFER, b.vertices.get());
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, b.indices.get());
        auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
        for (int i : {0, 2, 4}) glEnableVertexAttribArray(i);
        glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(FlatVertex), at(offsetof(FlatVertex, position)));
        glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(FlatVertex), at(offsetof(FlatVertex, color)));
        glVertexAttribPointer(4, 2, GL_FLOAT, false, sizeof(FlatVertex), at(offsetof(FlatVertex, uv)));
        glBindBufferBase(GL_UNIFORM_BUFFER, 0, b.viewBuffer.get());
        glFrontFace(GL_CW);
    }
    return *buffers_;
}

void Rendering::setScreen(int width, int height) {
    width_ = std::max(1, width);
    height_ = std::max(1, height);
}

void Rendering::drawFrame() {
    if (!contextPresent()) return;
    setTarget(nullptr);
    clear({0, 0, 0, 1});
    if (ui.drawOverlay) guarded("drawing the ui", [&] { ui.drawOverlay(); });
    RenderTexture::trimPool();
}

void Rendering::setTarget(RenderTexture* target) {
    target_ = target;
    glBindFramebuffer(GL_FRAMEBUFFER, target ? target->framebuffer() : 0);
    glViewport(0, 0, targetWidth(), targetHeight());
}

void Rendering::clear(Color color, bool depth) {
    glDisable(GL_SCISSOR_TEST);
    glDepthMask(true);
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT | (depth ? GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : 0));
}

void Rendering::setView(const mat4& viewProjection, vec3 eye) {
    auto& b = buffers();
    b.view.viewProjection = viewProjection;
    b.view.eye = vec4(eye, 1);
    glBindBuffer(GL_UNIFORM_BUFFER, b.viewBuffer.get());
    glBufferData(GL_UNIFORM_BUFFER, sizeof b.view, &b.view, GL_STREAM_DRAW);
}

void Rendering::setPixelView() {
    setView(glm::ortho(0.f, float(targetWidth()), 0.f, float(targetHeight()), -1000.f, 1000.f));
}

void Rendering::draw(std::span<const FlatVertex> vertices, std::span<const uint16_t> indices, std::span<const FlatPart> parts) {
    if (indices.empty()) return;
    auto& b = buffers();
    glBindVertexArray(b.flat.get());
    glBindBuffer(GL_ARRAY_BUFFER, b.vertices.get());
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size_bytes(), indices.data(), GL_STREAM_DRAW);
    for (auto& part : parts) {
        if (!part.indexCount) continue;
        part.material->use(0, part.texture);
        if (part.clip) {
            glEnable(GL_SCISSOR_TEST);
            int left = int(std::lround(part.clip->x)), bottom = int(std::lround(part.clip->y));
            int right = int(std::lround(part.clip->x + part.clip->width)), top = int(std::lround(part.clip->y + part.clip->height));
            glScissor(left, bottom, std::max(0, right - left), std::max(0, top - bottom));
        } else {
            glDisable(GL_SCISSOR_TEST);
        }
        glDrawElements(GL_TRIANGLES, part.indexCount, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(size_t(part.firstIndex) * 2));
    }
    glDisable(GL_SCISSOR_TEST);
}

void Rendering::blit(Texture& from, RenderTexture* to, Material* material, int pass, const Rect* part) {
    auto& b = buffers();
    if (!material) {
        if (!b.copy) b.copy = Material::make("copy");
        material = b.copy.get();
    }
    Ref<RenderTexture> before = target_;
    setTarget(to);
    if (part) glViewport(int(part->x), int(part->y), int(part->width), int(part->height));
    glBindVertexArray(b.none.get());
    material->use(pass, &from);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    setTarget(before.get());
}

bool Rendering::screenshot(const std::string& file) {
    std::vector<uint8_t> pixels(size_t(width_) * height_ * 4);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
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
    return png_image_write_to_file(&image, file.c_str(), 0, rgbaFromBottomUp.data(), -width * 4, nullptr);
}

void describeRender(Types& types) {
    (void)types;
}

}  // namespace engine
