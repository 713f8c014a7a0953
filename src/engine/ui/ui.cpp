/*
 * Keeps the enabled canvases and the graphics that wait for a rebuild, and runs both through the
 * frame. pointers fits the canvases to the screen before events are handled; rebuild fits them
 * again, lays out, arranges the drawings and then rebuilds the waiting graphics. Drawing comes
 * through two hooks that the first canvas installs in the renderer, and both sort by rank in
 * drawSorted.
 */
#include "engine/ui/ui.h"
#include <algorithm>
#include "engine/core/log.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/graphics/canvasdrawing.h"
#include "engine/ui/graphics/graphic.h"
#include "engine/ui/layout/layout.h"

namespace engine {

Ui& ui() {
    static auto* ui = new Ui;
    return *ui;
}

void Ui::add(Canvas& canvas) {
    if (canvases_.empty() && !renderer().ui.drawOverlay) {
        renderer().ui.drawCanvases = [](Camera& camera) { ui().drawCanvases(camera); };
        renderer().ui.drawOverlay = [] { ui().drawOverlay(); };
    }
    // A canvas added twice stands in the list once, at its end; remove also sweeps out references
    // that have become empty.
    remove(canvas);
    canvases_.emplace_back(&canvas);
}
void Ui::remove(Canvas& canvas) {
    std::erase_if(canvases_, [&](auto& c) { return !c || c.get() == &canvas; });
}

void Ui::pointers() {
    fitScreen();
    if (EventSystem* system = EventSystem::current()) system->update();
}

void Ui::fitScreen() {
    vec2 size(renderer().width(), renderer().height());
    // screen_ starts at zero, so the first call counts as a resize too.
    bool resized = std::exchange(screen_, size) != size;
    for (size_t i = 0; i < canvases_.size(); ++i) {
        if (!canvases_[i]) continue;
        auto* scaler = resized ? canvases_[i]->get<CanvasScaler>() : nullptr;
        if (scaler && scaler->enabled()) {
            scaler->enable(false);
            scaler->enable(true);
        }
        if (canvases_[i]) canvases_[i]->place();
    }
}

void Ui::rebuildLater(Graphic& graphic) {
    if (std::exchange(graphic.queued_, true)) return;
    waiting_.emplace_back(&graphic);
}

void Ui::rebuild() {
    fitScreen();
    // Layout precedes the graphics because these are built from their rectangles: Text breaks its
    // lines by them.
    layoutAll();
    for (size_t i = 0; i < canvases_.size(); ++i)
        if (Canvas* canvas = canvases_[i].get(); canvas && canvas->root()) canvas->drawing().arrange(*canvas);
    rebuilding_ = true;
    for (size_t i = 0, n = waiting_.size(); i < n; ++i) {  // who is changed meanwhile waits for the next frame
        Graphic* graphic = waiting_[i].get();
        if (!graphic) continue;
        // Cleared before the rebuild, so that a change during it can queue the graphic again. That
        // entry lands behind n and survives the sweep below. An inactive graphic leaves the queue
        // without being rebuilt.
        graphic->queued_ = false;
        if (graphic->activeAndEnabled()) guarded("graphic", [&] { graphic->rebuild(); }, graphic);
        waiting_[i] = nullptr;
    }
    std::erase_if(waiting_, [](auto& g) { return !g; });
    rebuilding_ = false;
}

// Few, and nearly always in order already.
template <class F>
void Ui::drawSorted(const mat4& view, const F& rank) {
    std::vector<Canvas*> all = std::move(drawing_);  // for its memory; a camera may be drawn within another's drawing
    all.clear();
    for (auto& c : canvases_) {
        if (!c || !c->root() || !rank(*c)) continue;
        // Inserting before the first strictly higher rank keeps equals in list order: ranks 0, 1,
        // 0 become first, third, second.
        auto above = std::find_if(all.begin(), all.end(), [&](Canvas* other) { return *rank(*other) > *rank(*c); });
        all.insert(above, c.get());
    }
    for (Canvas* c : all) c->drawing().draw(*c, view);
    drawing_ = std::move(all);
}

void Ui::drawCanvases(Camera& camera) {
    vec3 eye = camera.transform().position(), forward = camera.transform().forward();
    drawSorted(camera.projection() * camera.view(), [&](const Canvas& c) -> std::optional<std::pair<int, float>> {
        // A world canvas needs its layer's bit in the camera's mask: a mask of 5 shows layers 0
        // and 2.
        bool seen = c.mode() == CanvasMode::Camera ? c.camera() == &camera : c.mode() == CanvasMode::World && (camera.layers >> c.object().layer() & 1);
        if (!seen) return {};
        // Within one order the farther canvas comes first: depth 10 ranks as -10, before -3.
        return std::pair(c.order(), -glm::dot(c.transform().position() - eye, forward));
    });
}

void Ui::drawOverlay() {
    vec2 size(renderer().width(), renderer().height());
    drawSorted(glm::ortho(0.f, size.x, 0.f, size.y, -10000.f, 10000.f), [](const Canvas& c) -> std::optional<std::pair<int, int>> {
        if (!c.onScreen()) return {};
        return std::pair(c.mode() == CanvasMode::Overlay ? 1 : 0, c.order());  // those that miss their camera lie below
    });
}

}  // namespace engine
