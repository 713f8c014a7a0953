/*
 * Flies a pooled stone along an arc and bursts it into its own pieces. A touch, a special arrow or
 * the end of the way all lead to breakAt(), which hands the pieces over to physics. They lie,
 * shrink and go back to the pool with the stone, and Reset() puts them together for the next
 * throw.
 */
#include "enemies/skeletons/tombstone.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/shooting/arrow.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/passingparticles.h"
#include "enemies/hitevent.h"
#include "foundation/scene/layers.h"

namespace Mirk {

void Tombstone::Throw(vec3 from, vec3 to) {
    auto* stone = PoolManagement::ObjectPool::Spawn<Tombstone>("Enemies/Tombstone", from);
    if (!stone) return;
    stone->start_ = from;
    stone->end_ = to;
    stone->OnMoveToken = CallbackManager::PeriodicCallback(stone, MID_ON_MOVE, Duration, GameTime);
}

void Tombstone::MirkAwake() {
    BaseBehaviourPoolable::MirkAwake();
    std::vector<RigidBody*> bodies;
    object().getAllInChildren(bodies, true);
    // Noted once, while the stone is still whole; Reset() relies on these places after each burst.
    for (RigidBody* body : bodies) parts_.push_back({body, body->transform().localPosition()});
}
void Tombstone::Reset() {
    for (TombstonePart& part : parts_) {
        // In flight the pieces must ride along with the stone, neither falling nor striking
        // anything.
        part.Body->setKinematic(true);
        part.Body->setDetectsCollisions(false);
        part.Body->get<Collider>()->enable(false);
        Transform& piece = part.Body->transform();
        piece.setLocalPosition(part.Place);
        piece.setLocalRotation({1, 0, 0, 0});
        piece.setLocalScale(vec3(1));
    }
    get<Collider>()->enable(true);
}

void Tombstone::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_ON_MOVE:
        // Time goes from 0 to 1. Halfway the sine is 1 and the stone is 3 above the straight line;
        // at both ends it is 0. Over the whole flight it turns 1.25 * 100 = 125 degrees.
        transform().place(lerp(start_, end_, time) + vec3(0, std::sin(time * 180 * radians) * Amplitude, 0),
                          turnAbout({0, 0, 1}, -time * Duration * RotationSpeed));
        if (time >= 1) breakAt(transform().position());  // nobody was there
        return;
    case MID_START_DISAPPEAR:
        DisappearToken = CallbackManager::PeriodicCallbackInverse(this, MID_ON_DISAPPEAR, MID_DESPAWN_UNSAFE, DISAPPEAR_DURATION, GameTime);
        return;
    case MID_ON_DISAPPEAR:
        for (TombstonePart& part : parts_) part.Body->transform().setLocalScale(vec3(time));
        return;
    }
    BaseBehaviourPoolable::OnCallback(methodID, time);
}

void Tombstone::onTouch(Collider& other) {
    // breakAt() ends the flight, so one stone hurts the archer once at most.
    if (!IsWhole()) return;
    // Anything else it touches breaks it too, but without harm to him.
    if (other.get<HitEvent>()) GameControl::Instance->Shooter->OnHit(Damage, "SkeletonBoss");
    breakAt(other.closestOnBounds(transform().position()));
}
void Tombstone::DestroySelf(Arrow& arrow) {
    if (arrow.Type() != ArrowType::Normal && IsWhole()) breakAt(arrow.transform().position());
}
void Tombstone::breakAt(vec3 point) {
    // Makes IsWhole() false, which keeps later touches and arrows from breaking it again.
    OnMoveToken.Cancel();
    AudioManagerGenerated::Graveyard_tombstone_crack.Play();
    PassingParticles::Spawn("Effects/TombstoneBurst", transform().position());
    // Off before the pieces get their own colliders, or they would push against it from inside.
    get<Collider>()->enable(false);
    for (TombstonePart& part : parts_) {
        constexpr float force = 100, reach = 10;
        part.Body->object().setLayer(Layers::OBJECT_LAYER, false);
        part.Body->get<Collider>()->enable(true);
        part.Body->setDetectsCollisions(true);
        part.Body->setKinematic(false);
        part.Body->addExplosion(force, point, reach);
    }
    // With the shrinking that follows, the pieces are gone 3.5 seconds after the burst.
    DisappearToken = CallbackManager::DelayedCallback(this, MID_START_DISAPPEAR, DISAPPEAR_DELAY, GameTime);
}
void Tombstone::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    OnMoveToken.Cancel();
    DisappearToken.Cancel();
}

void Tombstone::describe(Types& types) { types.add<Tombstone, BaseBehaviourPoolable, IDestroyableEnemyProjectile>("Tombstone"); }

}  // namespace Mirk
