/*
 * Changes the triangles of a graphic after they were built: one effect scales them, the others lay
 * shifted copies beneath. Each modify takes the corners out as a stream, works on that and puts it
 * back. The setters mark the vertices dirty, so that a new value is seen.
 */
#include "ui/effects/outlines.h"
#include <cmath>

namespace Mirk {

void UIScaleMeshEffect::SetScaleFactor(float factor) {
    scaleFactor_ = factor;
    setVerticesDirty();
}
void UIScaleMeshEffect::modify(UiMesh& mesh) {
    auto triangles = mesh.stream();
    for (UiVertex& corner : triangles) corner.position *= scaleFactor_;
    mesh.setStream(triangles);
}
void UIScaleMeshEffect::describe(Types& types) {
    auto d = types.add<UIScaleMeshEffect, MeshEffect>("UIScaleMeshEffect");
    d.field("scaleFactor", &UIScaleMeshEffect::scaleFactor_);
}

void BoxOutline::SetHalfSampleCount(int x, int y) {
    // The number of copies grows with the product of both counts: at 20 and 20 there are 41 * 41 -
    // 1 = 1680.
    halfSampleCountX_ = std::clamp(x, 1, maxHalfSampleCount);
    halfSampleCountY_ = std::clamp(y, 1, maxHalfSampleCount);
    setVerticesDirty();
}
void BoxOutline::modify(UiMesh& mesh) {
    auto triangles = mesh.stream();
    // Where the picture itself begins in the stream. Each applyShadow puts a copy before it and
    // returns its new beginning, so the next copy is taken from the picture and not from a copy.
    size_t picture = 0;
    // The outermost copies lie at the full effectDistance_. With a distance of 4 and a count of 2
    // the step is 2, and the offsets are -4, -2, 0, 2 and 4; the middle, 0 and 0, is left out.
    vec2 step = effectDistance_ / vec2(halfSampleCountX_, halfSampleCountY_);
    for (int x = -halfSampleCountX_; x <= halfSampleCountX_; ++x)
        for (int y = -halfSampleCountY_; y <= halfSampleCountY_; ++y)
            if (x || y) picture = applyShadow(triangles, picture, step * vec2(x, y));
    mesh.setStream(triangles);
}
void BoxOutline::describe(Types& types) {
    auto d = types.add<BoxOutline, ShadowEffect>("BoxOutline");
    d.field("halfSampleCountX", &BoxOutline::halfSampleCountX_);
    d.field("halfSampleCountY", &BoxOutline::halfSampleCountY_);
}

void ColorOutline::modify(UiMesh& mesh) {
    auto triangles = mesh.stream();
    size_t picture = 0;
    for (int ring = 1; ring <= circleCount_; ++ring) {
        // With the defaults the rings have 10, 11 and so on up to 19 copies, 145 together.
        int samples = firstSample_ + (ring - 1) * sampleIncrement_;
        // Odd rings begin half a step further on, so that copies of neighbouring rings don't line
        // up at angle 0: the first ring, with 36 degrees a step, begins at 18.
        float step = 360 * radians / float(samples), angle = ring % 2 ? step / 2 : 0;
        vec2 radius = effectDistance_ * (float(ring) / float(circleCount_));
        for (int i = 0; i < samples; ++i, angle += step) {
            // copy is where the new copy begins, picture where the picture now does; the
            // difference is the number of its corners.
            const size_t copy = std::exchange(picture, applyShadow(triangles, picture, radius * vec2(std::cos(angle), std::sin(angle))));
            for (size_t corner = 0; useGraphicAlpha_ && corner < picture - copy; ++corner)
                if (triangles[picture + corner].color.a < 254) triangles[copy + corner].color.a = 0;  // so many copies would add up
        }
    }
    mesh.setStream(triangles);
}
void ColorOutline::describe(Types& types) {
    auto d = types.add<ColorOutline, ShadowEffect>("ColorOutline");
    d.field("circleCount", &ColorOutline::circleCount_);
    d.field("firstSample", &ColorOutline::firstSample_);
    d.field("sampleIncrement", &ColorOutline::sampleIncrement_);
}

void ScaledOutline::modify(UiMesh& mesh) {
    ColorOutline::modify(mesh);
    auto triangles = mesh.stream();
    // Copies and picture alike get the colour. A corner of alpha 0 keeps it, or the copies hidden
    // by ColorOutline would appear.
    for (UiVertex& corner : triangles) corner.color = {Tint.r, Tint.g, Tint.b, uint8_t(corner.color.a ? 255 : 0)};
    mesh.setStream(triangles);
}
void ScaledOutline::describe(Types& types) { types.add<ScaledOutline, ColorOutline>("ScaledOutline"); }

}  // namespace Mirk
