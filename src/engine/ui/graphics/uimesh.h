// UiMesh: the flat triangles of one ui element, in the element's own space. Colours are not premultiplied here.
#pragma once
#include <array>
#include <span>
#include <vector>
#include "engine/core/math.h"

namespace engine {

struct UiVertex {
    vec3 position{0};
    Color32 color{255, 255, 255, 255};
    vec2 uv{0};
};

class UiMesh {
public:
    const std::vector<UiVertex>& vertices() const { return vertices_; }
    const std::vector<uint32_t>& indices() const { return indices_; }
    bool empty() const { return indices_.empty(); }
    void clear();

    uint32_t vertex(vec2 position, Color32 color, vec2 uv = vec2(0));
    void triangle(uint32_t a, uint32_t b, uint32_t c);
    // Corners in turn: lower left, upper left, upper right, lower right.
    void quad(const std::array<vec2, 4>& corners, Color32 color, const std::array<vec2, 4>& uvs);
    void quad(vec2 min, vec2 max, Color32 color, vec2 uvMin = vec2(0), vec2 uvMax = vec2(1));

    // The same as single triangles, three vertices each and six for a quad: what mesh effects work on.
    std::vector<UiVertex> stream() const;
    void setStream(std::span<const UiVertex> triangles);

private:
    std::vector<UiVertex> vertices_;
    std::vector<uint32_t> indices_;
};

}  // namespace engine
