// KeepsColours: its object, with all that belongs to it, stays as it is in the cold picture of PostRenderLuminance.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class KeepsColours final : public BaseBehaviour {
public:
    void onEnable() override;  // each time: an arrow gets the layer of the body in which it sticks
    static void describe(Types& types) { types.add<KeepsColours, BaseBehaviour>("KeepsColours"); }
};

}  // namespace Mirk
