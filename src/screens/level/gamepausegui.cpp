#include "screens/level/gamepausegui.h"
#include "app/events/eventqueue.h"
#include "app/flow/gamemanager.h"
#include "battle/states.h"
#include "screens/level/pausegui.h"

namespace Mirk {

void GamePauseGUI::OnPauseButtonPressed() {
    if (GameManager::IsPaused()) {
        GameManager::Resume();
        PauseGUI::Hide();
    } else {
        GameManager::Pause();
        PauseGUI::Show();
    }
    tell(GameManager::IsPaused());
    OffSign->setActive(!isPaused_);
    OnSign->setActive(isPaused_);
}
void GamePauseGUI::tell(bool isPaused) {
    if (std::exchange(isPaused_, isPaused) != isPaused) EventQueue::NotifyOnGamePauseStateChanged(isPaused);
}

void GamePauseGUI::OnLevelEnded(LevelEndType type) {
    const bool hasResult = type == LevelEndType::Win || type == LevelEndType::Defeat;
    if (hasResult && GameManager::IsPaused()) OnPauseButtonPressed();  // in the very frame of the last hit: the result would wait for good
    HideGroup();
}
bool GamePauseGUI::hide() {
    TryInvokeHideFinishMethod();
    return true;
}
void GamePauseGUI::OnKillCamChanged(Arrow*, KillCamState state) {
    if (state == KillCamState::None) show(nullptr, Common::ID_NONE);  // a lesson may show one before the level starts
}

void GamePauseGUI::onEnable() {
    FadeableGUI::onEnable();
    Join();
}
void GamePauseGUI::onDisable() {
    Leave();
    FadeableGUI::onDisable();
}
void GamePauseGUI::onDestroy() {
    tell(false);  // a pause ends with its scene
    FadeableGUI::onDestroy();
}

void GamePauseGUI::describe(Types& types) {
    auto d = types.add<GamePauseGUI, FadeablePanel, ISingleton>("GamePauseGUI");
    FIELD(d, OffSign);
    FIELD(d, OnSign);
    ACTION(d, OnPauseButtonPressed);
}

}  // namespace Mirk
