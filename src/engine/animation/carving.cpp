/*
 * Turns simple shapes into flat faces and convex cells, then builds a triangle mesh from the faces
 * that the cells don't cover. The shape methods hand their corners to face(), which applies the
 * current frame and bone, so both must be set before a shape is carved. Solid shapes also call
 * cell(), which takes its planes from the faces added just before, among them some that are
 * dropped again once the cell has them. mesh() tests faces against the finished list of cells, so
 * the order in which shapes are carved doesn't matter for what is hidden.
 */
#include "engine/animation/carving.h"
#include <algorithm>
#include <cmath>

namespace engine {
namespace {
constexpr float full = 6.2831853f, tiny = 1e-6f;

// Sums the cross products of a fan from the first corner, so a corner on a straight line does no
// harm. A shape without area gives the zero vector, which cell() takes as a sign to skip the
// plane.
vec3 normalOf(const std::vector<vec3>& points) {
    vec3 n(0);
    for (size_t i = 1; i + 1 < points.size(); ++i) n += glm::cross(points[i] - points[0], points[i + 1] - points[0]);
    float length = glm::length(n);
    return length > 1e-10f ? n / length : vec3(0);
}
float areaOf(const std::vector<vec3>& points) {
    vec3 n(0);
    for (size_t i = 1; i + 1 < points.size(); ++i) n += glm::cross(points[i] - points[0], points[i + 1] - points[0]);
    return glm::length(n) / 2;
}

// An outline in convex pieces: whole when it is convex, else cut ear by ear. Turns left as seen by its own axes.
std::vector<std::vector<vec2>> convexPieces(std::vector<vec2> p) {
    // Twice the signed area of the triangle: positive when a, b, c turn left, zero when they are
    // in line.
    auto turn = [](vec2 a, vec2 b, vec2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); };
    bool convex = true;
    for (size_t i = 0, n = p.size(); i < n; ++i) convex &= turn(p[i], p[(i + 1) % n], p[(i + 2) % n]) >= -1e-9f;
    std::vector<std::vector<vec2>> pieces;
    // Each round cuts off one ear and starts again, as the neighbours' corners have changed. It
    // ends at a triangle or when no ear is found; what remains is the last piece.
    for (bool found = !convex; found && p.size() > 3;) {
        found = false;
        for (size_t i = 0, n = p.size(); i < n && !found; ++i) {
            vec2 a = p[(i + n - 1) % n], b = p[i], c = p[(i + 1) % n];
            if (turn(a, b, c) <= 1e-9f) continue;
            // An ear may hold no other corner, not even on its border. Corners are compared by
            // value, so a second corner at the same place as a, b or c doesn't block the cut.
            bool clear = std::none_of(p.begin(), p.end(), [&](vec2 q) {
                return q != a && q != b && q != c && turn(a, b, q) >= 0 && turn(b, c, q) >= 0 && turn(c, a, q) >= 0;
            });
            if (!clear) continue;
            pieces.push_back({a, b, c});
            p.erase(p.begin() + ptrdiff_t(i));
            found = true;
        }
    }
    pieces.push_back(std::move(p));
    return pieces;
}
}  // namespace

void Carving::face(std::vector<vec3> points, Paint paint) {
    std::vector<vec3> clean;
    for (vec3 p : points) {
        p = vec3(frame_ * vec4(p, 1));
        // Corners that coincide become one. So a side that runs to a tip turns from a quad into a
        // triangle, and an end ring of radius 0 shrinks to one point and is dropped below.
        if (clean.empty() || glm::distance(p, clean.back()) > tiny) clean.push_back(p);
    }
    if (clean.size() > 1 && glm::distance(clean.front(), clean.back()) <= tiny) clean.pop_back();
    if (clean.size() < 3) return;
    // A mirroring frame turns the winding round; reversing the corners keeps the cross products
    // pointing outwards.
    if (glm::determinant(glm::mat3(frame_)) < 0) std::reverse(clean.begin(), clean.end());
    faces_.push_back({std::move(clean), paint, bone_});
}

// The faces from firstFace on must enclose the piece, ends included, when this is called. They are
// in the figure's space already, while points still need the frame. There must be at least one
// point.
void Carving::cell(size_t firstFace, std::vector<vec3> points) {
    Cell c;
    c.bone = bone_;
    for (size_t i = firstFace; i < faces_.size(); ++i)
        if (vec3 n = normalOf(faces_[i].points); n != vec3(0)) c.planes.push_back({n, glm::dot(n, faces_[i].points[0])});
    for (vec3& p : points) p = vec3(frame_ * vec4(p, 1));
    c.low = c.high = points[0];
    for (vec3 p : points) {
        c.low = glm::min(c.low, p);
        c.high = glm::max(c.high, p);
    }
    cells_.push_back(std::move(c));
}

// Rings need equally many corners, running from x towards z and following each other upwards, or
// the faces look inwards. Each pair of neighbouring rings makes one convex cell.
void Carving::skin(const std::vector<std::vector<vec3>>& rings, Paint paint, bool bottom, bool top) {
    size_t n = rings[0].size();
    for (size_t r = 0; r + 1 < rings.size(); ++r) {
        size_t first = faces_.size();
        auto &a = rings[r], &b = rings[r + 1];
        for (size_t i = 0; i < n; ++i) {
            size_t j = (i + 1) % n;
            vec3 normal = normalOf({a[i], b[i], b[j]});
            // How far the fourth corner is off the plane of the other three. At a tip b[i] equals
            // b[j], the normal is zero and the test passes; face() then makes a triangle of the
            // quad.
            if (std::fabs(glm::dot(normal, a[j] - a[i])) < .004f) {
                face({a[i], b[i], b[j], a[j]}, paint);
            } else {  // bent: two triangles
                face({a[i], b[i], b[j]}, paint);
                face({a[i], b[j], a[j]}, paint);
            }
        }
        // The ends belong to the convex piece, but between two of them nothing is to be seen.
        size_t ends = faces_.size();
        std::vector<vec3> points = a;
        points.insert(points.end(), b.begin(), b.end());
        face(a, paint);
        face({b.rbegin(), b.rend()}, paint);
        cell(first, points);
        // The cell has its planes by now, so the two end faces can go; only the sides remain.
        faces_.resize(ends);
    }
    if (bottom) face(rings.front(), paint);
    if (top) face({rings.back().rbegin(), rings.back().rend()}, paint);
}

void Carving::loft(std::span<const Ring> rings, int sides, Paint paint) {
    std::vector<std::vector<vec3>> all;
    for (auto& r : rings) {
        auto& ring = all.emplace_back();
        for (int i = 0; i < sides; ++i) {
            // The half step puts a side, not a corner, in front: with 4 sides the corners are at
            // 45, 135, 225 and 315 degrees, and the front side lies at .71 of the ring's forward
            // size.
            float t = full * (float(i) + .5f) / float(sides);
            ring.push_back({r.shiftForward + r.forward * std::cos(t), r.height, r.shiftSide + r.side * std::sin(t)});
        }
    }
    skin(all, paint, true, true);
}

// Each pair of joints gets a prism of its own with its own axes, so the rings of two prisms don't
// meet exactly at a bend. Neighbouring joints must differ in place, or there is no axis to
// normalize.
void Carving::bar(std::span<const Joint> joints, int sides, Paint paint, float flat, float roll, bool open, int toBone) {
    size_t first = faces_.size();
    for (size_t k = 0; k + 1 < joints.size(); ++k) {
        vec3 axis = glm::normalize(joints[k + 1].place - joints[k].place);
        // The cross product with a nearly parallel vector would be close to zero, so a steep bar
        // takes x as its helper.
        vec3 up = std::fabs(axis.y) > .95f ? vec3(1, 0, 0) : vec3(0, 1, 0);
        vec3 across = glm::normalize(glm::cross(up, axis));
        up = glm::cross(axis, across);
        std::vector<std::vector<vec3>> rings;
        for (auto& j : joints.subspan(k, 2)) {
            auto& ring = rings.emplace_back();
            for (int i = 0; i < sides; ++i) {
                float t = roll * radians + full * float(i) / float(sides);
                ring.push_back(j.place + j.radius * (up * std::cos(t) + across * flat * std::sin(t)));
            }
        }
        skin(rings, paint, !open && joints[k].radius > 1e-4f, !open && joints[k + 1].radius > 1e-4f);
    }
    if (toBone < 0) return;
    // Faces are stored in the figure's space, so both joints go through the frame too. With .4
    // between the last two joints reach is .2: corners around the last joint go to toBone, those
    // around the joint before stay. This needs at least two joints.
    vec3 from = vec3(frame_ * vec4(joints[joints.size() - 2].place, 1)), to = vec3(frame_ * vec4(joints.back().place, 1));
    for (size_t i = first; i < faces_.size(); ++i) {
        faces_[i].toBone = toBone;
        faces_[i].end = to;
        faces_[i].reach = glm::distance(from, to) / 2;
    }
}

void Carving::box(vec3 c, vec3 size, Paint paint, float topForward, float topSide) {
    vec3 h = size / 2.f;
    auto ring = [&](float y, float x, float z) {
        return std::vector<vec3>{c + vec3(x, y, -z), c + vec3(x, y, z), c + vec3(-x, y, z), c + vec3(-x, y, -z)};
    };
    skin({ring(-h.y, h.x, h.z), ring(h.y, h.x * topForward, h.z * topSide)}, paint, true, true);
}

void Carving::plate(std::span<const vec2> outline, float thickness, Paint paint, Paint edge) {
    std::vector<vec2> p(outline.begin(), outline.end());
    // Twice the signed area. Below zero the outline turns right and is reversed, as convexPieces()
    // and the winding of the faces count on left turns.
    float area = 0;
    for (size_t i = 0, n = p.size(); i < n; ++i) area += p[i].x * p[(i + 1) % n].y - p[(i + 1) % n].x * p[i].y;
    if (area < 0) std::reverse(p.begin(), p.end());
    // Seen from the front, z runs to the right: an outline that turns left has its cross product pointing back.
    auto side = [&](const std::vector<vec2>& points, float x) {
        std::vector<vec3> all;
        for (vec2 q : points) all.push_back({x, q.y, q.x});
        return all;
    };
    auto pieces = convexPieces(p);
    // A sheet gets one face that looks forward and no cell, so it hides nothing.
    if (thickness <= 0) {
        for (auto& piece : pieces) {
            auto front = side(piece, 0);
            face({front.rbegin(), front.rend()}, paint);
        }
        return;
    }
    float h = thickness / 2;
    for (auto& piece : pieces) {
        size_t first = faces_.size();
        auto front = side(piece, h), back = side(piece, -h);
        face({front.rbegin(), front.rend()}, paint);
        face(back, paint);
        // Front and back stay. The sides of the single pieces serve only as planes of the cell,
        // since the cuts between pieces must not show; the outline's real edge follows once, after
        // the loop.
        size_t kept = faces_.size();
        for (size_t i = 0, n = piece.size(); i < n; ++i) face({front[i], front[(i + 1) % n], back[(i + 1) % n], back[i]}, paint);
        front.insert(front.end(), back.begin(), back.end());
        cell(first, front);
        faces_.resize(kept);
    }
    auto front = side(p, h), back = side(p, -h);
    for (size_t i = 0, n = p.size(); i < n; ++i) face({front[i], front[(i + 1) % n], back[(i + 1) % n], back[i]}, edge);
}

void Carving::flat(std::vector<vec3> points, Paint paint) {
    // The sum does for the middle, as only its direction counts. This happens before the frame is
    // applied, so away from the origin means the frame's own.
    vec3 middle(0);
    for (vec3 p : points) middle += p;
    if (glm::dot(normalOf(points), middle) < 0) std::reverse(points.begin(), points.end());
    face(std::move(points), paint);
}

// Cuts away what lies in other volumes; hidden when nothing is left. Faces on a volume's surface stay.
bool Carving::hidden(const Face& f) const {
    // Adding depth to the distances below shrinks each cell a little, so a face on the surface,
    // its own volume's included, counts as outside. Leftovers smaller than crumb don't keep a face
    // visible.
    constexpr float depth = 1e-4f, crumb = 1e-6f;
    vec3 low = f.points[0], high = low;
    for (vec3 p : f.points) {
        low = glm::min(low, p);
        high = glm::max(high, p);
    }
    std::vector<std::vector<vec3>> left{f.points}, next;
    for (auto& c : cells_) {
        // Only volumes of the same bone count, since others can move away from the face. The boxes
        // spare the cutting where the two can't meet.
        if (c.bone != f.bone || glm::any(glm::greaterThan(low, c.high)) || glm::any(glm::lessThan(high, c.low))) continue;
        next.clear();
        // Each plane splits off what lies outside it and passes the rest on to the next plane.
        // What is inside all planes is dropped, and the parts split off go on to the next cell.
        for (auto inside : left) {
            for (auto& plane : c.planes) {
                std::vector<vec3> in, out;
                for (size_t i = 0, n = inside.size(); i < n; ++i) {
                    vec3 p = inside[i], q = inside[(i + 1) % n];
                    float dp = glm::dot(plane.normal, p) - plane.distance + depth, dq = glm::dot(plane.normal, q) - plane.distance + depth;
                    (dp > 0 ? out : in).push_back(p);
                    if ((dp > 0) != (dq > 0)) {
                        // With dp 3 and dq -1 the cut lies at 3/4 of the way. The signs differ
                        // here, so the divisor isn't zero.
                        vec3 cut = p + (q - p) * (dp / (dp - dq));
                        in.push_back(cut);
                        out.push_back(cut);
                    }
                }
                if (out.size() > 2 && areaOf(out) > crumb) next.push_back(std::move(out));
                inside = std::move(in);
                if (inside.size() < 3) break;
            }
        }
        std::swap(left, next);
        if (left.empty()) return true;
    }
    return false;
}

MeshData Carving::mesh(std::span<const vec3> bonePlaces, float scale) const {
    MeshData data;
    for (auto& f : faces_) {
        if (hidden(f)) continue;
        // A face that is covered in part is still drawn whole, as a fan, which works because faces
        // are convex.
        for (size_t i = 1; i + 1 < f.points.size(); ++i) {
            size_t first = data.vertices.size();
            data.triangle(f.points[0], f.points[i], f.points[i + 1], f.paint.color, f.bone, f.paint.glow);
            for (size_t k = first; k < data.vertices.size(); ++k) {
                MeshVertex& v = data.vertices[k];
                // This must come before the next line: end is in the figure's space, and the bone
                // chosen here decides which place is subtracted. So bonePlaces needs an entry for
                // each bone that was used, toBone included.
                if (f.toBone >= 0 && glm::distance(v.position, f.end) < f.reach) v.bone = uint8_t(f.toBone);
                v.position = (v.position - bonePlaces[v.bone]) * scale;
            }
        }
    }
    data.pack();
    return data;
}

}  // namespace engine
