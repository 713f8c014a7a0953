// Of an archer's five bows the one that the player has chosen, and of the keeper's five spades the one that belongs to it.
#pragma once
#include "persistence/records/maps.h"

namespace engine {
class SceneObject;
}

namespace Mirk {

void ShowChosenBow(engine::SceneObject& owner, LevelSettingTypeEnum map);

}  // namespace Mirk
