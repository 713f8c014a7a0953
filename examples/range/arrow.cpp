/*
 * Moves the arrow one step each frame and casts a line over that step. The first thing met ends
 * the flight: a runner is told which of its objects was struck, a loose body gets a push, and a
 * routine keeps the arrow there until it is destroyed.
 */
#include "range/arrow.h"
#include "engine/core/time.h"
#include "engine/physics/physics.h"
#include "engine/physics/rigidbody.h"
#include "engine/scene/world.h"
#include "range/runner.h"

namespace range {
using namespace engine;

constexpr uint32_t targets = 1 << 10 | 1 << 11 | 1 << 12;  // bodies, ground, loose things

void Arrow::onFrame() {
    if (!flying_) return;
    vec3 from = transform().position();
    velocity_ += physics().gravity * engine::time.delta;
    vec3 to = from + velocity_ * engine::time.delta;
    point();
    // The whole step is tested, not just its end: at 34 units and 30 frames a second it is over a
    // unit long, enough to pass through something thin.
    CastHit hit = physics().line(from, to, targets);
    if (!hit) {
        transform().setPosition(to);
        if (to.y < -10) world().destroy(object());
        return;
    }
    flying_ = false;
    SceneObject& what = hit.collider->object();
    Runner* runner = what.getInParents<Runner>();
    if (runner) runner->hit(what.name());
    if (RigidBody* body = hit.collider->body(); body && !runner) body->addImpulse(velocity_ * 0.15f);
    audio_->setClip(Resources::load<AudioClip>(runner ? "hit/body" : what.layer() == 12 ? "hit/wood" : "hit/ground"));
    audio_->play();
    splinters_->play();
    startRoutine(stick(&what, hit.point));
}

void Arrow::point() { transform().setRotation(lookRotation(velocity_) * euler({0, -90, 0})); }  // its tip is at +x

Routine Arrow::stick(Ref<SceneObject> into, vec3 at) {
    transform().setPosition(at);
    object().setParent(into.get());
    co_await seconds(6);
    for (int i = 20; i--;) {
        // Twenty frames at 0.85 each leave about 4 percent of the size (0.85^20 = 0.039).
        transform().setLocalScale(transform().localScale() * 0.85f);
        co_await nextFrame();
    }
    world().destroy(object());
}

void Arrow::describe(Types& types) {
    auto d = types.add<Arrow, Component>("RangeArrow");
    d.field("trail", &Arrow::trail_).field("splinters", &Arrow::splinters_).field("audio", &Arrow::audio_);
}

}  // namespace range
