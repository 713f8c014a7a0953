#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/events/raycastfilter.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/graphics/mesheffect.h"
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/layout/layoutgroup.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/ui.h"

namespace engine {

void describeUi(Types& types) {
    types.interface<LayoutInput>("LayoutInput");
    types.interface<LayoutController>("LayoutController");
    types.interface<RaycastFilter>("RaycastFilter");

    RectTransform::describe(types);
    Canvas::describe(types);
    CanvasGroup::describe(types);
    CanvasScaler::describe(types);

    CanvasRenderer::describe(types);
    RectMask::describe(types);
    Graphic::describe(types);
    Image::describe(types);
    RawImage::describe(types);
    MeshEffect::describe(types);
    ShadowEffect::describe(types);
    OutlineEffect::describe(types);

    LayoutGroup::describe(types);
    HorizontalLayout::describe(types);
    VerticalLayout::describe(types);
    LayoutElement::describe(types);
    ContentFitter::describe(types);
}

}  // namespace engine
