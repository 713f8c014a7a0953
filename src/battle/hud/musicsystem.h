// The music and the air of a level, as its map has them.
#pragma once
#include "battle/controller.h"

namespace Mirk {

class MusicSystem final : public BaseGameController {};

}  // namespace Mirk
