// LifeCycleManager: what rests while its panel is closed: other components, and the panel's own object if it says so.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class LifeCycleManager final : public BaseBehaviour {
public:
    std::vector<Ref<Component>> LifeCycleObjects;
    bool SetActiveState = false;  // its own object, too

    void SetState(bool open);
    static void describe(Types&);
};

}  // namespace Mirk
