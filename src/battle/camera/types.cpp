/*
 * Hands one registry to the camera behaviours in turn; each describe enters its own class there,
 * so a behaviour without a call here is not registered by this function.
 */
#include "battle/types.h"
#include "battle/camera/billboard.h"
#include "battle/camera/camerarotator.h"
#include "battle/camera/fogmanager.h"
#include "battle/camera/gamecamera.h"
#include "battle/camera/safeframe.h"
#include "battle/camera/terraininfo.h"

namespace Mirk {

void describeCameras(Types& types) {
    Billboard::describe(types);
    CameraRotator::describe(types);
    GameCamera::describe(types);
    SafeFrame::describe(types);
    FogManager::describe(types);
    TerrainInfo::describe(types);
}

}  // namespace Mirk
