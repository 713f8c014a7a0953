/*
 * Builds volumes out of flat faces. box, bar and turned lay out rings of points and leave it to
 * skin to close them with sides and ends; plate and mark take a flat outline and have it cut into
 * convex parts first. Each face goes through Block::face, which moves it by place at that moment,
 * so place must be set before a volume is cut, and a later change leaves earlier faces where they
 * are.
 */
#include "pictures/volumes.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

namespace tools {
namespace {
constexpr float pi = 3.14159265f;

// Twice the signed area of the triangle: above 0 for a left turn at b, 0 for points in line;
// (0,0), (1,0), (0,1) gives 1.
float turnOf(vec2 a, vec2 b, vec2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

void makeCounterClockwise(std::vector<vec2>& p) {
    float area = 0;
    // The triangles from the origin add up to twice the signed area, wherever the origin lies; the
    // square (0,0), (0,1), (1,1), (1,0) gives -2 and is reversed.
    for (size_t i = 0; i < p.size(); ++i) area += turnOf({0, 0}, p[i], p[(i + 1) % p.size()]);
    if (area < 0) std::reverse(p.begin(), p.end());
}

// Cuts an outline into convex parts: itself, or triangles.
std::vector<std::vector<size_t>> convexParts(const std::vector<vec2>& p) {
    std::vector<size_t> rest(p.size());
    std::iota(rest.begin(), rest.end(), 0);
    auto corner = [&](size_t k) {
        size_t n = rest.size();
        return std::array{rest[(k + n - 1) % n], rest[k], rest[(k + 1) % n]};
    };
    bool convex = true;
    for (size_t k = 0; k < rest.size(); ++k) {
        auto [a, b, c] = corner(k);
        convex &= turnOf(p[a], p[b], p[c]) >= -1e-6f;
    }
    std::vector<std::vector<size_t>> parts;
    // Cuts off ears: a corner that turns left and whose triangle holds no other remaining point
    // becomes a part, and its tip leaves the outline. Six points in an L give three triangles
    // here, and the last three points make the fourth.
    while (!convex && rest.size() > 3) {
        size_t before = rest.size();
        for (size_t k = 0; k < rest.size(); ++k) {
            auto [a, b, c] = corner(k);
            if (turnOf(p[a], p[b], p[c]) <= 1e-9f) continue;
            bool free = std::none_of(rest.begin(), rest.end(), [&, a = a, b = b, c = c](size_t q) {
                return q != a && q != b && q != c && turnOf(p[a], p[b], p[q]) >= 0 && turnOf(p[b], p[c], p[q]) >= 0 &&
                       turnOf(p[c], p[a], p[q]) >= 0;
            });
            if (!free) continue;
            parts.push_back({a, b, c});
            rest.erase(rest.begin() + ptrdiff_t(k));
            break;
        }
        // A whole round without an ear changes nothing, so the next would not either and the loop
        // would never end.
        if (rest.size() == before) break;  // an outline that crosses itself
    }
    parts.push_back(rest);
    return parts;
}
}  // namespace

void Block::face(const std::vector<vec3>& points, Paint paint) {
    Face face{{}, paint};
    for (vec3 p : points) face.points.push_back(vec3(place * engine::vec4(p, 1)));
    faces_.push_back(std::move(face));
}

// Rings of equal length, one on the other, so that normals point outwards.
void Block::skin(const std::vector<Loop>& rings, Paint paint, bool foot, bool head) {
    size_t n = rings[0].size();
    for (size_t r = 0; r + 1 < rings.size(); ++r)
        for (size_t i = 0; i < n; ++i) {
            size_t j = (i + 1) % n;
            Loop side;
            // Where one ring shrinks to a point, two corners coincide and the side becomes a
            // triangle; where too few corners are left, it is dropped below.
            for (vec3 p : {rings[r][i], rings[r][j], rings[r + 1][j], rings[r + 1][i]})
                if (side.empty() || glm::distance(p, side.back()) > 1e-5f) side.push_back(p);
            if (side.size() > 1 && glm::distance(side[0], side.back()) < 1e-5f) side.pop_back();
            if (side.size() < 3) continue;
            if (side.size() == 4) {
                vec3 normal = glm::cross(side[1] - side[0], side[2] - side[0]);
                float length = glm::length(normal);
                if (length > 1e-9f && std::fabs(glm::dot(normal / length, side[3] - side[0])) > 0.004f) {  // bent: two planes
                    face({side[0], side[1], side[2]}, paint);
                    face({side[0], side[2], side[3]}, paint);
                    continue;
                }
            }
            face(side, paint);
        }
    // Rings are expected to run counter-clockwise as seen from the head; the foot is seen from the
    // other end and needs the reverse order.
    if (foot) face({rings.front().rbegin(), rings.front().rend()}, paint);
    if (head) face(rings.back(), paint);
}

void Block::box(vec3 c, vec3 size, vec2 top, Paint paint) {
    vec3 h = size * 0.5f;
    auto ring = [&](float y, float w, float d) {
        return Loop{{c.x - w, y, c.z + d}, {c.x + w, y, c.z + d}, {c.x + w, y, c.z - d}, {c.x - w, y, c.z - d}};
    };
    skin({ring(c.y - h.y, h.x, h.z), ring(c.y + h.y, h.x * top.x, h.z * top.y)}, paint);
}

void Block::bar(vec3 from, vec3 to, float r0, float r1, int sides, float flat, float roll, Paint paint) {
    vec3 along = glm::normalize(to - from), up(0, 1, 0);
    // An almost upright bar is nearly parallel to y, and their cross product would be too short to
    // give a direction; z takes over.
    if (std::fabs(along.y) > 0.95f) up = {0, 0, 1};
    vec3 across = glm::normalize(glm::cross(along, up));
    up = glm::cross(across, along);
    auto ring = [&](vec3 middle, float r) {
        Loop loop;
        for (int i = 0; i < sides; ++i) {
            float a = roll * engine::radians - 2 * pi * float(i) / float(sides);
            loop.push_back(middle + r * (up * std::cos(a) + across * (flat * std::sin(a))));
        }
        return loop;
    };
    // An end without a radius is a point, where the sides already meet as triangles; a cap there
    // would have no area.
    skin({ring(from, r0), ring(to, r1)}, paint, r0 > 1e-4f, r1 > 1e-4f);
}

void Block::turned(const std::vector<Ring>& rings, int sides, float phase, Paint paint) {
    std::vector<Loop> loops;
    for (auto& r : rings) {
        Loop loop;
        for (int i = 0; i < sides; ++i) {
            // With four sides, phase 0 turns a corner to the viewer and phase 45 a flat side.
            float a = phase * engine::radians + 2 * pi * float(i) / float(sides);
            loop.push_back({r.x + r.rx * std::sin(a), r.y, r.z + r.rz * std::cos(a)});
        }
        loops.push_back(std::move(loop));
    }
    skin(loops, paint);
}

void Block::plate(std::vector<vec2> outline, float thickness, Paint paint, Paint side) {
    makeCounterClockwise(outline);
    float z = thickness / 2;
    auto at = [&](size_t i, float depth) { return vec3(outline[i], depth); };
    for (auto& part : convexParts(outline)) {
        Loop front, back;
        for (size_t i : part) front.push_back(at(i, z));
        // Inserting at the front reverses the order, as the back is seen from behind.
        for (size_t i : part) back.insert(back.begin(), at(i, -z));
        face(front, paint);
        face(back, paint);
    }
    // The rim follows the whole outline and not its parts, so that no walls arise along the inner
    // cuts.
    for (size_t i = 0; i < outline.size(); ++i) {
        size_t j = (i + 1) % outline.size();
        face({at(i, -z), at(j, -z), at(j, z), at(i, z)}, side);
    }
}

void Block::mark(std::vector<vec2> outline, Paint paint) {
    makeCounterClockwise(outline);
    for (auto& part : convexParts(outline)) {
        Loop points;
        for (size_t i : part) points.push_back(vec3(outline[i], 0));
        face(points, paint);
    }
}

}  // namespace tools
