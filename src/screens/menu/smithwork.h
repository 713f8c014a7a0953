// SmithWork: what flies and rings when the smith's hammer comes down. His clips call it.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/sounds/soundentry.h"
#include "engine/render/particlesystem.h"

namespace Mirk {

class SmithWork final : public BaseBehaviour {
public:
    Ref<ParticleSystem> Sparks;
    SoundEntry Blow;
    static void describe(Types&);

private:
    void OnStrike() {
        Sparks->emit(26);
        Blow.Play(&Sparks->transform());
    }
    void OnTap() { Sparks->emit(7); }
};

}  // namespace Mirk
