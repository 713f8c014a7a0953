// IngameRewardChestGUI: a chest that an enemy dropped flies from there to its place in the display, and waits to be opened. Its body
// flies, while the element itself keeps the place: so it arrives there, also when the display is mirrored meanwhile.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

class IngameRewardChestGUI final : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float LerpDuration = 1, ScaleSpeedUpFactor = 2;  // seconds of game time; it is whole before it arrives
    Ref<RectTransform> Body;

    void SpawnChest(vec3 position);              // in the world
    void HideReward() { object().setActive(false); }
    void OnCallback(int, float share) override { LerpChest(share); }
    void onDisable() override;                   // it arrives while nobody looks
    static void describe(Types&);

private:
    void OnRewardButton();
    void LerpChest(float share);
    vec2 startChestPosition{0};                  // in the view: 0 to 1, from the lower left
    JobCancellationToken LerpChestToken;
};

}  // namespace Mirk
