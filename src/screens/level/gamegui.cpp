#include "screens/level/gamegui.h"
#include "app/events/eventqueue.h"
#include "app/flow/gamemanager.h"
#include "battle/gamecontrol.h"
#include "ui/effects/hpbargui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/minimapgui.h"
#include "battle/icameracontroller.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "screens/nextday.h"
#include "screens/results/gameovergui.h"
#include "screens/results/victorygui.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/states.h"

namespace Mirk {

void GameGUI::MirkAwake() {
    BaseBehaviour::MirkAwake();
    BattleHud::Instance = this;
    HPBarGUI::HPCanvas = Bars;
}
void GameGUI::onEnable() { Join(); }
void GameGUI::onDisable() { Leave(); }

// ---- the small map

void GameGUI::OnPathOpened(int lane) { MiniMap->OnPathOpened(lane); }
void GameGUI::OnSelectedPathChanged(int lane) { MiniMap->OnSelectedPathChanged(lane); }
int GameGUI::ShowEnemy(int lane, Color color) { return MiniMap->ShowEnemy(lane, color); }
void GameGUI::MoveEnemy(int sign, float progress) { MiniMap->MoveEnemy(sign, progress); }
void GameGUI::HideEnemy(int sign) { MiniMap->HideEnemy(sign); }

// ---- arrows

void GameGUI::MapArrows() {
    LendQuiver();
    auto& slots = GameControl::Instance->Shooter->WeaponSystem().Slots();
    for (size_t i = 0; i < std::min(slots.size(), Slots.size()); ++i)
        Slots[i]->Setup(int(i), slots[i], Arrows.at(size_t(slots[i]->InternalType())));
}

void GameGUI::OnOutOfArrows() {  // of the normal ones, perhaps
    WarningText->setActive(GameControl::Instance->Shooter->WeaponSystem().IsOutOfArrows());
}
void GameGUI::OnSlotQuantityChanged(IngameWeaponSlot*, int quantity) {
    if (quantity > 0) WarningText->setActive(false);
}

// ---- begin and end

void GameGUI::OnLevelStarted() {
    Display->setBlocksRaycasts(true);
    OnOutOfArrows();
    FadeToken = CallbackManager::PeriodicCallback(this, MID_FADE, FadeDuration);
}
void GameGUI::OnLevelEnded(LevelEndType) {
    Display->setBlocksRaycasts(false);
    FadeToken.Cancel();
    FadeToken = CallbackManager::PeriodicCallbackInverse(this, MID_FADE, FadeDuration);
}
void GameGUI::OnCallback(int, float share) { Display->setAlpha(share); }
void GameGUI::OnKillCamChanged(Arrow*, KillCamState state) {
    bool usual = state == KillCamState::None;
    Display->transform().setLocalScale(usual ? 1 : 0);
    Bars->setActive(usual);
    KillCamGUI->setActive(!usual);
}
void GameGUI::ForceStopKillCam() { GameControl::Instance->KillCamController->StopKillCam(); }

void GameGUI::ShowVictory(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) { VictoryGUI::Show(play, level); }
void GameGUI::ShowGameOver(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) { GameOverGUI::Show(play, level); }

// ---- buttons

void GameGUI::Pause() {
    GameManager::Pause();
    PausePanel->setActive(true);
    EventQueue::NotifyOnGamePauseStateChanged(true);
}
void GameGUI::Resume() {
    GameManager::Resume();
    PausePanel->setActive(false);
    EventQueue::NotifyOnGamePauseStateChanged(false);
}
void GameGUI::Menu() { GameControl::Instance->Menu(); }
void GameGUI::Restart() {
    FillQuiver();
    GameControl::Instance->Restart();
}

void GameGUI::describe(Types& types) {
    auto d = types.add<GameGUI, BaseBehaviour>("GameGUI");
    FIELD(d, Display);
    FIELD(d, Bars);
    FIELD(d, MiniMap);
    FIELD(d, Slots);
    FIELD(d, Arrows);
    FIELD(d, WarningText);
    FIELD(d, PausePanel);
    FIELD(d, KillCamGUI);
    ACTION(d, Pause);
    ACTION(d, Resume);
    ACTION(d, Menu);
    ACTION(d, Restart);
    ACTION(d, ForceStopKillCam);
}

}  // namespace Mirk
