// The few volumes that everything is cut from, as flat faces. x right, y up, z towards the viewer.
#pragma once
#include <vector>
#include "engine/core/math.h"

namespace tools {
using engine::mat4;
using engine::vec2;
using engine::vec3;

struct Paint {
    engine::Color color;
    bool glows = false;  // shows its plain colour; no light falls on it
};
struct Face {
    std::vector<vec3> points;  // convex, counter-clockwise for those who see it
    Paint paint;
};
struct Ring {  // of a turned volume: its height, its radii, and how far its middle lies off the axis
    float y, rx, rz, x = 0, z = 0;
};

class Block {
public:
    mat4 place{1};  // of what is cut next

    void box(vec3 center, vec3 size, vec2 top, Paint paint);                         // top: its size compared to the foot
    void bar(vec3 from, vec3 to, float r0, float r1, int sides, float flat, float roll, Paint paint);
    void turned(const std::vector<Ring>& rings, int sides, float phase, Paint paint);  // a flat side looks at the viewer
    void plate(std::vector<vec2> outline, float thickness, Paint paint, Paint side);   // its middle lies at z 0
    void mark(std::vector<vec2> outline, Paint paint);                                 // a thin sign at z 0
    void face(const std::vector<vec3>& points, Paint paint);

    const std::vector<Face>& faces() const { return faces_; }

private:
    using Loop = std::vector<vec3>;
    void skin(const std::vector<Loop>& rings, Paint paint, bool foot = true, bool head = true);
    std::vector<Face> faces_;
};

}  // namespace tools
