/*
 * Sets up the canvas that stands in the world, and on enabling gives a panel there its reference
 * size and a scale that fits the window.
 */
#include "ui/canvas/worldspacecanvasgui.h"
#include "engine/render/render.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/recttransform.h"
#include "foundation/scene/layers.h"

namespace Mirk {

void WorldSpaceCanvasGUI::OnSingletonInitComplete() {
    object().setLayer(Layers::UI_LAYER);
    auto& canvas = object().getOrAdd<engine::Canvas>();
    canvas.setMode(CanvasMode::World);
    canvas.setOrder(10);
    object().getOrAdd<GraphicRaycaster>();
}

void WorldSpaceCanvasScaler::onEnable() {
    const vec2 screen(renderer().width(), renderer().height());
    static_cast<RectTransform&>(transform()).setSizeDelta(ReferenceResolution);
    // The layout keeps its reference units and only the scale changes: 800 wide, matched by width,
    // in a window of 1600 gives 2.
    transform().setLocalScale(CanvasScaler::scaleFor(screen, ReferenceResolution, MatchWidthOrHeight));
}
void WorldSpaceCanvasScaler::describe(Types& types) {
    auto d = types.add<WorldSpaceCanvasScaler, BaseBehaviour>("WorldSpaceCanvasScaler");
    FIELD(d, ReferenceResolution);
    FIELD(d, MatchWidthOrHeight);
}

}  // namespace Mirk
