/*
 * Swings a graphic's alpha between 1 and TargetAlpha, one way after the other, and draws a new
 * random duration for each way. Enabling starts at full alpha with the way out.
 */
#include "ui/effects/uialphapulsing.h"
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "engine/ui/graphics/graphic.h"

namespace Mirk {

void UIAlphaPulsing::onEnable() {
    fadesOut_ = true;
    share_ = 0;
    duration_ = random.range(Out.x, Out.y);
}
void UIAlphaPulsing::onFrame() {
    // The lower limit keeps a duration of 0 from dividing by zero.
    share_ += (Unscaled ? time.unscaledDelta : time.delta) / std::max(duration_, 0.001f);
    if (share_ >= 1) {
        fadesOut_ = !fadesOut_;
        share_ = 0;
        vec2 seconds = fadesOut_ ? Out : In;
        duration_ = random.range(seconds.x, seconds.y);
    }
    // Hard keeps full alpha for the whole way out and TargetAlpha for the whole way in. Otherwise,
    // halfway with TargetAlpha 0.4, the alpha is 1 - 0.6 * 0.5 = 0.7.
    float faint = Hard ? !fadesOut_ : fadesOut_ ? share_ : 1 - share_;
    get<Graphic>()->fadeAlphaTo(1 + (TargetAlpha - 1) * faint, 0);
}
void UIAlphaPulsing::onDisable() { get<Graphic>()->fadeAlphaTo(0, 0); }  // what called for attention has gone

void UIAlphaPulsing::describe(Types& types) {
    auto d = types.add<UIAlphaPulsing, BaseBehaviour>("UIAlphaPulsing");
    FIELD(d, TargetAlpha);
    FIELD(d, Out);
    FIELD(d, In);
    FIELD(d, Hard);
    FIELD(d, Unscaled);
}

}  // namespace Mirk
