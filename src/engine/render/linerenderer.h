// LineRenderer: a band through a row of points that always turns its width to the camera.
#pragma once
#include "engine/render/renderer.h"

namespace engine {

class LineRenderer : public Renderer {
public:
    float startWidth = .1f, endWidth = .1f;
    Color startColor = white, endColor = white;
    bool inWorld = true;               // else the points stand in the space of the object
    std::vector<vec3> points;

    int count() const { return int(points.size()); }
    void setCount(int count) { points.resize(size_t(std::max(0, count))); }
    void setPoint(int index, vec3 point) { points.at(size_t(index)) = point; }

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    static void describe(Types&);
};

// The band that lines and trails are made of. along: 0 at the first point, 1 at the last, and the picture's u.
struct BandPoint {
    vec3 position;
    float along;
};
void drawBand(DrawList& list, Material& material, int order, std::span<const BandPoint> points, float startWidth,
              float endWidth, Color startColor, Color endColor);

}  // namespace engine
