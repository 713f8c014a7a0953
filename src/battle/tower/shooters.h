// What the archers of the four maps differ in beyond their templates. Each list goes by LevelSettingTypeEnum.
#pragma once
#include <vector>
#include "app/singletons/settingsasset.h"
#include "battle/abilities/abilityinfo.h"

namespace Mirk {

class Shooters : public ScriptableObjectBase<Shooters> {
public:
    std::vector<int32_t> HPs{100, 100, 100, 100};
    std::vector<Color> Colors;
    std::vector<AbilityInfo> TarAbilities, ShooterInfos;  // against those on the tower; for the whole field

    static void ShareImages();  // of the abilities, with the screens that sell recharges
    static void describe(Types& types);
};

}  // namespace Mirk
