/*
 * Moves the goblin by the distance it has covered, mixed between two points. A hit stops that
 * distance, counts the zone on the board and starts the fall, which switches the object off;
 * enabling it again starts a new run.
 */
#include "range/runner.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "range/board.h"

namespace range {
using namespace engine;

void Runner::onEnable() {
    way_ = 0;
    running_ = true;
    figure_->crossFade("scout_run");
}

void Runner::onFrame() {
    if (running_) way_ += speed_ * engine::time.delta;
    float length = glm::distance(from_, to_);
    // Enabling doubles as the reset: way_ is back at 0 before the mix below. With the default
    // values a lane is 41 units, about 12 seconds.
    if (way_ > length) onEnable();        // the tower stands; it tries again
    transform().setPosition(glm::mix(from_, to_, way_ / length));
}

void Runner::say(std::string_view sound, int variants) {
    voice_->setClip(Resources::load<AudioClip>(std::string(sound) + "-" + std::to_string(engine::random.range(1, variants + 1))));
    voice_->play();
}

void Runner::OnFootStep() {
    feet_->setClip(Resources::load<AudioClip>("goblin/step-" + std::to_string(engine::random.range(1, 4))));
    feet_->play();
}

bool Runner::hit(const std::string& zone) {
    // A second arrow in a fallen goblin neither counts nor restarts the fall.
    if (!running_) return false;
    running_ = false;
    // Whatever is neither head nor leg counts as chest.
    bool head = zone.starts_with("Head"), leg = zone.starts_with("Leg");
    log::message("a goblin falls, hit in the " + zone);
    Board::count(head ? Board::Head : leg ? Board::Leg : Board::Chest);
    startRoutine(fall(head ? "head_death" : leg ? "stun_death" : "chest_death"));
    return true;
}

Routine Runner::fall(std::string clip) {
    say("goblin/yelp", 3);
    figure_->crossFade(clip, 0.1f);
    co_await seconds(2.5);
    object().setActive(false);            // ends this routine too
}

void Runner::describe(Types& types) {
    auto d = types.add<Runner, Component>("Runner");
    d.field("figure", &Runner::figure_).field("voice", &Runner::voice_).field("feet", &Runner::feet_);
    d.field("from", &Runner::from_).field("to", &Runner::to_).field("speed", &Runner::speed_);
    ACTION(d, OnFootStep);
}

}  // namespace range
