// Meshes are made of flat faces: a triangle takes normal and colour from its last vertex, so vertices are shared
// between faces. Seen from outside, corners go round clockwise: cross(b - a, c - a) points outwards.
#pragma once
#include <cstdint>
#include <memory>
#include <vector>
#include "engine/core/math.h"
#include "engine/core/resource.h"
#include "engine/render/glname.h"

namespace engine {

struct MeshVertex {
    vec3 position{0};           // in the space of its bone, so a figure needs no resting pose
    int8_t normal[4] = {0, 127, 0, 0};
    Color32 color{255, 255, 255, 255};
    uint8_t bone = 0;
    uint8_t plain = 0;          // 255: shows its plain colour, whatever the light (eyes, flames, windows)
    uint8_t unused[2] = {0, 0};
    vec2 uv{0};
};

// What a mesh is made from: add triangles, then pack() joins the corners that can be shared.
struct MeshData {
    std::vector<MeshVertex> vertices;
    std::vector<uint16_t> indices;

    void triangle(vec3 a, vec3 b, vec3 c, Color32 color, int bone = 0, bool plain = false);
    void quad(vec3 a, vec3 b, vec3 c, vec3 d, Color32 color, int bone = 0, bool plain = false);  // corners in turn
    // Turned so that it faces away from a point inside the volume.
    void outward(vec3 a, vec3 b, vec3 c, vec3 inside, Color32 color, int bone = 0, bool plain = false);
    void append(const MeshData& other, const mat4& place = mat4(1));
    void pack();
    Bounds bounds() const;
    int triangles() const { return int(indices.size() / 3); }
};

class Mesh : public Resource {
public:
    explicit Mesh(MeshData data);
    // Volumes are written in the rig format, which a higher folder reads: it puts its reader here.
    using Reader = std::shared_ptr<Mesh> (*)(const std::string& path);
    static inline constinit Reader reader = nullptr;
    static std::shared_ptr<Mesh> load(const std::string& path) { return reader ? reader(path) : nullptr; }

    const MeshData& data() const { return data_; }
    void setData(MeshData data);
    const Bounds& bounds() const { return bounds_; }

    uint32_t vertexArray();     // OpenGL's name; uploads what changed
    int indexCount() const { return int(data_.indices.size()); }

private:
    MeshData data_;
    Bounds bounds_;
    GlName<GlKind::VertexArray> vertexArray_;
    GlName<GlKind::Buffer> vertexBuffer_, indexBuffer_;
    bool changed_ = true;
};

}  // namespace engine
