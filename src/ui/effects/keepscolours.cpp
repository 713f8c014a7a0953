#include "ui/effects/keepscolours.h"
#include "foundation/scene/layers.h"

namespace Mirk {

// What has a layer of its own is there to be hit, not to be seen.
static void bringHome(SceneObject& object) {
    if (object.layer() == Layers::DEFAULT_LAYER) object.setLayer(Layers::HOME_LAYER);
    for (SceneObject* child : object.children()) bringHome(*child);
}

void KeepsColours::onEnable() { bringHome(object()); }

}  // namespace Mirk
