// Messages: what the ui tells components about the rectangle, canvas and groups that they live in.
// Disabled ones hear them too: several switch themselves off and on by them.
#pragma once
#include "engine/scene/sceneobject.h"

namespace engine {

using Message = void (Component::*)();
void sendTo(const SceneObject& object, Message message);       // the components of this object
void sendBelow(const SceneObject& object, Message message);  // also those of all active objects below
void sendToDisabled(const SceneObject& object, Message message);

}  // namespace engine
