// What the archers of the four maps differ in beyond their templates. Each list goes by LevelSettingTypeEnum.
#pragma once
#include <vector>
#include "app/singletons/settingsasset.h"

namespace Mirk {

class Shooters : public ScriptableObjectBase<Shooters> {
public:
    std::vector<int32_t> HPs{100, 100, 100, 100};
    static void describe(Types& types) {
        auto d = types.add<Shooters>("Shooters");
        FIELD(d, HPs);
    }
};

}  // namespace Mirk
