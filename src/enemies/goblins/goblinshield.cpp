/*
 * Throws a broken shield off its owner as one or more physical bodies and then clears it away.
 * Release gathers the pieces, frees them from the figure and kicks them; OnCallback then leads
 * through rest, lying and shrinking to switching off. All these stages share WaitToken, so one
 * wait at a time is pending and a new Release starts the sequence over.
 */
#include "enemies/goblins/goblinshield.h"
#include "battle/camera/camerarotator.h"
#include "enemies/hitevent.h"
#include "foundation/scene/casts.h"
#include "foundation/scene/layers.h"

namespace Mirk {
namespace {
constexpr float rise = 3.2f, toPlayer = 3.5f, back = 3, apart = 4;  // how high it is thrown, and its speeds
constexpr float tumble = 500;                                       // degrees a second
}  // namespace

void GoblinShield::Release() {
    if (size_ < 1) return;  // it is on its way out, or gone
    // The pieces are gathered once only: after the first release they are no longer children, and
    // a new search wouldn't find them.
    if (pieces_.empty()) {
        std::vector<RigidBody*> bodies;
        object().getAllInChildren(bodies, true);
        pieces_.assign(bodies.begin(), bodies.end());
        hangArrows();
    }
    object().setParent(nullptr);
    const vec3 middle = transform().position();
    for (auto& body : pieces_) {
        SceneObject& piece = body->object();
        piece.setLayer(Layers::OBJECT_LAYER, false);
        piece.setParent(nullptr);  // no clip moves it any more
        piece.setActive(true);
        std::vector<Collider*> shapes;
        piece.getAll(shapes);
        for (Collider* shape : shapes) shape->setTrigger(false);
        body->setDetectsCollisions(true);
        body->setKinematic(false);
        kick(*body, middle);
    }
    // A shield that is kicked again gets its full time to come to rest.
    WaitToken.Cancel();
    WaitToken = CallbackManager::DelayedCallback(this, MID_DISABLE_COLLISION_DETECTION, SecondsUntilItRests, GameTime);
}

// It covers its owner no longer. What sticks in it goes on with the piece that is nearest.
void GoblinShield::hangArrows() {
    std::vector<HitEvent*> zones;
    object().getAllInChildren(zones);
    for (HitEvent* zone : zones) {
        // The loop walks over a copy, because setParent changes the list of children.
        for (SceneObject* arrow : std::vector(zone->object().children())) {
            auto distance = [&](auto& body) { return glm::distance(body->transform().position(), arrow->transform().position()); };
            arrow->setParent(&(*std::ranges::min_element(pieces_, {}, distance))->object());
        }
        // The arrows must have moved to their pieces before this, or they would be switched off
        // with the zone.
        zone->object().setActive(false);
    }
}

void GoblinShield::kick(RigidBody& body, vec3 middle) {
    auto level = [](vec3 way) { return glm::normalize(vec3(way.x, 0, way.z)); };
    const vec3 up(0, 1, 0), player = level(CameraRotator::Instance()->MainCamera->transform().position() - middle);
    // The level direction from the world's origin to the shield serves as the way from the tower.
    const vec3 fromTower = level(middle), fromMiddle = body.transform().position() - middle;
    // The last term drives pieces apart by their distance from the middle: one that lies 0.5 to
    // the side gets 2 of speed that way, one in the middle none.
    body.setVelocity(up * GetForceForHeight(rise) + player * toPlayer + fromTower * back + fromMiddle * apart);
    body.setSpin(glm::cross(up, player + fromMiddle) * tumble);
}

void GoblinShield::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_DISABLE_COLLISION_DETECTION:
        // From here on physics no longer moves the pieces, and nothing collides with them while
        // they lie.
        for (auto& body : pieces_) body->setKinematic(true), body->setDetectsCollisions(false);
        WaitToken = CallbackManager::DelayedCallback(this, MID_LEAVE, SecondsThatItLies, GameTime);
        return;
    case MID_LEAVE:
        WaitToken = CallbackManager::PeriodicCallbackInverse(this, MID_SHRINK, MID_GO, SecondsToShrink, GameTime);
        return;
    case MID_SHRINK:
        // Dividing by the last size turns the target into a step and keeps each piece's own scale.
        // From 1 to 0.8 the factor is 0.8; from 0.8 to 0.6 it is 0.75, which makes 0.6 of the
        // whole.
        for (auto& body : pieces_) body->transform().setLocalScale(body->transform().localScale() * (time / size_));
        size_ = time;
        return;
    case MID_GO:
        for (auto& body : pieces_) body->object().setActive(false);
        object().setActive(false);
    }
}

void GoblinShield::describe(Types& types) { types.add<GoblinShield, BaseBehaviour, ICallbackReceiver>("GoblinShield"); }

}  // namespace Mirk
