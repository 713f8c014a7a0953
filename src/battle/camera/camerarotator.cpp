#include "battle/camera/camerarotator.h"
#include "app/events/eventqueue.h"
#include "battle/lanes.h"
#include "battle/level/scenemanager.h"

namespace Mirk {

void CameraRotator::onEnable() { EventQueue::LaneTransitionListeners.Add(this); }
void CameraRotator::onDisable() { EventQueue::LaneTransitionListeners.Remove(this); }

void CameraRotator::OnLaneTransitionChanged(int from, int to, float percentage) {
    auto& positions = SceneManager::Instance->CameraPositions;
    transform().place(lerp(positions.at(size_t(from)), positions.at(size_t(to)), percentage),
                      blend(LaneRotation(from), LaneRotation(to), percentage));
}

void CameraRotator::describe(Types& types) {
    auto d = types.add<CameraRotator, MirkSingletonBehaviour, ISingleton>("CameraRotator");
    FIELD(d, MainCamera);
}

}  // namespace Mirk
