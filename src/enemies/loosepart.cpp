/*
 * Finds the parts of a figure that can come off and lets them fly, burst away or crumble. Release,
 * Blast and Crumble all go through loosen, which gathers the bodies and hands them to physics, and
 * differ in the speeds they give and in when the shrinking starts. RestToken stops the physics
 * while LeaveToken leads to shrinking and switching off, so the two run side by side. Once size_
 * is below 1 a part can't be released or crumbled again.
 */
#include "enemies/loosepart.h"
#include "battle/camera/camerarotator.h"
#include "enemies/hitevent.h"
#include "engine/scene/world.h"
#include "foundation/scene/casts.h"
#include "foundation/scene/layers.h"

namespace Mirk {
namespace {
constexpr float rise = 3.2f, toPlayer = 3.5f, back = 3, apart = 4;  // how high it is thrown, and its speeds
constexpr float slump = 2.5f;  // how far apart bones fall: a speed
constexpr float tumble = 500;                                       // degrees a second
constexpr float blastReach = 30, burst = 2.3f;                      // a blast reaches so far; at least so fast do pieces part

vec3 level(vec3 way) { return glm::normalize(vec3(way.x, 0, way.z)); }
vec3 wayToPlayer(vec3 from) { return level(CameraRotator::Instance()->MainCamera->transform().position() - from); }
}  // namespace

void LoosePart::Find(SceneObject& figure, std::vector<Ref<LoosePart>>& into, LoosePart* on) {
    for (SceneObject* child : figure.children()) {
        LoosePart* part = child->get<LoosePart>();
        // A part without a body of its own keeps the bodies below it as its pieces, so they don't
        // become parts themselves.
        const bool fliesToPieces = on && !on->get<RigidBody>();
        if (!part && !fliesToPieces && child->get<RigidBody>()) part = &child->add<LoosePart>();
        if (part) into.emplace_back(part);
        else part = on;
        // Only the first zone found is kept; zones deeper in the same part don't replace it.
        if (auto* zone = child->get<HitEvent>(); zone && part && part->Zone == HitTypeEnum::None) part->Zone = zone->HitType;
        Find(*child, into, part);
    }
}

void LoosePart::Release() {
    if (size_ < 1) return;  // it is on its way out, or gone
    loosen();
    const vec3 middle = transform().position();
    for (auto& body : pieces_) kick(*body, middle);
    // Counted from the kick, the shrinking starts after 3 + 5 = 8 seconds, 5 of them at rest.
    LeaveToken = CallbackManager::DelayedCallback(this, MID_LEAVE, SecondsUntilItRests + SecondsThatItLies, GameTime);
}
void LoosePart::Blast(vec3 point, float force) {
    // Pieces are gathered at the first loosening, so a part that has any is already off the
    // figure.
    if (!pieces_.empty()) return;
    loosen();
    for (auto& body : pieces_) {
        body->addExplosion(force, point, blastReach, 1);
        vec3 apart = wayToPlayer(point) * 0.5f + random.insideSphere();
        // The way to the player is level, so height comes from the random part alone. Its absolute
        // value plus 0.3, times 2.3, adds at least 0.69 upwards to what the explosion gave.
        body->setVelocity(body->velocity() + vec3(apart.x, std::fabs(apart.y) + 0.3f, apart.z) * burst);
        body->setSpin(glm::cross({0, 1, 0}, apart) * tumble);
    }
    // The shrinking runs from the start of the blast, over all of its 5 seconds, while the pieces
    // still fly.
    LeaveToken = CallbackManager::PeriodicCallbackInverse(this, MID_SHRINK, MID_GO, SecondsAfterBlast);
}
void LoosePart::Crumble() {
    if (size_ < 1) return;
    if (pieces_.empty()) {
        loosen();
        for (auto& body : pieces_) {
            vec3 aside = random.insideSphere();
            body->setVelocity({aside.x * slump, std::fabs(aside.y) * slump, aside.z * slump});
            body->setSpin(glm::cross({0, 1, 0}, aside) * tumble);
        }
    }
    // A part that had fallen off earlier gets the same wait and the same slower shrinking, so it
    // goes together with the rest of the heap.
    shrinksFor_ = SecondsToCrumble;
    LeaveToken.Cancel();
    LeaveToken = CallbackManager::DelayedCallback(this, MID_LEAVE, SecondsAsHeap, GameTime);
}

void LoosePart::loosen() {
    // An old rest or leave timer would otherwise stop or shrink the pieces in the middle of their
    // new flight.
    FreeTokens();
    if (pieces_.empty()) {
        // This must come before the pieces lose their parents, as both steps search below this
        // object.
        gather(object());
        hangArrows();
    }
    object().setParent(nullptr);
    for (auto& body : pieces_) {
        SceneObject& piece = body->object();
        piece.setLayer(Layers::OBJECT_LAYER, false);
        piece.setParent(nullptr);  // no clip moves it any more
        piece.setActive(true);
        std::vector<Collider*> shapes;
        piece.getAll(shapes);
        for (Collider* shape : shapes) shape->enable(true);
        body->setDetectsCollisions(true);
        body->setKinematic(false);
    }
    RestToken = CallbackManager::DelayedCallback(this, MID_REST, SecondsUntilItRests, GameTime);
}
void LoosePart::gather(SceneObject& from) {
    if (auto* body = from.get<RigidBody>()) pieces_.emplace_back(body);
    // A child that is a part itself is left out with all below it, so no body belongs to two
    // parts.
    for (SceneObject* child : from.children())
        if (!child->get<LoosePart>()) gather(*child);
}

// It covers its owner no longer. What sticks in it goes on with the piece that is nearest.
void LoosePart::hangArrows() {
    std::vector<HitEvent*> zones;
    object().getAllInChildren(zones);
    for (HitEvent* zone : zones) {
        // Moving an arrow changes the zone's children, so the loop needs its own copy of them.
        for (SceneObject* arrow : std::vector(zone->object().children())) {
            auto distance = [&](auto& body) { return glm::distance(body->transform().position(), arrow->transform().position()); };
            arrow->setParent(&(*std::ranges::min_element(pieces_, {}, distance))->object());
        }
        zone->object().setActive(false);
    }
}

void LoosePart::kick(RigidBody& body, vec3 middle) {
    const vec3 up(0, 1, 0), player = wayToPlayer(middle), fromTower = level(middle), fromMiddle = body.transform().position() - middle;
    body.setVelocity(up * GetForceForHeight(rise) + player * toPlayer + fromTower * back + fromMiddle * apart);
    body.setSpin(glm::cross(up, player + fromMiddle) * tumble);
}

void LoosePart::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_REST:
        // Only the physics ends here; LeaveToken goes on by itself.
        for (auto& body : pieces_) body->setKinematic(true), body->setDetectsCollisions(false);
        return;
    case MID_LEAVE:
        LeaveToken = CallbackManager::PeriodicCallbackInverse(this, MID_SHRINK, MID_GO, shrinksFor_, GameTime);
        return;
    case MID_SHRINK: {
        // Time falls from 1 to 0, and the cube delays the loss: at 0.5 the size is still 0.875, at
        // 0.1 it is 0.271.
        float gone = 1 - time, size = 1 - gone * gone * gone;  // whole as long as it flies
        // The scale holds the previous size already, so only the ratio to it is applied.
        for (auto& body : pieces_) body->transform().setLocalScale(body->transform().localScale() * (size / size_));
        size_ = size;
        return;
    }
    case MID_GO:
        for (auto& body : pieces_) body->object().setActive(false);
        object().setActive(false);
    }
}
void LoosePart::onDestroy() {
    // Loosened pieces have no parent and wouldn't go with this object; some may be gone already,
    // hence the test.
    for (auto& body : pieces_)
        if (body) world().destroy(body->object());
}
void LoosePart::FreeTokens() {
    RestToken.Cancel();
    LeaveToken.Cancel();
}

}  // namespace Mirk
