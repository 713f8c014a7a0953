// LuminanceEffect: the cold picture of slowed time. It comes and goes softly, in real time.
//
//   if (LuminanceEffect::HasInstance()) LuminanceEffect::Instance->StartEffect();      ...->StopEffect();
#pragma once
#include "app/singletons/singleton.h"
#include "ui/effects/postrenderluminance.h"

namespace Mirk {

class LuminanceEffect final : public BaseSingleton<LuminanceEffect> {
public:
    Ref<PostRenderLuminance> GameCamera;
    float Duration = 0.4f;                     // of each fade, in seconds
    bool IsActive = false;

    void StartEffect() { IsActive = true; }
    void StopEffect() { IsActive = false; }

    void onFrame() override;
    void onDisable() override;                 // at once
    static void describe(Types&);
};

}  // namespace Mirk
