#include "ui/types.h"
#include "ui/popsin.h"

namespace Mirk {

void describeGui(Types& types) {
    PopsIn::describe(types);
}

}  // namespace Mirk
