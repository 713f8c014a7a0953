#include "engine/ui/ui.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/canvasscaler.h"
#include "engine/ui/recttransform.h"

namespace engine {

void describeUi(Types& types) {
    RectTransform::describe(types);
    Canvas::describe(types);
    CanvasGroup::describe(types);
    CanvasScaler::describe(types);
}

}  // namespace engine
