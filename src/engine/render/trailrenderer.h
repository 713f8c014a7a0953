// TrailRenderer: the way that its object took through the world in the last seconds.
#pragma once
#include <vector>
#include "engine/render/renderer.h"

namespace engine {

class TrailRenderer : public Renderer {
public:
    float time = 1;                    // its length in seconds
    float startWidth = .1f, endWidth = 0;  // start: at the object
    Color startColor = white, endColor{1, 1, 1, 0};
    bool emitting = true;              // off: what is there fades away
    float step = .1f;                  // the object moves at least so far before a new point is kept

    void clear() { points_.clear(); }
    size_t count() const { return points_.size(); }

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    void onEnable() override;
    void onLate() override;
    static void describe(Types&);

private:
    struct Point {
        vec3 position;
        double at;                     // in game time
    };
    std::vector<Point> points_;        // the oldest first
};

}  // namespace engine
