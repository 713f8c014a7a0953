#include "enemies/effects/passingparticles.h"
#include "engine/render/particlesystem.h"
#include "foundation/lists/listpool.h"

namespace Mirk {

void PassingParticles::Reset() {
    auto systems = ListPool<ParticleSystem*>::Get();
    object().getAllInChildren(*systems);
    for (ParticleSystem* system : *systems) system->clear(false), system->play(false);
    DespawnUnsafeToken = CallbackManager::DelayedCallback(this, MID_DESPAWN_UNSAFE, Duration, GameTime);
}

void PassingParticles::describe(Types& types) {
    auto d = types.add<PassingParticles, BaseBehaviourPoolable>("PassingParticles");
    FIELD(d, Duration);
}

}  // namespace Mirk
