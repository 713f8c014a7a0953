/*
 * Spawns a pooled particle effect turned away from the archer, restarts all its systems in Reset
 * and sends it back after Duration.
 */
#include "enemies/effects/passingparticles.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "engine/render/particlesystem.h"
#include "foundation/lists/listpool.h"

namespace Mirk {

quat PassingParticles::Away(vec3 position) {
    vec3 away = position - GameControl::Instance->Shooter->Position();
    // A turn by a about y takes the x axis to (cos a, 0, -sin a), hence the minus: a hit straight
    // along z gives -90 degrees. Height plays no part.
    return turnAbout({0, 1, 0}, std::atan2(-away.z, away.x) * degrees);
}
void PassingParticles::Spawn(std::string_view effect, vec3 position) {
    PoolManagement::ObjectPool::Spawn(effect, position, nullptr, Away(position));
}
void PassingParticles::Reset() {
    auto systems = ListPool<ParticleSystem*>::Get();
    object().getAllInChildren(*systems);
    // Cleared first, since a pooled effect can still hold particles of its last use.
    for (ParticleSystem* system : *systems) system->clear(false), system->play(false);
    DespawnUnsafeToken = CallbackManager::DelayedCallback(this, MID_DESPAWN_UNSAFE, Duration, GameTime);
}

void PassingParticles::describe(Types& types) {
    auto d = types.add<PassingParticles, BaseBehaviourPoolable>("PassingParticles");
    FIELD(d, Duration);
}

}  // namespace Mirk
