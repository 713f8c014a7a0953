// FitsHeight: a page that was laid out for a canvas of a certain height shrinks on a lower one, such as that of a very wide window. Its
// corners stay in the canvas's corners. Its element fills its parent.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class FitsHeight final : public BaseBehaviour {
public:
    float Height = 1008;
    void onEnable() override { onRectChanged(); }
    void onRectChanged() override;
    void onParentChanged() override { onRectChanged(); }
    static void describe(Types&);
};

}  // namespace Mirk
