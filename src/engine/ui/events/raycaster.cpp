/*
 * Finds the elements under a pointer and decides which of them lies above. Enabled raycasters
 * enlist in one shared list, which the event system goes through. GraphicRaycaster takes the drawn
 * items of its root canvas, drops those that can't be touched there and appends a hit for each of
 * the rest. The static comparison then ranks hits of different raycasters against each other,
 * using the priorities these report.
 */
#include "engine/ui/events/raycaster.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/canvas.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/graphics/canvasdrawing.h"
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {
std::vector<Ref<Raycaster>>& casters() {
    static auto* list = new std::vector<Ref<Raycaster>>;
    return *list;
}
}  // namespace

const std::vector<Ref<Raycaster>>& Raycaster::all() { return casters(); }
void Raycaster::onEnable() { casters().emplace_back(this); }
void Raycaster::onDisable() {
    std::erase_if(casters(), [&](auto& r) { return !r || r.get() == this; });
}

// Tuples compare from left to right, so a later value matters only when all before it are equal.
// Distances and the index are negated: the nearer wins, and at last the one found earlier.
bool Raycaster::above(const RaycastHit& a, const RaycastHit& b) {
    auto rank = [](const RaycastHit& hit) {  // as things are drawn; the higher one lies above
        const Raycaster* r = hit.raycaster.get();
        Camera* camera = r ? r->eventCamera() : nullptr;
        Canvas* canvas = r ? r->get<Canvas>() : nullptr;
        // The camera's own position is left out, as it would shift all canvases of that camera
        // alike.
        float distance = !camera || !canvas ? hit.distance : glm::dot(camera->transform().forward(), canvas->transform().position());
        return std::tuple(r ? r->sortOrderPriority() : INT_MIN, r ? r->renderOrderPriority() : INT_MIN, camera ? camera->order : 0,
                          hit.order, -distance, canvas ? canvas->renderOrder() : 0, hit.depth, -hit.distance, -hit.index);
    };
    return rank(a) > rank(b);
}
void Raycaster::describe(Types& types) { types.add<Raycaster, Component>("Raycaster"); }

bool insideView(vec2 p, Camera* camera) {
    vec2 size = camera ? camera->size() : vec2(renderer().width(), renderer().height());
    return p.x >= 0 && p.y >= 0 && p.x <= size.x && p.y <= size.y;
}
float distanceTo(const Transform& transform, vec2 screenPoint, Camera* camera) {
    if (!camera) return 0;
    Ray ray = camera->screenRay(screenPoint);
    vec3 forward = transform.forward();
    float slope = glm::dot(forward, ray.direction);
    // A line of sight parallel to the plane never meets it; -1 makes it count as behind. From the
    // origin along z, a plane facing z at depth 10 gives 10 / 1 = 10.
    return slope == 0 ? -1 : glm::dot(forward, transform.position() - ray.origin) / slope;
}
bool showsBack(const Transform& transform, Camera* camera) {
    vec3 looks = camera ? camera->transform().forward() : vec3(0, 0, 1);
    // An element seen exactly from its edge gives 0 and counts as showing its back.
    return glm::dot(looks, transform.forward()) <= 0;
}

Canvas* GraphicRaycaster::canvas() const {
    auto* canvas = get<Canvas>();
    return canvas && canvas->activeAndEnabled() ? canvas : nullptr;
}
Camera* GraphicRaycaster::eventCamera() const {
    Canvas* c = canvas();
    return c ? c->eventCamera() : nullptr;
}
int GraphicRaycaster::sortOrderPriority() const {
    Canvas* c = canvas();
    return c && c->mode() == CanvasMode::Overlay ? c->order() : INT_MIN;
}
int GraphicRaycaster::renderOrderPriority() const {
    Canvas* c = canvas();
    return c && c->mode() == CanvasMode::Overlay ? c->renderOrder() : INT_MIN;
}

void GraphicRaycaster::raycast(const PointerEvent& pointer, std::vector<RaycastHit>& hits) {
    Canvas* c = canvas();
    if (!c) return;
    Camera* camera = eventCamera();
    // One bit for each layer: an object on layer 3 is heard only if the mask contains 8.
    if (camera && (!camera->activeAndEnabled() || !(camera->eventMask >> object().layer() & 1))) return;
    if (!insideView(pointer.position, camera)) return;
    auto& items = c->rootCanvas().drawing().items();
    // Later items are drawn above earlier ones, so this goes from the top down, and an empty list
    // ends at once.
    for (size_t i = items.size(); i-- > 0;) {
        const CanvasRenderer* r = items[i].renderer.get();
        Graphic* graphic = r ? r->graphic() : nullptr;
        if (!graphic || !graphic->raycastTarget() || r->culled() || r->depth() < 0 || !graphic->activeAndEnabled()) continue;
        if (!covers(graphic->rectTransform(), pointer.position, camera)) continue;
        // The root's items include those of canvases nested in it. A nested canvas keeps to its
        // own graphics; the root takes them all.
        if (!c->root() && Canvas::above(graphic->object()) != c) continue;
        if (!graphic->raycast(pointer.position, camera)) continue;
        const Transform& transform = graphic->transform();
        if (ignoreReversed && showsBack(transform, camera)) continue;
        float distance = distanceTo(transform, pointer.position, camera);
        if (distance < 0) continue;
        // The list is shared by all raycasters, so the index runs on across them and settles ties
        // between canvases too.
        hits.push_back({&graphic->object(), this, distance, c->order(), r->depth(), int(hits.size()), pointer.position});
    }
}
void GraphicRaycaster::describe(Types& types) {
    auto d = types.add<GraphicRaycaster, Raycaster>("GraphicRaycaster");
    FIELD(d, ignoreReversed);
}

}  // namespace engine
