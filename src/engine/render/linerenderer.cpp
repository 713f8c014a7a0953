/*
 * Builds a band of quads from a row of points, two vertices for each point, one on either edge.
 * LineRenderer::draw brings its points into the world, gives each its share of the way, and leaves
 * the rest to drawBand, which takes world positions only.
 */
#include "engine/render/linerenderer.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {

void drawBand(DrawList& list, Material& material, int order, std::span<const BandPoint> points, float startWidth,
              float endWidth, Color startColor, Color endColor) {
    if (points.size() < 2) return;
    auto out = list.flat(material, points[points.size() / 2].position, order);
    vec3 side(0);
    int last = -1;
    for (size_t i = 0; i < points.size(); ++i) {
        const vec3& at = points[i].position;
        // Runs from the point before to the point after, so neighbouring quads share one edge at a
        // bend and leave no gap. At the ends only one neighbour counts.
        vec3 along = points[std::min(i + 1, points.size() - 1)].position - points[i ? i - 1 : 0].position;
        // Square to both the line and the view, which turns the width to the camera.
        vec3 across = glm::cross(along, at - list.eye);
        float length = glm::length(across);
        // The length is near zero where the line points straight at the eye or the neighbours lie
        // on one spot.
        if (length > 1e-9f) side = across / length;  // else it goes on as before
        float t = points[i].along, half = lerp(startWidth, endWidth, t) * .5f;
        Color c = lerp(startColor, endColor, t);
        Color32 tint = toBytes({c.r * c.a, c.g * c.a, c.b * c.a, c.a});
        int first = out.vertex(at - side * half, tint, {t, 0});
        out.vertex(at + side * half, tint, {t, 1});
        if (last >= 0) out.quad(last, last + 1, first + 1, first);
        last = first;
    }
}

Bounds LineRenderer::bounds() const {
    if (points.empty()) return {transform().position(), vec3(0)};
    vec3 low = points[0], high = low;
    for (vec3 p : points) {
        low = glm::min(low, p);
        high = glm::max(high, p);
    }
    Bounds b{(low + high) * .5f, (high - low) * .5f};
    if (!inWorld) b = around(b, transform().world());
    // Added after the turn into the world, for widths aren't scaled with the object.
    b.extents += vec3(std::max(startWidth, endWidth));
    return b;
}

void LineRenderer::draw(DrawList& list) {
    thread_local std::vector<BandPoint> band;
    band.clear();
    // Three points get 0, .5 and 1, by count and not by distance.
    for (size_t i = 0; i < points.size(); ++i)
        band.push_back({inWorld ? points[i] : transform().toWorld(points[i]), float(i) / float(points.size() - 1)});
    drawBand(list, materialOr("band"), sortingOrder, band, startWidth, endWidth, startColor, endColor);
}

void LineRenderer::describe(Types& types) {
    auto d = types.add<LineRenderer, Renderer>("LineRenderer");
    FIELD(d, startWidth);
    FIELD(d, endWidth);
    FIELD(d, startColor);
    FIELD(d, endColor);
    FIELD(d, inWorld);
    FIELD(d, points);
}

}  // namespace engine
