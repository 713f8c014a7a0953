// Billboard: a flat thing that always shows its face to the camera, upright: flames, cards in the scenery.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class Billboard final : public BaseBehaviour {
public:
    void onLate() override;
    static void describe(Types& types) { types.add<Billboard, BaseBehaviour>("Billboard"); }
};

}  // namespace Mirk
