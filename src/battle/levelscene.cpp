/*
 * Passes the scene's events and the buttons' calls on to a GameControl that lives from Setup to
 * Destroy. The forwarding methods use it unchecked, so they must run between those two.
 */
#include "battle/levelscene.h"
#include "battle/gamecontrol.h"
#include "battle/tower/shooter.h"
#include "content/sounds/audiomanager.h"

namespace Mirk {

LevelScene::LevelScene() = default;
// Defined here because the unique_ptr can delete a GameControl only where its full type is known.
LevelScene::~LevelScene() = default;

void LevelScene::Setup(int) {
    AudioManager::PreloadAllSFX();
    game_ = std::make_unique<GameControl>(Setting, ShooterObject.get());
}
void LevelScene::Initialize() { game_->Initialize(); }
void LevelScene::Enable() { game_->Enable(); }
void LevelScene::Disable() { game_->Disable(); }
void LevelScene::Release() { game_->Release(); }
void LevelScene::Destroy(int) { game_.reset(); }

void LevelScene::Menu() { game_->Menu(); }
void LevelScene::Restart() { game_->Restart(); }

void LevelScene::describe(Types& types) {
    auto d = types.add<LevelScene, WexaAppControlBehaviour, IControl>("LevelScene");
    FIELD(d, ShooterObject);
    FIELD(d, Setting);
    ACTION(d, Menu);
    ACTION(d, Restart);
}

}  // namespace Mirk
