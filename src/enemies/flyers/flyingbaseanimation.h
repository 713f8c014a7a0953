// FlyingBaseAnimation: the clips of who flies; the wings are all that each of them needs.
#pragma once
#include "enemies/baseanimation.h"

namespace Mirk {

class FlyingBaseAnimation : public BaseAnimation {
public:
    AnimationEntry IdleEntry{{"fly"}, AnimationEntry::Soft};
    static void describe(Types&);
};

}  // namespace Mirk
