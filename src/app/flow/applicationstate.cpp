/*
 * Leads from the first scene to the logo once the game's start-up work has run, and hands the back
 * key, read as Escape, to whichever handler is set.
 */
#include "app/flow/applicationstate.h"
#include "app/flow/app.h"
#include "app/input/mirkinput.h"
#include "engine/scene/world.h"

namespace Mirk {

void ApplicationStateManager::onStart() {
    scenes().keep(object());
    OnStartInternal();
    scenes().loadOnly(scenes().nameOf(SCENE_LOGO));
}

void AndroidInputChecker::Create() {
    SceneObject& object = world().create("AndroidInputChecker");
    scenes().keep(object);
    object.add<AndroidInputChecker>();
}
void AndroidInputChecker::onFrame() {
    if (MirkInput::GetKeyDown(Key::Escape) && OnBackButtonPressed) OnBackButtonPressed();
}

}  // namespace Mirk
