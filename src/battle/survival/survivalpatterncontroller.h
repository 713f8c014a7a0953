// SurvivalPatternController: five parts of the body, to be hit in the given order. One wrong hit ends it.
#pragma once
#include <array>
#include "app/events/listens.h"
#include "battle/states.h"
#include "battle/survival/survivalbasecontroller.h"
#include "battle/survival/survivalpatternreward.h"
#include "enemies/zones.h"

namespace Mirk {

class SurvivalPatternController final : public SurvivalBaseController, public Listens<IArrowCollisionListener> {
public:
    enum Part { None = -1, Head, Chest, Legs };

    SurvivalPatternController() : SurvivalBaseController(Challenge::Pattern) { Join(); }
    ~SurvivalPatternController() override { Leave(); }
    void GenerateNew() override;
    void OnArrowCollision(Arrow* arrow, ArrowCollisionType type) override;
    void OnHit(HitTypeEnum zone, bool countsAnywhere);

    static Part PartOf(HitTypeEnum zone);
    static Part ConvertHitTypeToPatternType(HitTypeEnum zone) { return zone == HitTypeEnum::Shield ? None : PartOf(zone); }  // of the body itself
    const std::array<int, 5>& Pattern() const { return pattern_; }

private:
    std::array<int, 5> pattern_{};
    int step_ = 0;
    SurvivalPatternReward reward_;
};

}  // namespace Mirk
