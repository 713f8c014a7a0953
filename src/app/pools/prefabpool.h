// PrefabPool: copies of an object beside it, taken and given back one by one: sparks, entries of a row whose order is that in which
// they came.
#pragma once
#include "app/pools/componentpool.h"

namespace Mirk {

class PrefabPool final : public GameObjectPool {
public:
    SceneObject& Take();               // active, and the last among its siblings
    void Return(SceneObject& element);
    void Reset() override;             // takes all back
    static void describe(Types&);
};

}  // namespace Mirk
