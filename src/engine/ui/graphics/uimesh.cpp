/*
 * Collects vertices and the indices that join them into triangles, and converts between this
 * shared form and a stream in which no vertex is shared.
 */
#include "engine/ui/graphics/uimesh.h"
#include <numeric>

namespace engine {

void UiMesh::clear() {
    vertices_.clear();
    indices_.clear();
}

uint32_t UiMesh::vertex(vec2 position, Color32 color, vec2 uv) {
    vertices_.push_back({vec3(position, 0), color, uv});
    return uint32_t(vertices_.size() - 1);
}
void UiMesh::triangle(uint32_t a, uint32_t b, uint32_t c) { indices_.insert(indices_.end(), {a, b, c}); }

void UiMesh::quad(const std::array<vec2, 4>& corners, Color32 color, const std::array<vec2, 4>& uvs) {
    // Taken before the four are added, so that both triangles count from the quad's own first
    // vertex; they share the first and third corner.
    auto first = uint32_t(vertices_.size());
    for (size_t i = 0; i < 4; ++i) vertex(corners[i], color, uvs[i]);
    triangle(first, first + 1, first + 2);
    triangle(first + 2, first + 3, first);
}
void UiMesh::quad(vec2 min, vec2 max, Color32 color, vec2 uvMin, vec2 uvMax) {
    quad({min, vec2(min.x, max.y), max, vec2(max.x, min.y)}, color, {uvMin, vec2(uvMin.x, uvMax.y), uvMax, vec2(uvMax.x, uvMin.y)});
}

std::vector<UiVertex> UiMesh::stream() const {
    std::vector<UiVertex> all;
    all.reserve(indices_.size());
    for (uint32_t i : indices_) all.push_back(vertices_[i]);
    return all;
}
// The span must not view this mesh's own vertices, which assign replaces. Vertices beyond the last
// full triangle are stored but get no index: 7 give 6 indices.
void UiMesh::setStream(std::span<const UiVertex> triangles) {
    vertices_.assign(triangles.begin(), triangles.end());
    indices_.resize(triangles.size() - triangles.size() % 3);
    std::iota(indices_.begin(), indices_.end(), 0u);
}

}  // namespace engine
