/*
 * Collects what one camera draws and sends it to OpenGL in few calls. begin() empties the list and
 * takes the camera's axes and frustum; mesh(), figure() and flat() then fill it; drawOpaque() and
 * drawRest() sort and draw. Opaque meshes are grouped by look, see-through things are drawn by
 * order and depth. drawOpaque() must come first, because it uploads the bones that see-through
 * figures need too.
 */
#include "engine/render/drawlist.h"
#include <cmath>
#include <epoxy/gl.h>
#include "engine/core/time.h"
#include "engine/render/buffers.h"
#include "engine/scene/transform.h"

namespace engine {
namespace {
constexpr int boneRowWidth = 3 * 80;  // texels: the most bones that a figure may have, three for each

// glm stores columns, so a row is picked from all four. Three rows hold a whole placement, as the
// last is always 0, 0, 0, 1.
vec4 row(const mat4& m, int i) { return {m[0][i], m[1][i], m[2][i], m[3][i]}; }
}  // namespace

void DrawList::begin(const Camera& camera) {
    const mat4 view = camera.view();
    viewProjection_ = camera.projection() * view;
    // The transpose undoes the view's rotation, so its columns are the camera's axes in the world.
    // This holds only for a view without scale.
    glm::mat3 axes = glm::transpose(glm::mat3(view));
    right = axes[0];
    up = axes[1];
    forward = axes[2];
    eye = -(axes * vec3(view[3]));
    frustum_ = Frustum(viewProjection_);
    // All speaks up anew; only the way to the sun stays, for those who ask before it has spoken.
    vec4 sun(vec3(surroundings.toSun), 0);
    surroundings = {};
    surroundings.toSun = sun;
    // Starting over each hour keeps the float fine enough for smooth motion: just below 3600 its
    // steps are 1/4096 of a second.
    surroundings.wind.w = float(std::fmod(time.now, 3600));
    sky = nullptr;
    opaque_.clear();
    seeThrough_.clear();
    rest_.clear();
    instances_.clear();
    bones_.clear();
    boneRows_.clear();
    vertices_.clear();
    indices_.clear();
}

void DrawList::add(Mesh& mesh, Material& material, bool skinned, const Instance& instance, vec3 at, int order) {
    MeshItem item{material.batch(), &mesh, &material, skinned, int(instances_.size())};
    instances_.push_back(instance);
    // Values that differ between instances go into slots in the order of the shader's properties.
    // They are read now, so a later change to the material doesn't reach this instance.
    int n = 0;
    for (auto& property : material.shader()->properties())
        if (property.instance) instances_.back().values[n++] = material.vector(property.id);
    // `order` counts only for see-through meshes; opaque ones are sorted by look alone.
    if (material.shader()->blend() == Blend::Opaque) {
        opaque_.push_back(item);
    } else {
        // Must run before the push below, while the size is still the index of the new item. With
        // a count of 0 it adds no flat indices.
        rest_.push_back({order, depthOf(at), int(seeThrough_.size()), 0, &material, nullptr, 0, 0});
        seeThrough_.push_back(item);
    }
}

void DrawList::mesh(Mesh& mesh, Material& material, const mat4& world, int order) {
    if (!mesh.indexCount()) return;
    add(mesh, material, false, {{row(world, 0), row(world, 1), row(world, 2)}, {}}, vec3(world[3]), order);
}

void DrawList::figure(Mesh& mesh, Material& material, std::span<const Ref<Transform>> bones, vec3 foot, float height, int order) {
    if (!mesh.indexCount() || bones.empty()) return;
    if (bones.size() * 3 > size_t(boneRowWidth)) throw std::runtime_error("a figure has too many bones");
    size_t begin = bones_.size();
    bones_.resize(begin + boneRowWidth);  // missing bones are zero, and what hangs on them vanishes
    vec4* out = &bones_[begin];
    for (auto& bone : bones) {
        if (const Transform* t = bone.get()) {
            const mat4& world = t->world();
            for (int i = 0; i < 3; ++i) out[i] = row(world, i);
        }
        out += 3;
    }
    // A figure sends no matrix, but the row where its bones begin: the third one starts at texel
    // 480, which is row 2.
    add(mesh, material, true, {{{float(begin / boneRowWidth), 0, 0, 0}, vec4(foot, height), {}}, {}}, foot, order);
}

DrawList::Flat DrawList::flat(Material& material, vec3 at, int order, Texture* texture) {
    // The count stays 0 until the Flat is destroyed and sees how far indices_ has grown. That is
    // why a second run must not begin before: its triangles would fall into the first one's range.
    rest_.push_back({order, depthOf(at), -1, material.batch(), &material, texture, int(indices_.size()), 0});
    return Flat(*this, rest_.size() - 1);
}

void DrawList::drawMeshes(std::span<const MeshItem> items) {
    if (items.empty()) return;
    sorted_.clear();
    // Copied in the order of the items, so that each run below is one unbroken stretch of the
    // buffer.
    for (auto& item : items) sorted_.push_back(instances_[item.instance]);
    auto& b = renderer().buffers();
    GLuint buffer = b.instances.get();
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    glBufferData(GL_ARRAY_BUFFER, sorted_.size() * sizeof(Instance), sorted_.data(), GL_STREAM_DRAW);
    for (size_t from = 0, to; from < items.size(); from = to) {
        const MeshItem& item = items[from];
        for (to = from + 1; to < items.size(); ++to)
            if (items[to].batch != item.batch || items[to].mesh != item.mesh || items[to].skinned != item.skinned) break;
        glBindVertexArray(item.mesh->vertexArray());
        // The first item's material stands for the whole run; what may differ within it comes from
        // the instance values.
        item.material->use(0, nullptr, item.skinned);
        // glVertexAttribPointer records the buffer bound at that moment, so it is bound again
        // after the calls above, which may bind another.
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        for (int i = 0; i < 3 + maxInstanceValues; ++i) {
            glEnableVertexAttribArray(5 + i);
            // Moves on once for each instance, not for each vertex.
            glVertexAttribDivisor(5 + i, 1);
            glVertexAttribPointer(5 + i, 4, GL_FLOAT, false, sizeof(Instance),
                                  reinterpret_cast<const void*>(from * sizeof(Instance) + i * sizeof(vec4)));
        }
        glDrawElementsInstanced(GL_TRIANGLES, item.mesh->indexCount(), GL_UNSIGNED_SHORT, nullptr, GLsizei(to - from));
    }
}

void DrawList::drawOpaque() {
    if (!bones_.empty()) renderer().buffers().uploadBones(bones_, boneRowWidth);
    // Unskinned meshes come first, then equal batches and meshes side by side, as drawMeshes()
    // only joins neighbours.
    std::sort(opaque_.begin(), opaque_.end(), [](const MeshItem& a, const MeshItem& b) {
        return std::tie(a.skinned, a.batch, a.mesh) < std::tie(b.skinned, b.batch, b.mesh);
    });
    drawMeshes(opaque_);
}

void DrawList::drawRest() {
    if (rest_.empty()) return;
    // Lower orders first, and the farther first within one order. Stable, so that equals keep the
    // order in which they were added.
    std::stable_sort(rest_.begin(), rest_.end(), [](const RestItem& a, const RestItem& b) {
        return a.order != b.order ? a.order < b.order : a.depth > b.depth;
    });
    // The indices in the order of drawing, so that neighbours of one look make one call.
    order_.clear();
    // Runs of 6 and 3 indices that swap places get first = 3 and first = 0. From here on `first`
    // points into order_, not indices_, so the list can be drawn once for each begin().
    for (auto& item : rest_) {
        int first = int(order_.size());
        order_.insert(order_.end(), indices_.begin() + item.first, indices_.begin() + item.first + item.count);
        item.first = first;
    }
    auto& b = renderer().buffers();
    b.uploadFlat(vertices_.data(), vertices_.size(), order_.data(), order_.size() * sizeof(uint32_t));
    for (size_t from = 0, to; from < rest_.size(); from = to) {
        const RestItem& item = rest_[from];
        to = from + 1;
        if (item.mesh >= 0) {
            // One at a time: joining meshes could break the order from far to near.
            drawMeshes({&seeThrough_[item.mesh], 1});
            continue;
        }
        int count = item.count;
        for (; to < rest_.size(); ++to) {
            const RestItem& next = rest_[to];
            if (next.mesh >= 0 || next.batch != item.batch || next.texture != item.texture) break;
            // Neighbours lie back to back in order_, so adding up the counts is enough to draw
            // them together.
            count += next.count;
        }
        if (!count) continue;
        // Bound for each run, since a mesh drawn in between leaves its own vertex array.
        glBindVertexArray(b.flat.get());
        item.material->use(0, item.texture);
        glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT, reinterpret_cast<const void*>(size_t(item.first) * sizeof(uint32_t)));
    }
}

}  // namespace engine
