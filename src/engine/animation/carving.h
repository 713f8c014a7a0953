// Carving: the few low-poly volumes that figures are made of, and the mesh that remains of them when hidden faces are
// gone. x is forward, y up, z to the figure's left.
//
//   loft   rings above each other: trunk, head, hat. A flat side looks forward.
//   bar    a tapered prism from joint to joint: limb, stick, horn
//   box    may be narrower at its top
//   plate  an outline with a thickness, as seen from the front: blade, shield, wing. Without thickness: eyes, signs
#pragma once
#include <span>
#include <vector>
#include "engine/core/math.h"
#include "engine/render/mesh.h"

namespace engine {

struct Paint {
    Color32 color;
    bool glow = false;  // shows its plain colour, whatever the light
};

class Carving {
public:
    struct Ring {
        float height, forward, side;         // half sizes
        float shiftForward = 0, shiftSide = 0;
    };
    struct Joint {
        vec3 place;
        float radius;
    };

    // What is carved next belongs to this bone and stands in this frame.
    void setBone(int bone) { bone_ = bone; }
    void setFrame(const mat4& frame) { frame_ = frame; }

    void loft(std::span<const Ring> rings, int sides, Paint paint);
    // toBone: the last joint hangs on another bone, as the string of a bow does on the hand that draws it.
    void bar(std::span<const Joint> joints, int sides, Paint paint, float flat = 1, float roll = 0, bool open = false, int toBone = -1);
    void box(vec3 center, vec3 size, Paint paint, float topForward = 1, float topSide = 1);
    void plate(std::span<const vec2> outline, float thickness, Paint paint, Paint edge);  // outline: z, y

    void flat(std::vector<vec3> points, Paint paint);  // convex; looks away from the frame's origin

    // Leaves out what lies inside another volume of the same bone. Places are measured from each bone's own.
    MeshData mesh(std::span<const vec3> bonePlaces, float scale) const;

private:
    struct Face {
        std::vector<vec3> points;  // flat and convex; cross products point outwards
        Paint paint;
        int bone;
        int toBone = -1;
        vec3 end{0};               // corners nearer to it than to the other end hang on toBone
        float reach = 0;
    };
    struct Plane {
        vec3 normal;
        float distance;
    };
    struct Cell {  // a convex piece of a volume
        std::vector<Plane> planes;
        vec3 low, high;
        int bone;
    };
    void face(std::vector<vec3> points, Paint paint);
    void skin(const std::vector<std::vector<vec3>>& rings, Paint paint, bool bottom, bool top);
    void cell(size_t firstFace, std::vector<vec3> points);
    bool hidden(const Face& face) const;

    std::vector<Face> faces_;
    std::vector<Cell> cells_;
    mat4 frame_{1};
    int bone_ = 0;
};

}  // namespace engine
