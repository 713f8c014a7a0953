/*
 * Asks for a drawn sequence of body parts and follows it hit by hit. OnArrowCollision reduces a
 * collision to a zone and whether it counts anywhere; OnHit compares that with the part at step_,
 * then moves on, fails or grants the reward.
 */
#include "battle/survival/survivalpatterncontroller.h"
#include "battle/shooting/arrow.h"
#include "content/tables/enemydatabase.h"
#include "engine/core/random.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"

namespace Mirk {

void SurvivalPatternController::GenerateNew() {
    for (int& part : pattern_) part = random.range(int(Head), Legs + 1);
    step_ = 0;
    reward_.GenerateNew();
    BattleHud::Current().ShowPatternChallenge(pattern_[0], reward_);
    announce(random.range(25.f, 30.f));
}

SurvivalPatternController::Part SurvivalPatternController::PartOf(HitTypeEnum zone) {
    switch (zone) {
    case HitTypeEnum::Head: case HitTypeEnum::HeadShield: return Head;
    case HitTypeEnum::Chest: case HitTypeEnum::Shield: case HitTypeEnum::ChestShield: return Chest;
    case HitTypeEnum::LegLeft: case HitTypeEnum::LegRight: return Legs;
    // None matches no entry of the pattern, so such a hit fails unless it counts anywhere.
    default: return None;
    }
}

// What bursts or goes through has no one place, and a raven little but its head.
void SurvivalPatternController::OnArrowCollision(Arrow* arrow, ArrowCollisionType type) {
    if (type != ArrowCollisionType::Enemy || !arrow->Hit()) return;
    const bool anywhere = arrow->Type() == ArrowType::Explosive || arrow->Type() == ArrowType::Fire || arrow->Type() == ArrowType::Spade;
    OnHit(arrow->Hit()->HitType, anywhere || arrow->Hit()->HitInterface->EnemyId() == EnemyDatabase::RAVEN_GROUP);
}
void SurvivalPatternController::OnHit(HitTypeEnum zone, bool countsAnywhere) {
    // Hits during the announcement or the pause are ignored, so they can neither advance nor fail
    // a pattern.
    if (!isRunning()) return;
    const int part = PartOf(zone);
    // Kept because step_ moves on below, while the display needs the step just hit together with
    // the next part.
    const int step = step_;
    if (!countsAnywhere && part != pattern_[size_t(step)]) {
        BattleHud::Current().OnPatternStep(step, false, part);
        return DelayedStartNew(HERP_DURATION * 2);
    }
    const bool last = ++step_ == std::ssize(pattern_);
    BattleHud::Current().OnPatternStep(step, true, last ? int(None) : pattern_[size_t(step_)]);
    if (!last) return;
    const bool arrows = reward_.OnFinish();
    // Arrows get the longer pause of 1.7 seconds, health 0.7.
    win(arrows, arrows ? HERP_DURATION + 1 : HERP_DURATION);
}

}  // namespace Mirk
