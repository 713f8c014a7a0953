/*
 * Flies a dropped chest to its place in the display: SpawnChest notes the start, the periodic
 * callback moves Body, and a press hides the chest and opens the reward popup.
 */
#include "screens/level/ingamerewardchestgui.h"
#include "economy/rewards/rewardcontroller.h"
#include "engine/render/camera.h"
#include "engine/ui/canvas.h"

namespace Mirk {

void IngameRewardChestGUI::SpawnChest(vec3 position) {
    object().setActive(true);
    startChestPosition = vec2(Camera::main()->worldToViewport(position + vec3(0, 1, 0)));
    LerpChestToken.Cancel();
    LerpChestToken = CallbackManager::PeriodicCallback(this, 0, LerpDuration, GameTime);
    // Without this first step the body could be seen at its destination before the flight.
    LerpChest(0);
}
void IngameRewardChestGUI::LerpChest(float share) {
    auto& view = *RectTransform::of(Canvas::above(object())->rootCanvas().object());
    // The start is converted anew at each step, as the element may have moved. The body's offset
    // then shrinks smoothly: at share 0.25 about 84% is left, at 0.5 half, and there the scale is
    // already 1.
    vec3 start = transform().toLocal(view.toWorld(vec3((startChestPosition - view.pivot()) * view.size(), 0)));
    Body->setLocalPosition(start * (1 - share * share * (3 - 2 * share)));
    Body->setLocalScale(clamp01(share * ScaleSpeedUpFactor));
}

void IngameRewardChestGUI::onDisable() {
    LerpChestToken.Cancel();
    Body->setLocalPosition(vec3(0));
    Body->setLocalScale(1);
}

void IngameRewardChestGUI::OnRewardButton() {
    HideReward();
    RewardController::RewardPopup();
}

void IngameRewardChestGUI::describe(Types& types) {
    auto d = types.add<IngameRewardChestGUI, BaseBehaviour>("IngameRewardChestGUI");
    FIELD(d, Body);
    ACTION(d, OnRewardButton);
}

}  // namespace Mirk
