#include "battle/types.h"
#include "battle/camera/camerarotator.h"
#include "battle/camera/safeframe.h"
#include "battle/level/scenemanager.h"
#include "battle/levelscene.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/arrowlinedrawer.h"
#include "battle/tower/shooter.h"
#include "battle/tower/tower.h"

namespace Mirk {

void describeBattle(Types& types) {
    types.enumeration<TowerDestroyTypeEnum>("TowerDestroyTypeEnum", {
        {"Normal", TowerDestroyTypeEnum::Normal}, {"Orc", TowerDestroyTypeEnum::Orc},
        {"Bomber", TowerDestroyTypeEnum::Bomber}, {"JustDamage", TowerDestroyTypeEnum::JustDamage}});
    SceneManager::describe(types);
    CameraRotator::describe(types);
    SafeFrame::describe(types);
    BaseArrow::describe(types);
    Arrow::describe(types);
    ArrowLineDrawer::describe(types);
    Tower::describe(types);
    Shooter::describe(types);
    LevelScene::describe(types);
}

}  // namespace Mirk
