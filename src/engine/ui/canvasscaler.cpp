/*
 * Works out a scale from the size of the canvas's target and the reference, and hands it to the
 * canvas on the same object. Only an uppermost canvas is scaled. The setters just store, so a
 * change shows at the next scaleNow().
 */
#include "engine/ui/canvasscaler.h"
#include <cmath>
#include "engine/scene/sceneobject.h"
#include "engine/ui/canvas.h"

namespace engine {

// The mean is taken of logarithms, so that twice as wide and half as high cancel out at a match of
// .5. Ratios of 2 and 1 give 2 at match 0, 1 at match 1 and about 1.41 halfway.
float CanvasScaler::scaleFor(vec2 screen, vec2 reference, float match) {
    float width = std::log2(screen.x / reference.x), height = std::log2(screen.y / reference.y);
    return std::exp2(lerp(width, height, match));
}

void CanvasScaler::setReference(vec2 size) {
    // scaleFor() divides by both sides, so neither may be zero; the sign is kept.
    constexpr float least = 1e-5f;
    for (int i = 0; i < 2; ++i)
        if (std::abs(size[i]) < least) size[i] = std::copysign(least, size[i]);
    reference_ = size;
}

void CanvasScaler::scaleNow() {
    auto* canvas = get<Canvas>();
    if (!canvas || !canvas->root()) return;
    float scale = worldPixelsPerUnit_;
    if (canvas->mode() != CanvasMode::World) {
        const vec2 screen = canvas->targetSize();
        scale = scaleFor(screen, reference_, match_);
        // For a reference of 1792 by 1008, a screen of 2016 by 1008 at match 0 would give 1.125;
        // this holds it at 1.
        if (keepsHeight_) scale = std::min(scale, screen.y / reference_.y);
    }
    // Compared with what was last told, not with what the canvas has: a value set there by others
    // stays until the result here changes.
    if (scale != toldScale_) canvas->setScaleFactor(toldScale_ = scale);
    if (pixelsPerUnit_ != toldPixels_) canvas->setPixelsPerUnit(toldPixels_ = pixelsPerUnit_);
}

void CanvasScaler::describe(Types& types) {
    auto d = types.add<CanvasScaler, Component>("CanvasScaler");
    d.field("reference", &CanvasScaler::reference_);
    d.field("match", &CanvasScaler::match_);
    d.field("keepsHeight", &CanvasScaler::keepsHeight_);
    d.field("pixelsPerUnit", &CanvasScaler::pixelsPerUnit_);
    d.field("worldPixelsPerUnit", &CanvasScaler::worldPixelsPerUnit_);
}

}  // namespace engine
