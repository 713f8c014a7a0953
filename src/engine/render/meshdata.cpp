/*
 * Builds flat-shaded triangles for a Mesh. Every triangle added gets three vertices of its own,
 * all with its normal and colour; append() copies another mesh in at a given place, and pack()
 * afterwards joins vertices. The rule throughout is that the last corner of a triangle speaks for
 * the face, so any step that reorders corners must mind which one comes last. Indices have 16
 * bits, and adding beyond that throws before anything is changed.
 */
#include <algorithm>
#include <cmath>
#include <cstring>
#include <stdexcept>
#include <unordered_map>
#include "engine/render/mesh.h"

namespace engine {
namespace {
void setNormal(MeshVertex& vertex, vec3 normal) {
    // Brings -1 to 1 into -127 to 127; .5 becomes 64.
    for (int i = 0; i < 3; ++i) vertex.normal[i] = int8_t(std::lround(normal[i] * 127));
}
vec3 faceNormal(vec3 a, vec3 b, vec3 c) {
    vec3 n = glm::cross(b - a, c - a);
    float length = glm::length(n);
    // A triangle without area gets a normal pointing up instead of a division by zero.
    return length > 0 ? n / length : vec3(0, 1, 0);
}
}  // namespace

void MeshData::triangle(vec3 a, vec3 b, vec3 c, Color32 color, int bone, bool plain) {
    if (vertices.size() + 3 > 65535) throw std::runtime_error("a mesh is too large for 16-bit indices");
    MeshVertex v;
    v.color = color;
    v.bone = uint8_t(bone);
    v.plain = plain ? 255 : 0;
    setNormal(v, faceNormal(a, b, c));
    for (vec3 corner : {a, b, c}) {
        v.position = corner;
        indices.push_back(uint16_t(vertices.size()));
        vertices.push_back(v);
    }
}

// Split along a to c. Each half has its own normal, so corners that don't lie in one plane show a
// crease there.
void MeshData::quad(vec3 a, vec3 b, vec3 c, vec3 d, Color32 color, int bone, bool plain) {
    triangle(a, b, c, color, bone, plain);
    triangle(a, c, d, color, bone, plain);
}

void MeshData::outward(vec3 a, vec3 b, vec3 c, vec3 inside, Color32 color, int bone, bool plain) {
    // With a = 0 1 0, b = 1 1 0, c = 0 1 1 and inside at 0 the cross product is 0 -1 0, the dot
    // product -1: it points inwards, and swapping b and c turns it round.
    if (glm::dot(glm::cross(b - a, c - a), a - inside) < 0) std::swap(b, c);
    triangle(a, b, c, color, bone, plain);
}

// other must be a different object, as its vertices are read while these grow.
void MeshData::append(const MeshData& other, const mat4& place) {
    if (vertices.size() + other.vertices.size() > 65535) throw std::runtime_error("a mesh is too large for 16-bit indices");
    auto base = uint16_t(vertices.size());
    // A mirroring place turns the corners' sense of rotation round; swapping two of them restores
    // it.
    bool mirrored = glm::determinant(glm::mat3(place)) < 0;
    for (MeshVertex v : other.vertices) {
        v.position = vec3(place * vec4(v.position, 1));
        vertices.push_back(v);
    }
    for (size_t i = 0; i < other.indices.size(); i += 3) {
        uint16_t a = other.indices[i] + base, b = other.indices[i + 1] + base, c = other.indices[i + 2] + base;
        if (mirrored) std::swap(a, b);  // the last corner stays: it holds the colour
        indices.insert(indices.end(), {a, b, c});
        // Worked out from the moved corners, so it is right under uneven scaling too. Only the
        // last corner's normal is renewed, for only that one counts.
        setNormal(vertices[c], faceNormal(vertices[a].position, vertices[b].position, vertices[c].position));
    }
}

// Goes through the triangles and picks for each a holder, the vertex that carries its normal and
// colour, then turns the triangle so that the holder comes last. A quad's 6 vertices become 4: the
// first half a b c is held by c, the second half a c d by a, which nobody had taken. Vertices that
// no triangle names are dropped.
void MeshData::pack() {
    // Corners at one place, of one bone and with one picture coordinate can be one vertex, as long as it is the last
    // corner of at most one kind of face. So each face looks for a corner that nobody has taken yet.
    struct Place {
        vec3 position;
        vec2 uv;
        uint32_t bone;
        // Compares bytes, as the hash does, so the struct must have no padding: a new member could
        // bring some in.
        bool operator==(const Place& o) const { return std::memcmp(this, &o, sizeof o) == 0; }
    };
    struct Hash {
        size_t operator()(const Place& p) const { return std::hash<std::string_view>()({reinterpret_cast<const char*>(&p), sizeof p}); }
    };
    std::unordered_map<Place, std::vector<uint16_t>, Hash> places;
    std::vector<MeshVertex> packed;
    std::vector<uint8_t> taken;
    std::vector<uint16_t> order;
    auto sharedAt = [&](const MeshVertex& v) -> std::vector<uint16_t>& {
        return places[{v.position + vec3(0.f), v.uv + vec2(0.f), v.bone}];  // + 0: no negative zero
    };
    auto add = [&](const MeshVertex& v) {
        packed.push_back(v);
        taken.push_back(0);
        sharedAt(v).push_back(uint16_t(packed.size() - 1));
        return uint16_t(packed.size() - 1);
    };
    auto sameFace = [](const MeshVertex& a, const MeshVertex& b) {
        // Place and bone needn't be compared, since candidates come from the same Place.
        return !std::memcmp(a.normal, b.normal, 4) && a.color == b.color && a.plain == b.plain;
    };
    for (size_t t = 0; t + 2 < indices.size(); t += 3) {
        const MeshVertex* corner[3] = {&vertices[indices[t]], &vertices[indices[t + 1]], &vertices[indices[t + 2]]};
        const MeshVertex& face = *corner[2];
        int last = -1;
        uint16_t holder = 0;
        for (int k = 0; k < 3 && last < 0; ++k) {
            // The normal turns with the holder's bone, so only a corner of the face's own bone may hold it.
            if (corner[k]->bone != face.bone) continue;
            for (uint16_t i : sharedAt(*corner[k]))
                if (!taken[i] || sameFace(packed[i], face)) {
                    last = k;
                    holder = i;
                    break;
                }
        }
        // All corners are taken by other kinds of face, so the last one gets a second vertex at
        // its place.
        if (last < 0) {
            last = 2;
            holder = add(face);
        }
        MeshVertex& v = packed[holder];
        std::memcpy(v.normal, face.normal, 4);
        v.color = face.color;
        v.plain = face.plain;
        taken[holder] = 1;
        // Goes on round from the holder: if corner 0 holds, the order is 1, 2, 0, which keeps the
        // sense of rotation.
        for (int k = 1; k < 3; ++k) {
            const MeshVertex& other = *corner[(last + k) % 3];
            auto& shared = sharedAt(other);
            // Any vertex at that place will do, for its normal and colour aren't looked at here.
            // add() can move the packed vertices, so v must not be used after this.
            order.push_back(shared.empty() ? add(other) : shared.front());
        }
        order.push_back(holder);
    }
    vertices = std::move(packed);
    indices = std::move(order);
}

// Takes positions as they are stored, without regard to bones.
Bounds MeshData::bounds() const {
    if (vertices.empty()) return {};
    vec3 low = vertices[0].position, high = low;
    for (auto& v : vertices) {
        low = glm::min(low, v.position);
        high = glm::max(high, v.position);
    }
    return {(low + high) * .5f, (high - low) * .5f};
}

}  // namespace engine
