#include "ui/canvas/worldspacecanvasgui.h"
#include "engine/ui/events/raycaster.h"
#include "foundation/scene/layers.h"

namespace Mirk {

void WorldSpaceCanvasGUI::OnSingletonInitComplete() {
    object().setLayer(Layers::UI_LAYER);
    auto& canvas = object().getOrAdd<engine::Canvas>();
    canvas.setMode(CanvasMode::World);
    canvas.setOrder(10);
    object().getOrAdd<GraphicRaycaster>();
}

}  // namespace Mirk
