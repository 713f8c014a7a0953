/*
 * Gives a raven its sounds and its death. Arrival and death pass through FlyingBase first and add
 * to it afterwards.
 */
#include "enemies/flyers/raven.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/passingparticles.h"
#include "engine/physics/rigidbody.h"

namespace Mirk {

void Raven::WingFlap() { AudioManagerGenerated::Graveyard_raven_flap.Play(transform()); }
void Raven::OnReachedPlayer() {
    FlyingBase::OnReachedPlayer();
    AudioManagerGenerated::Graveyard_crow_attack.Play();
}
void Raven::OnDie() {
    FlyingBase::OnDie();
    AudioManagerGenerated::Graveyard_crow_death.Play();
    AnimationController->AnimationComponent->stop();
    PassingParticles::Spawn("Effects/Feathers", transform().position());
    // Turned by its own rotation, the spin goes about its own z axis, whichever way it faces.
    get<RigidBody>()->setSpin(transform().rotation() * vec3(0, 0, 280));
}

void Raven::describe(Types& types) { types.add<Raven, FlyingBase>("Raven"); }

}  // namespace Mirk
