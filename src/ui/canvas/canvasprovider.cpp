/*
 * Hands out canvases shared by layer: a request is matched against those already made, and the
 * prefab is copied only when none fits. The derived classes decide through serves() what fits and
 * through prepare() how the copy is drawn. CanvasUse works on the canvases so handed out: all uses
 * lie in one list, and a release switches its canvas off once no entry for it is left, unless told
 * otherwise.
 */
#include "ui/canvas/canvasprovider.h"
#include <algorithm>
#include "engine/scene/world.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/events/raycaster.h"
#include "foundation/lists/search.h"
#include "ui/canvas/sharedeventsystem.h"

namespace Mirk {

void CanvasProvider::OnSingletonInitComplete() {
    SharedEventSystem::Initilize();
    CanvasPrefab->setActive(false);
}

Canvas& CanvasProvider::get(const CanvasElement& wanted) {
    // A canvas that went with its scene leaves an empty reference, which must be gone before the
    // search could find it.
    std::erase_if(canvases, [](auto& made) { return !made.Canvas; });
    int known = FindIndex(canvases, [&](auto& made) { return made.Layer == wanted.Layer && serves(made, wanted); });
    if (known < 0) {
        SceneObject& copy = world().copy(*CanvasPrefab, &object());
        copy.setName("Layer " + std::to_string(wanted.Layer));
        known = int(canvases.size());
        canvases.push_back(wanted);
        Canvas& canvas = *(canvases.back().Canvas = copy.get<Canvas>());
        prepare(canvas);
        canvas.setOrder(wanted.Layer);
        auto& scaler = copy.getOrAdd<CanvasScaler>();
        scaler.setReference(vec2(wanted.Width, wanted.Height));
        scaler.setMatch(wanted.IsWidthMatch ? 1 : 0);
        scaler.setKeepsHeight(true);           // pages would not fit into windows wider than 21:9
        copy.setActive(true);
    }
    Canvas& canvas = *canvases[size_t(known)].Canvas;
    // Needed for a found canvas too: ScreenSpaceCanvas::serves() ignores UseRaycaster, so one
    // first made without it may later be asked for with it.
    if (wanted.UseRaycaster) canvas.object().getOrAdd<GraphicRaycaster>();
    return canvas;
}
void CanvasProvider::describe(Types& types) {
    auto d = types.add<CanvasProvider, MirkSingletonBehaviour>("CanvasProvider");
    FIELD(d, CanvasPrefab);
}

bool OverlayCanvas::serves(const CanvasElement& made, const CanvasElement& wanted) const {
    return made.IsWidthMatch == wanted.IsWidthMatch && made.UseRaycaster == wanted.UseRaycaster && made.Width == wanted.Width && made.Height == wanted.Height;
}
void OverlayCanvas::describe(Types& types) { types.add<OverlayCanvas, CanvasProvider, ISingleton>("OverlayCanvas"); }

bool ScreenSpaceCanvas::serves(const CanvasElement& made, const CanvasElement& wanted) const { return made.IsWidthMatch == wanted.IsWidthMatch; }
void ScreenSpaceCanvas::prepare(Canvas& canvas) {
    canvas.setMode(CanvasMode::Camera);
    canvas.setCamera(UICamera.get());
}
void ScreenSpaceCanvas::describe(Types& types) {
    auto d = types.add<ScreenSpaceCanvas, CanvasProvider, ISingleton>("ScreenSpaceCanvas");
    FIELD(d, UICamera);
}

void OwnCanvas::MirkAwake() {
    BaseBehaviour::MirkAwake();
    Canvas& canvas = *get<Canvas>();
    canvas.setMode(CanvasMode::Camera);
    canvas.setCamera(ScreenSpaceCanvas::Instance()->UICamera.get());
}
void OwnCanvas::describe(Types& types) { types.add<OwnCanvas, BaseBehaviour>("OwnCanvas"); }

// ---- who uses which

static std::vector<Ref<Canvas>>& inUse() {  // once for each use
    // Never deleted, so that a use released during the program's exit still finds it.
    static auto* canvases = new std::vector<Ref<Canvas>>;
    return *canvases;
}

CanvasUse::CanvasUse(Canvas& canvas) : canvas_(&canvas) {
    inUse().push_back(canvas_);
    canvas.object().setActive(true);
}
void CanvasUse::Release(bool staysOn) {
    // Emptied first, so that a second release, such as the destructor's, does nothing.
    Ref<Canvas> canvas = std::exchange(canvas_, nullptr);
    if (!canvas) return;
    auto& uses = inUse();
    std::erase_if(uses, [](auto& use) { return !use; });
    // One entry goes, not all for this canvas: of two uses, the first release leaves one and the
    // canvas stays on.
    uses.erase(std::find(uses.begin(), uses.end(), canvas));
    if (!staysOn && !Contains(uses, canvas)) canvas->object().setActive(false);
}

}  // namespace Mirk
