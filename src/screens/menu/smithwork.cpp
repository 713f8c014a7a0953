#include "screens/menu/smithwork.h"

namespace Mirk {

void SmithWork::describe(Types& types) {
    auto d = types.add<SmithWork, BaseBehaviour>("SmithWork");
    FIELD(d, Sparks);
    FIELD(d, Blow);
    ACTION(d, OnStrike);
    ACTION(d, OnTap);
}

}  // namespace Mirk
