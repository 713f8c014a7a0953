#include "battle/level/basegamesequence.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/states.h"
#include "battle/tables.h"

namespace Mirk {

BaseGameSequence::BaseGameSequence(GameControl& game) : game_(&game) {
    game.SpawnController->Generate(LevelGeneratorPattern());
    game.Shooter->WeaponSystem().SetupSlots(Equipment::Instance().Slots());
}
void BaseGameSequence::OnLevelStarted() {
    BattleHud::Current().ShowDay(0);
    StartToken = CallbackManager::DelayedCallback(this, 0, 2.2f, false);
}
void BaseGameSequence::OnCallback(int, float) { game_->StartLevel(); }
LevelEndType BaseGameSequence::CanEndLevel(LevelEndType type, std::string_view) {
    auto play = std::make_shared<CompletedLevelHistory>();
    play->StarCount = game_->StarCount();
    if (type == LevelEndType::Win) BattleHud::Current().ShowVictory(play);
    if (type == LevelEndType::Defeat) BattleHud::Current().ShowGameOver(play);
    return type;
}

}  // namespace Mirk
