/*
 * Flips the camera's picture left to right just before it renders and restores the culling right
 * after. The setting is read on enabling and then followed through OnInvertCameraChanged.
 */
#include "battle/camera/gamecamera.h"
#include "engine/render/camera.h"
#include "engine/render/render.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void GameCamera::onEnable() {
    Join();
    OnInvertCameraChanged(WexaDataController::InvertCamera());
}
void GameCamera::onDisable() { Leave(); }
void GameCamera::OnInvertCameraChanged(bool inverted) {
    inverted_ = inverted;
    get<Camera>()->resetProjection();
}

void GameCamera::onBeforeRender(Camera& camera) {
    if (!inverted_) return;
    camera.resetProjection();  // the window may have another shape by now
    mat4 mirrored = camera.projection();
    // Needs the fresh projection from above: negating last frame's mirrored one would turn the
    // picture back.
    mirrored[0][0] = -mirrored[0][0];
    camera.setProjection(mirrored);
    // Mirroring reverses the winding of triangles, so without this the front faces would be
    // culled.
    renderer().invertCulling(true);
}
void GameCamera::onAfterRender(Camera&) {
    if (inverted_) renderer().invertCulling(false);
}

void GameCamera::describe(Types& types) { types.add<GameCamera, BaseBehaviour>("GameCamera"); }

}  // namespace Mirk
