// SmithWork: what flies, shines and rings when the smith's hammer comes down. His clips call it.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/sounds/soundentry.h"
#include "engine/animation/animation.h"
#include "engine/render/light.h"
#include "engine/render/particlesystem.h"

namespace Mirk {

class SmithWork final : public BaseBehaviour {
public:
    static constexpr float FlashTime = 0.35f;  // seconds
    Ref<ParticleSystem> Sparks;
    Ref<Light> Iron;                           // it flares up under the blow
    Ref<Animation> Flash;                      // the clips "blow" and "tap"
    SoundEntry Blow;

    void onWake() override;
    void onFrame() override;
    static void describe(Types&);

private:
    void OnStrike();
    void OnTap();

    float glow_ = 0, intensity_ = 0, flash_ = 0;  // of the iron between the blows; what is left of a flash
};

}  // namespace Mirk
