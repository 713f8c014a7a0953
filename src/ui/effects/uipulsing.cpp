#include "ui/effects/uipulsing.h"

namespace Mirk {

void UIPulsing::onFrame() {
    double clock = Unscaled ? time.unscaledNow : time.now;
    transform().setLocalScale(1 - Amp + 2 * Amp * float(std::fabs(std::sin(clock * Speed))));
}

void UIPulsing::describe(Types& types) {
    auto d = types.add<UIPulsing, BaseBehaviour>("UIPulsing");
    FIELD(d, Amp);
    FIELD(d, Speed);
    FIELD(d, Unscaled);
}

}  // namespace Mirk
