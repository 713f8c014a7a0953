/*
 * Enters the types of the ui into the table that the caller passes in: first the interfaces, which
 * get nothing but a name, then the components, each through its own static describe. Nothing
 * registers itself; the plain list of calls fixes the order, which static initialisers spread over
 * several sources would not. A component that isn't called here is not registered by this
 * function, even if its header is included.
 */
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/focusmark.h"
#include "engine/ui/controls/inputfield.h"
#include "engine/ui/controls/scrollview.h"
#include "engine/ui/controls/slider.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/inputmodule.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/events/raycastfilter.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/graphics/mesheffect.h"
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/layout/cover.h"
#include "engine/ui/layout/layoutgroup.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/text/text.h"
#include "engine/ui/ui.h"

namespace engine {

void describeUi(Types& types) {
    // The names are separate strings, equal to the C++ names today. Renaming an interface in the
    // code doesn't change the name under which it is registered.
    types.interface<LayoutInput>("LayoutInput");
    types.interface<LayoutController>("LayoutController");
    types.interface<RaycastFilter>("RaycastFilter");
    types.interface<IPointerEnter>("IPointerEnter");
    types.interface<IPointerExit>("IPointerExit");
    types.interface<IPointerDown>("IPointerDown");
    types.interface<IPointerUp>("IPointerUp");
    types.interface<IPointerClick>("IPointerClick");
    types.interface<IInitializeDrag>("IInitializeDrag");
    types.interface<IBeginDrag>("IBeginDrag");
    types.interface<IDrag>("IDrag");
    types.interface<IEndDrag>("IEndDrag");
    types.interface<IDrop>("IDrop");
    types.interface<IScroll>("IScroll");
    types.interface<ISelect>("ISelect");
    types.interface<IDeselect>("IDeselect");
    types.interface<IUpdateSelected>("IUpdateSelected");
    types.interface<IMove>("IMove");
    types.interface<ISubmit>("ISubmit");
    types.interface<ICancel>("ICancel");

    RectTransform::describe(types);
    Canvas::describe(types);
    CanvasGroup::describe(types);
    CanvasScaler::describe(types);

    CanvasRenderer::describe(types);
    RectMask::describe(types);
    Graphic::describe(types);
    Image::describe(types);
    RawImage::describe(types);
    // Text names Graphic and LayoutInput as its bases when it is added, and both have been
    // registered further up by then. A new type with bases keeps to this order when it is placed
    // below them.
    Text::describe(types);
    MeshEffect::describe(types);
    ShadowEffect::describe(types);
    OutlineEffect::describe(types);

    LayoutGroup::describe(types);
    HorizontalLayout::describe(types);
    VerticalLayout::describe(types);
    LayoutElement::describe(types);
    ContentFitter::describe(types);
    Cover::describe(types);

    EventSystem::describe(types);
    InputModule::describe(types);
    StandardInput::describe(types);
    Raycaster::describe(types);
    GraphicRaycaster::describe(types);

    BoundCall::describe(types);
    Selectable::describe(types);
    Button::describe(types);
    FocusMark::describe(types);
    Slider::describe(types);
    ScrollBar::describe(types);
    ScrollView::describe(types);
    InputField::describe(types);
}

}  // namespace engine
