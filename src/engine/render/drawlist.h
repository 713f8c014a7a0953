// DrawList: what one camera is about to draw. Renderers add meshes, figures and flat triangles; the list sorts them
// and draws as much as possible in one go.
#pragma once
#include <span>
#include <vector>
#include "engine/render/camera.h"
#include "engine/render/render.h"

namespace engine {

// The light and the air of the scene. Whatever gives light adds itself while the list is filled.
struct Surroundings {  // laid out as the shaders declare it
    vec4 toSun{.48f, .62f, .62f, 0};
    vec4 fog{27, 0, 0, 0};                    // where it begins, growth for each unit beyond, the most
    vec4 fogSide{0};                          // dot(direction, xyz) + w: 0 where it has the first colour, 1 the second
    vec4 fogColors[2]{};
    static constexpr int maxLights = 4;
    vec4 lightPlaces[maxLights]{};            // and their reach
    vec4 lightColors[maxLights]{};            // times intensity
    vec4 lightCount{0};
    vec4 wind{.9f, 0, .4f, 0};                // where it blows, and the time in seconds
};

class DrawList {
public:
    void begin(const Camera& camera);
    Surroundings surroundings;
    Material* sky = nullptr;                  // drawn behind everything
    bool sees(const Bounds& bounds) const { return frustum_.sees(bounds); }
    void drawOpaque();
    void drawRest();   // what is see-through, the far and the low first

    vec3 eye{0}, right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1};  // the camera's place and axes
    const mat4& viewProjection() const { return viewProjection_; }

    void mesh(Mesh& mesh, Material& material, const mat4& world, int order = 0);
    // Each bone is the place of the vertices that belong to it. height: of the whole figure, for looks that climb it.
    void figure(Mesh& mesh, Material& material, std::span<const Ref<Transform>> bones, vec3 foot, float height, int order = 0);

    // Flat triangles in the world, see-through. They are drawn as a whole, at the depth of `at`. One run at a time.
    class Flat {
    public:
        int vertex(vec3 position, Color32 color, vec2 uv = vec2(0)) {
            list_.vertices_.push_back({position, color, uv});
            return int(list_.vertices_.size() - 1);
        }
        void triangle(int a, int b, int c) { list_.indices_.insert(list_.indices_.end(), {uint32_t(a), uint32_t(b), uint32_t(c)}); }
        void quad(int a, int b, int c, int d) { triangle(a, b, c); triangle(d, a, c); }  // corners in turn; c gives its colour
        ~Flat() { list_.rest_[item_].count = int(list_.indices_.size()) - list_.rest_[item_].first; }
        Flat(const Flat&) = delete;

    private:
        friend class DrawList;
        Flat(DrawList& list, size_t item) : list_(list), item_(item) {}
        DrawList& list_;
        size_t item_;
    };
    Flat flat(Material& material, vec3 at, int order = 0, Texture* texture = nullptr);

private:
    struct Instance {  // as the shaders see it
        vec4 place[3];
        vec4 values[maxInstanceValues];
    };
    struct MeshItem {
        uint64_t batch;
        Mesh* mesh;
        Material* material;
        bool skinned;
        int instance;
    };
    struct RestItem {
        int order;
        float depth;
        int mesh;                 // index of a mesh item; -1: flat triangles
        uint64_t batch;
        Material* material;
        Texture* texture;
        int first, count;
    };
    void add(Mesh& mesh, Material& material, bool skinned, const Instance& instance, vec3 at, int order);
    void drawMeshes(std::span<const MeshItem> items);
    float depthOf(vec3 point) const { return glm::dot(point - eye, forward); }

    mat4 viewProjection_{1};
    Frustum frustum_;
    std::vector<MeshItem> opaque_, seeThrough_;
    std::vector<RestItem> rest_;
    std::vector<Instance> instances_, sorted_;
    std::vector<vec4> bones_;     // three for each bone; a row for each figure
    std::vector<int> boneRows_;   // where in it each figure begins
    std::vector<FlatVertex> vertices_;
    std::vector<uint32_t> indices_, order_;
};

}  // namespace engine
