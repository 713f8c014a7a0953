// In the hand of an archer: the one of his five bows that the player has chosen.
#pragma once
#include "persistence/records/maps.h"

namespace engine {
class SceneObject;
}

namespace Mirk {

void ShowChosenBow(engine::SceneObject& archer, LevelSettingTypeEnum map);

}  // namespace Mirk
