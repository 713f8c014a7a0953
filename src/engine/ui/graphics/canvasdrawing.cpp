/*
 * Collects the renderers below a canvas in drawing order, clips them to their masks and bakes
 * their meshes into shared vertex lists with few draw calls. Arranging comes first in a frame: it
 * rebuilds the item list when the arrangement has changed, and updates clips and culling. Drawing
 * then asks whether something is outdated, bakes only in that case, and otherwise sends the chunks
 * of an earlier frame again. Baking places each item in canvas space, groups items into parts of
 * one material and texture, and writes the parts into chunks that 16-bit indices can address.
 */
#include "engine/ui/graphics/canvasdrawing.h"
#include "engine/core/log.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {
constexpr size_t mostVertices = 65535;

// Areas that merely touch don't overlap, so neighbours side by side don't hinder each other when
// parts are sorted.
bool overlap(const Rect& a, const Rect& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}
bool inside(const Rect& a, const Rect& b) {
    return a.x >= b.x && a.y >= b.y && a.x + a.width <= b.x + b.width && a.y + a.height <= b.y + b.height;
}
Rect around(const Rect& a, const Rect& b) {
    float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.x + a.width, b.x + b.width) - x, std::max(a.y + a.height, b.y + b.height) - y};
}
// The size never goes below 0: from 0 to 10 and from 20 to 30 give a width of 0 at 20.
Rect within(const Rect& a, const Rect& b) {
    float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.f, std::min(a.x + a.width, b.x + b.width) - x), std::max(0.f, std::min(a.y + a.height, b.y + b.height) - y)};
}
Rect moved(const Rect& r, const mat4& by) {  // the upright box around it
    // Each side adds its negative part to the minimum and its positive part to the maximum. A
    // corner at (10, 0) with sides (-4, 0) and (0, 3) gives a box from (6, 0) to (10, 3).
    vec2 corner = by * vec4(r.x, r.y, 0, 1), right = vec2(by[0]) * r.width, up = vec2(by[1]) * r.height;
    vec2 min = corner + glm::min(right, vec2(0)) + glm::min(up, vec2(0));
    vec2 max = corner + glm::max(right, vec2(0)) + glm::max(up, vec2(0));
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}
// Such a matrix has no normal, so sheet could not build a depth axis from it; callers test this
// first.
bool flat(const mat4& m) { return glm::cross(vec3(m[0]), vec3(m[1])) == vec3(0); }  // a closed panel
// Moves an element to the next whole pixel, unless it is turned or scaled beyond what it was made for.
void snap(mat4& toCanvas, const Canvas& canvas, float scale) {
    // How far the first two axes are from an upright element of that scale; all zero when it fits
    // exactly.
    vec4 turn(toCanvas[0].x - scale, toCanvas[0].y, toCanvas[1].x, toCanvas[1].y - scale);
    if (canvas.mode() == CanvasMode::World || glm::dot(turn, turn) > 1e-6f) return;
    // Pixels are counted from the edge of the target, not from its middle, which matters for odd
    // sizes. With a target 101 wide and a scale factor of 2, x = 10.3 lies at 71.1, is rounded to
    // 71 and becomes 10.25.
    vec2 middle = canvas.targetSize() / 2.f, pixel = glm::round(vec2(toCanvas[3]) * canvas.scaleFactor() + middle);
    toCanvas[3] = vec4((pixel - middle) / canvas.scaleFactor(), toCanvas[3].z, 1);
}
// From the canvas into the world. Its own depth may have no scale; here it always has one, so it can be inverted.
mat4 sheet(const Canvas& canvas) {
    mat4 m = canvas.transform().world();
    m[2] = vec4(glm::normalize(glm::cross(vec3(m[0]), vec3(m[1]))) * glm::length(vec3(m[0])), 0);
    return m;
}

// Factors are fixed point numbers with 256 for 1, so 200 at 128 gives 100. A tint above 1 stops at
// 255 instead of wrapping around.
uint8_t scaled(int value, int factor) { return uint8_t(std::min(255, (value * factor + 128) >> 8)); }
// Colours are multiplied by the tinted alpha, not by the one in the vertex. Full red at alpha 128,
// untinted, becomes 128.
Color32 premultiplied(Color32 c, const std::array<int, 4>& tint) {
    int alpha = scaled(c.a, tint[3]);
    auto part = [&](int value, int factor) { return uint8_t((std::min(255, (value * factor + 128) >> 8) * alpha + 127) / 255); };
    return {part(c.r, tint[0]), part(c.g, tint[1]), part(c.b, tint[2]), uint8_t(alpha)};
}
FlatVertex between(const FlatVertex& a, const FlatVertex& b, float t) {
    auto mix = [t](uint8_t x, uint8_t y) { return uint8_t(float(x) + (float(y) - float(x)) * t + .5f); };
    return {a.position + (b.position - a.position) * t,
            {mix(a.color.r, b.color.r), mix(a.color.g, b.color.g), mix(a.color.b, b.color.b), mix(a.color.a, b.color.a)},
            a.uv + (b.uv - a.uv) * t};
}
}  // namespace

// ---- order, clipping

void CanvasDrawing::arrange(const Canvas& canvas) {
    if (arrangement_ != RectTransform::arrangement()) {
        arrangement_ = RectTransform::arrangement();
        rearranged_ = true;
        items_.clear();
        masks_.clear();
        collect(canvas.object(), -1);
        // The place in the list is the depth that raycasts compare, so it has to be renewed
        // whenever the list is.
        for (size_t i = 0; i < items_.size(); ++i) items_[i].renderer->depth_ = int(i);
    }
    clip(canvas);
}

// Parents come before their children, and so lie below them. A mask is listed before any mask
// inside it, which lets clip work in a single pass.
void CanvasDrawing::collect(const SceneObject& object, int mask) {
    if (!object.activeInScene()) return;
    int inner = mask;
    for (Component* c : object.components()) {
        const Type* type = &c->type();
        // A disabled canvas hides all below it, while other disabled components are merely
        // skipped.
        if (type == typeSlot<Canvas> && !c->enabled()) return;
        if (!c->enabled()) continue;
        if (type == typeSlot<CanvasRenderer>) {
            items_.push_back({.renderer = static_cast<CanvasRenderer*>(c), .mask = mask});
        } else if (type == typeSlot<RectMask>) {
            // Applies to the children only: a renderer on the same object keeps the outer mask,
            // whichever component comes first.
            inner = int(masks_.size());
            masks_.push_back({.mask = static_cast<RectMask*>(c), .outer = mask, .rect = {}});
        }
    }
    for (SceneObject* child : object.children()) collect(*child, inner);
}

void CanvasDrawing::clip(const Canvas& canvas) {
    // Without masks there is still work after a rearrangement: renderers that have left a mask
    // must lose their old clip.
    if (masks_.empty() && !rearranged_) return;
    if (flat(canvas.transform().world())) return;
    mat4 toCanvas = masks_.empty() ? mat4(1) : glm::inverse(sheet(canvas));
    for (auto& m : masks_) {
        if (!m.mask) continue;
        auto& transform = static_cast<RectTransform&>(m.mask->transform());
        Rect rect = moved(m.mask->area(), toCanvas * transform.world());
        // The outer rectangle was already updated in this pass, so nested masks narrow each other
        // down step by step.
        if (m.outer >= 0) rect = within(rect, masks_[size_t(m.outer)].rect);
        // Compared after narrowing: if an outer mask changes where the inner one doesn't reach,
        // the items inside the inner one need nothing.
        m.changed = m.rect != rect;
        m.rect = rect;
    }
    for (auto& item : items_) {
        if (!item.renderer) continue;
        CanvasRenderer& r = *item.renderer;
        Graphic* graphic = r.graphic();
        auto* rect = RectTransform::of(r.object());
        const Mask* mask = item.mask >= 0 && rect ? &masks_[size_t(item.mask)] : nullptr;
        // Under a mask the clip is passed on when it may differ; without one, only when an old
        // clip is left to remove.
        if (mask ? mask->changed || rearranged_ : r.clip_.has_value()) {
            if (graphic) guarded("clipping", [&] { graphic->setClip(mask ? &mask->rect : nullptr); }, graphic);
            else r.setClip(mask ? std::optional(mask->rect) : std::nullopt);
        }
        bool culled = false;
        if (mask) {
            uint32_t version = rect->version();
            // Neither the element nor its mask has moved, so the culling found before still holds.
            if (version == item.placed && !mask->changed && !rearranged_) continue;
            item.placed = version;
            culled = !overlap(moved(rect->rect(), toCanvas * rect->world()), mask->rect);
        }
        if (std::exchange(r.culled_, culled) == culled) continue;
        // Makes outdated report a change, because bake leaves out culled items.
        r.changed_ = true;
        if (!culled && graphic) ui().rebuildLater(*graphic);  // it has put off its work until it is seen
    }
}

// ---- triangles

bool CanvasDrawing::outdated() {
    // Flags are taken and cleared in one go, and the loop goes on after the first change so that
    // the others are consumed as well. As rearranged_ is cleared here, clip must have run before.
    bool any = std::exchange(rearranged_, false);
    for (auto& item : items_) {
        // An item whose renderer has gone is still in the baked vertices, so they must be made
        // anew.
        if (!item.renderer) return true;
        CanvasRenderer& r = *item.renderer;
        if (std::exchange(r.groupChanged_, false)) {
            float alpha = groupState(r.object()).alpha;
            // A group may report a change that leaves the alpha here as it was; then nothing is
            // baked for it.
            any |= std::exchange(r.groupAlpha_, alpha) != alpha;
        }
        any |= std::exchange(r.changed_, false);
        uint32_t version = r.transform().version();
        bool moved = std::exchange(item.version, version) != version;
        any |= moved;
        // The scale that bake measured is adopted only once the element rests. While it moves or
        // grows, its vertices are not rebuilt for each size on the way.
        if (!r.pixelExact_ || moved || item.scale == r.scale_) continue;
        r.scale_ = item.scale;
        if (r.graphic()) r.graphic()->setVerticesDirty();
    }
    return any;
}

void CanvasDrawing::sortIntoParts() {
    static const Asset<Material> usual = usualMaterial("flat");
    partCount_ = 0;
    for (size_t i = 0; i < placed_.size(); ++i) {
        const Placed& p = placed_[i];
        const Asset<Material>& material = p.renderer->material_ ? p.renderer->material_ : usual;
        Part* home = nullptr;
        // Searches from the top part down for one with the same material and texture. It must not
        // pass a part with an element that this one overlaps, or it would be drawn beneath it.
        // Take pictures a, b, a: if the third is clear of the second, it joins the first and two
        // parts do; if they overlap, a third part is opened.
        for (size_t k = partCount_; k-- > 0 && !home;) {
            Part& part = parts_[k];
            if (part.material == material && part.texture == p.renderer->texture_) home = &part;
            else if (overlap(part.bounds, p.bounds) &&
                     std::any_of(part.members.begin(), part.members.end(), [&](int m) { return overlap(placed_[size_t(m)].bounds, p.bounds); }))
                break;
        }
        if (!home) {
            // Entries beyond the count are left from earlier bakes and are filled again, keeping
            // the memory of their member lists.
            if (partCount_ == parts_.size()) parts_.emplace_back();
            home = &parts_[partCount_++];
            home->material = material;
            home->texture = p.renderer->texture_;
            home->bounds = p.bounds;
            home->members.clear();
        }
        home->bounds = around(home->bounds, p.bounds);
        home->members.push_back(int(i));
    }
}

CanvasDrawing::Chunk& CanvasDrawing::room(size_t vertices) {
    // Nothing is split here: a request moves to a new chunk as a whole, so 10 vertices after 65530
    // open the next one. Callers must not ask for more than a chunk can hold.
    if (chunkCount_ && chunks_[chunkCount_ - 1].vertices.size() + vertices <= mostVertices) return chunks_[chunkCount_ - 1];
    if (chunkCount_ == chunks_.size()) chunks_.emplace_back();
    Chunk& next = chunks_[chunkCount_++];
    next.vertices.clear();
    next.indices.clear();
    next.parts.clear();
    if (chunkCount_ > 1) {  // the part goes on here
        // Indices start at 0 in each chunk, so the open part is copied with its material and
        // texture but an empty range. The chunk before must have a part by then, which bake sees
        // to.
        FlatPart part = chunks_[chunkCount_ - 2].parts.back();
        part.firstIndex = part.indexCount = 0;
        next.parts.push_back(part);
    }
    return next;
}

void CanvasDrawing::emitTriangle(std::array<FlatVertex, 3> triangle, const Rect* clip) {
    // Each of the four sides can add one corner to the three of a triangle, so at most 7 are in
    // use.
    std::array<FlatVertex, 8> corners, next;
    std::copy(triangle.begin(), triangle.end(), corners.begin());
    size_t count = 3;
    for (int side = 0; clip && side < 4 && count; ++side) {  // left, right, bottom, top: what lies outside is cut away
        int axis = side / 2;
        // The sign turns the right and top sides around, so that a distance of 0 or more means
        // inside for all four.
        float sign = side % 2 ? -1.f : 1.f;
        float edge = sign * (side == 0 ? clip->x : side == 1 ? clip->x + clip->width : side == 2 ? clip->y : clip->y + clip->height);
        auto distance = [&](const FlatVertex& v) { return sign * v.position[axis] - edge; };
        size_t kept = 0;
        for (size_t i = 0; i < count; ++i) {
            const FlatVertex &a = corners[i], &b = corners[(i + 1) % count];
            float da = distance(a), db = distance(b);
            if (da >= 0) next[kept++] = a;
            // With a right side at 10, an edge from x = 4 to x = 12 has distances 6 and -2; t is 6
            // / 8, which puts the new corner at 10. The signs differ, so the divisor is never 0.
            if ((da >= 0) != (db >= 0)) next[kept++] = between(a, b, da / (da - db));
        }
        std::swap(corners, next);
        count = kept;
    }
    if (count < 3) return;
    Chunk& chunk = room(count);
    auto first = uint16_t(chunk.vertices.size());
    chunk.vertices.insert(chunk.vertices.end(), corners.begin(), corners.begin() + ptrdiff_t(count));
    // A fan around the first corner: 5 corners make 3 triangles and 9 indices.
    for (uint16_t i = 2; i < count; ++i) chunk.indices.insert(chunk.indices.end(), {first, uint16_t(first + i - 1), uint16_t(first + i)});
    chunk.parts.back().indexCount += int(count - 2) * 3;
}

void CanvasDrawing::emit(const Placed& p) {
    const UiMesh& mesh = p.renderer->mesh_;
    auto vertex = [&](const UiVertex& v) {
        return FlatVertex{vec3(p.toCanvas * vec4(v.position, 1)), premultiplied(v.color, p.tint), v.uv};
    };
    // Triangle by triangle, a mesh may spread over several chunks, which one with too many
    // vertices needs even if it is not clipped. All others are copied whole, sharing their
    // vertices.
    if (p.cut || mesh.vertices().size() > mostVertices) {
        const Rect* clip = p.cut ? &*p.renderer->clip_ : nullptr;
        auto& indices = mesh.indices();
        for (size_t i = 0; i + 2 < indices.size(); i += 3)
            emitTriangle({vertex(mesh.vertices()[indices[i]]), vertex(mesh.vertices()[indices[i + 1]]), vertex(mesh.vertices()[indices[i + 2]])}, clip);
        return;
    }
    Chunk& chunk = room(mesh.vertices().size());
    size_t first = chunk.vertices.size();
    for (auto& v : mesh.vertices()) chunk.vertices.push_back(vertex(v));
    for (uint32_t i : mesh.indices()) chunk.indices.push_back(uint16_t(first + i));
    chunk.parts.back().indexCount += int(mesh.indices().size());
}

void CanvasDrawing::bake(const Canvas& canvas) {
    mat4 toCanvas = glm::inverse(sheet(canvas));
    placed_.clear();
    for (auto& item : items_) {
        const CanvasRenderer* r = item.renderer.get();
        if (!r || r->mesh_.empty() || r->culled_) continue;
        float alpha = r->color_.a * r->groupAlpha_;
        const mat4& world = r->transform().world();
        if (alpha <= 0 || flat(world)) continue;
        Placed p{.renderer = r, .toCanvas = toCanvas * world, .bounds = {}, .tint = {}, .cut = false};
        if (r->pixelExact_) {
            // Rounded, so that tiny errors in the matrices don't look like a new scale to
            // outdated: 1.00001 becomes 1.
            item.scale = std::round(glm::length(vec2(p.toCanvas[0])) * 4096) / 4096;
            // Uses the scale its vertices were made for, so an element whose new scale is not
            // adopted yet is left unsnapped if the two differ noticeably.
            snap(p.toCanvas, canvas, r->scale_);
        }
        p.bounds = moved(r->bounds_, p.toCanvas);
        if (r->clip_) {
            if (!overlap(p.bounds, *r->clip_)) continue;
            // Items wholly inside their clip skip the cutting and keep shared vertices.
            p.cut = !inside(p.bounds, *r->clip_);
        }
        auto strength = [](float v) { return int(std::clamp(v, 0.f, 255.f) * 256 + .5f); };
        // Turns 1 into 256 and .5 into 128. Colours may exceed 1 to brighten, alpha may not; the
        // limit in strength keeps the later products within an int.
        p.tint = {strength(r->color_.r), strength(r->color_.g), strength(r->color_.b), strength(std::min(alpha, 1.f))};
        placed_.push_back(p);
    }
    sortIntoParts();
    for (size_t i = partCount_; i < parts_.size(); ++i) {  // kept for their memory only
        parts_[i].material = nullptr;
        parts_[i].texture = nullptr;
    }
    chunkCount_ = 0;
    for (size_t i = 0; i < partCount_; ++i) {
        Part& part = parts_[i];
        // Asking for no vertices always fits an existing chunk, so this opens one for the first
        // part only. The part starts where the indices end now, and emit raises its count.
        Chunk& chunk = room(0);
        chunk.parts.push_back({part.material.get(), part.texture.get(), int(chunk.indices.size()), 0, nullptr});
        for (int m : part.members) emit(placed_[size_t(m)]);
    }
}

void CanvasDrawing::draw(const Canvas& canvas, const mat4& view) {
    if (flat(canvas.transform().world())) return;
    if (outdated()) bake(canvas);
    // The vertices are in canvas space, and the sheet whose inverse brought them there takes them
    // back into the world.
    renderer().setView(view * sheet(canvas));
    for (size_t i = 0; i < chunkCount_; ++i) {
        auto& parts = chunks_[i].parts;  // those whose picture is still being unpacked come a few frames later
        // Sends runs of neighbouring parts that are ready. If the third of four is not, the first
        // two go in one call and the fourth in another, so the order is kept.
        for (size_t from = 0, to = 0; from < parts.size(); from = to + 1) {
            for (to = from; to < parts.size() && (!parts[to].texture || parts[to].texture->ready());) ++to;
            if (to > from) renderer().draw(chunks_[i].vertices, chunks_[i].indices, std::span(parts).subspan(from, to - from));
        }
    }
}

}  // namespace engine
