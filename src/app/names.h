// The game's own names live in namespace wexholt and use those of the layers below without a prefix.
#pragma once

namespace engine {}
namespace Mirk {}
namespace wexholt {
using namespace engine;
using namespace Mirk;
}  // namespace wexholt
