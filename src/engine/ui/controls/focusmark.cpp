/*
 * Lays its graphic round the selected control late in each frame. The corners of the control go
 * through its own canvas's camera to pixels of the screen, and their bounding box becomes the size
 * and position of the mark.
 */
#include "engine/ui/controls/focusmark.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/recttransform.h"

namespace engine {

void FocusMark::onLate() {
    auto* graphic = get<Graphic>();
    if (!graphic) return;
    auto* system = EventSystem::current();
    SceneObject* selected = system && system->keysLead() ? system->selected() : nullptr;
    // A control may name another element, or none, and then the mark vanishes.
    if (auto* elsewhere = selected ? selected->get<IFocusTarget>() : nullptr) selected = elsewhere->marked();
    auto* rect = selected && selected->activeInScene() ? RectTransform::of(*selected) : nullptr;
    Canvas *own = graphic->canvas(), *theirs = rect ? Canvas::above(*selected) : nullptr;
    // Hidden by alpha alone, so the object stays active and this hook can bring the mark back.
    graphic->canvasRenderer().setAlpha(own && theirs ? groupState(*selected).alpha : 0);  // it fades with what it marks
    if (!own || !theirs) return;
    vec2 min(INFINITY), max(-INFINITY);
    for (vec3 corner : rect->worldCorners()) {
        vec2 at = toScreen(corner, theirs->rootCanvas().eventCamera());
        min = glm::min(min, at);
        max = glm::max(max, at);
    }
    // From pixels to units of the mark's canvas: 200 pixels at a scale factor of 2 are 100 units,
    // and a distance of 9 on both sides makes 118.
    graphic->rectTransform().setSize((max - min) / own->scaleFactor() + 2 * distance_);
    graphic->rectTransform().setPosition(vec3((min + max) / 2.f, 0));
}

void FocusMark::describe(Types& types) {
    types.interface<IFocusTarget>("IFocusTarget");
    auto d = types.add<FocusMark, Component>("FocusMark");
    d.field("distance", &FocusMark::distance_);
}

}  // namespace engine
