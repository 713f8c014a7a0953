// Shake: a routine that shakes an object in its plane and settles it where it stood. It runs in real time, also while
// the game stands still. The amplitudes fade to nothing; ampDuration is the time for each unit of way.
#pragma once
#include <functional>
#include "engine/scene/transform.h"
#include "foundation/mirk.h"

namespace Mirk {

Routine Shake(Ref<Transform> transform, float length, float ampx, float ampy, float ampDuration, std::function<void()> OnComplete = {});

}  // namespace Mirk
