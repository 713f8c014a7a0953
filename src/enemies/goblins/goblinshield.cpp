#include "enemies/goblins/goblinshield.h"
#include "enemies/hitevent.h"
#include "engine/physics/collider.h"
#include "engine/physics/rigidbody.h"

namespace Mirk {
namespace {
constexpr int looseLayer = 12;
constexpr float kick = 100, reach = 200, secondsUntilItRests = 3;
}  // namespace

void GoblinShield::Release() {
    std::vector<HitEvent*> zones;
    object().getAllInChildren(zones);
    for (HitEvent* zone : zones) zone->object().setActive(false);  // it no longer covers its owner

    object().setLayer(looseLayer, false);
    std::vector<Collider*> shapes;
    object().getAll(shapes);
    for (Collider* shape : shapes) shape->setTrigger(false);
    object().setParent(nullptr);
    if (auto* body = get<RigidBody>()) {
        body->setDetectsCollisions(true);
        body->setKinematic(false);
        body->addExplosion(kick, transform().position() - vec3(0, 1, 0), reach);
    }
    DisableCollisionDetectionToken = CallbackManager::DelayedCallback(this, 0, secondsUntilItRests, GameTime);
}
void GoblinShield::OnCallback(int, float) {
    if (auto* body = get<RigidBody>()) {
        body->setKinematic(true);
        body->setDetectsCollisions(false);
    }
}

void GoblinShield::describe(Types& types) { types.add<GoblinShield, BaseBehaviour, ICallbackReceiver>("GoblinShield"); }

}  // namespace Mirk
