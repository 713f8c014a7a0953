/*
 * Turns one finger's drag into a shot. Each frame onFrame passes the pull to aim, which sets the
 * velocity, the figure's pose and the line. When the touch is over, shoot launches an arrow with
 * the velocity that aim left last, or none if that is zero.
 */
#include "range/bow.h"
#include <cmath>
#include "engine/device/input.h"
#include "engine/physics/physics.h"
#include "engine/ui/events/eventsystem.h"
#include "range/arrow.h"

namespace range {
using namespace engine;

void Bow::onFrame() {
    for (const Touch& touch : input().touches()) {
        EventSystem* system = EventSystem::current();
        // One finger at a time, and not one that begins on the UI. The same touch goes on to aim
        // below with a pull of zero.
        if (finger_ < 0 && touch.phase == TouchPhase::Began && !(system && system->pointerOver(touch.finger))) {
            finger_ = touch.finger;
            pressed_ = touch.position;
            velocity_ = vec3(0);
            figure_->crossFade("aim", 0.2f);
            figure_->blend("pulling");
            sound("bow/draw");
        }
        if (touch.finger != finger_) continue;
        if (!touch.over()) aim((pressed_ - touch.position) / input().dpi());
        else shoot();
    }
}

void Bow::aim(vec2 pull) {
    // Full strength at 1.2 inches: a pull of 0.6 gives half, 17 units a second of the default 34.
    // Below 0.12 inches the velocity is zero, and letting go shoots nothing.
    float strength = std::min(glm::length(pull) / 1.2f, 1.f);
    float angle = std::atan2(pull.y, std::fabs(pull.x)) * degrees;
    // On the screen the arrow flies to the right, which is -x of the world.
    velocity_ = strength < 0.1f ? vec3(0) : vec3(-std::cos(angle * radians), std::sin(angle * radians), 0) * strongest_ * strength;
    if (AnimationState* state = figure_->state("aim")) {
        state->speed = 0;
        // A level aim is (0 + 65) / 125 = 0.52 of the strip.
        state->setNormalizedTime(clamp01((angle + 65) / 125));  // a strip of poses from 65 degrees down to 60 up
    }
    line_->object().setActive(velocity_ != vec3(0));
    line_->points.clear();
    vec3 at = nock_->position(), speed = velocity_;
    // At most 90 steps of 1/30 second, so three seconds of flight, adding gravity before moving as
    // Arrow::onFrame does.
    for (int i = 0; i < 90 && at.y > 0; ++i) {
        line_->points.push_back(at);
        speed += physics().gravity / 30.f;
        at += speed / 30.f;
    }
}

void Bow::shoot() {
    finger_ = -1;
    line_->object().setActive(false);
    figure_->stop("pulling");
    if (velocity_ == vec3(0)) {
        figure_->crossFade("idle");
        return;
    }
    figure_->play("shooting");
    figure_->crossFadeQueued("idle");
    sound("bow/release");
    arrow_->make(nock_->position(), quat(1, 0, 0, 0)).get<Arrow>()->fly(velocity_);
}

void Bow::sound(std::string_view name) {
    audio_->setClip(Resources::load<AudioClip>(name));
    audio_->play();
}

void Bow::describe(Types& types) {
    auto d = types.add<Bow, Component>("Bow");
    d.field("figure", &Bow::figure_).field("nock", &Bow::nock_).field("line", &Bow::line_).field("audio", &Bow::audio_);
    d.field("arrow", &Bow::arrow_).field("strongest", &Bow::strongest_);
}

}  // namespace range
