/*
 * Stands between the battle and the pieces of its display. It registers itself as
 * BattleHud::Instance, so the battle speaks to it through IBattleHud, and many calls go straight
 * on to the piece concerned, while results open panels of their own. Signs on the small map are
 * known to the caller by number only, and it gives the number back to move, fill or hide one.
 * Level and kill camera events come by the bus, between onEnable and onDisable, and show or hide
 * the group as a whole.
 */
#include "screens/level/gamegui.h"
#include "battle/gamecontrol.h"
#include "battle/icameracontroller.h"
#include "battle/level/pathmanager.h"
#include "battle/states.h"
#include "content/tables/trapdatabase.h"
#include "engine/ui/recttransform.h"
#include "screens/level/benhpgui.h"
#include "screens/level/dayhintgui.h"
#include "screens/level/gamepausegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/minimapgui.h"
#include "screens/level/survivalhitgui.h"
#include "screens/level/survivalpatterngui.h"
#include "screens/level/survivalwavegui.h"
#include "screens/level/trapplacementgui.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/menustatgui.h"
#include "screens/results/gameovergui.h"
#include "screens/results/survivalgui.h"
#include "screens/results/victorygui.h"
#include "ui/effects/guifirework.h"
#include "ui/effects/guiinverter.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {

// Bars becomes the canvas of the health bars here, so switching off this one object takes them
// from the screen together.
void GameGUI::OnSingletonInitComplete() {
    FadeableGUI::OnSingletonInitComplete();
    BattleHud::Instance = this;
    HPBarGUI::HPCanvas = Bars;
}
void GameGUI::onEnable() {
    FadeableGUI::onEnable();
    Join();
}
void GameGUI::onDisable() {
    Leave();
    // A fade that still runs would go on calling OnPanelCallback on a disabled panel.
    OnFadeChangedToken.Cancel();
    FadeableGUI::onDisable();
}

// ---- what the battle tells

void GameGUI::OnPathOpened(int lane) { MiniMap->OnPathOpened(lane); }
void GameGUI::OnSelectedPathChanged(int lane) { MiniMap->OnSelectedPathChanged(lane); }
int GameGUI::ShowEnemy(int lane, Color color) { return MiniMap->ShowEnemy(lane, color); }
void GameGUI::MoveEnemy(int sign, float progress) { MiniMap->MoveEnemy(sign, progress); }
void GameGUI::HideEnemy(int sign) { MiniMap->HideEnemy(sign); }
int GameGUI::ShowTrapPlace(int lane, int which) { return MiniMap->ShowTrapPlace(lane, which); }
void GameGUI::FillTrapPlace(int sign, int kind) {
    // A negative kind empties the place; any other is an index into the trap table, where at()
    // throws beyond the end. The trap needs a MinimapImage, as it is dereferenced here. A sign
    // that was never given out yields an empty reference, and the call does nothing.
    if (auto node = MiniMap->Trap(sign)) node->Fill(kind < 0 ? nullptr : &*TrapDatabase::Instance().Traps.at(size_t(kind)).MinimapImage);
}
void GameGUI::LoadTrap(int sign, float share) {
    if (auto node = MiniMap->Trap(sign)) node->Percentage(share);
}
void GameGUI::ShowTrapUsage(int sign, float left) {
    if (auto node = MiniMap->Trap(sign)) node->SetUsage(left);
}
void GameGUI::HideTrap(int sign) {
    if (auto node = MiniMap->Trap(sign)) node->Despawn();
}
void GameGUI::MapArrows() { Ingame->MapArrows(); }
void GameGUI::OnBenHPChanged(int current, int max) { BenHP->OnBenHPChanged(current, max); }

void GameGUI::ShowPurse(bool on) {
    auto stats = MenuStatGUI::Instance();
    on ? stats->ShowRight(true) : stats->HideRight();
    // Scale 0 hides these pieces while their objects stay active. BenHP goes only if the purse is
    // shown and the camera is inverted; in the three other cases its scale is 1.
    Above->transform().setLocalScale(on ? 0 : 1);
    BenHP->transform().setLocalScale(on && Profile::InvertCamera() ? 0 : 1);  // mirrored, it stands there, too
    GamePauseGUI::Instance()->SetState(!on);
}
// Opening shows the group, darkens the battle, lets Ingame put its listed objects away and then
// brings up the placement panel. Closing takes back the last three, but the group stays shown.
void GameGUI::OnTrapSelector(bool open) {
    if (open) show(nullptr, Common::ID_NONE);  // earlier than usual: the small map is needed
    open ? ShowBackFade() : HideBackFade();
    Ingame->OnTrapSelector(open);
    open ? void(TrapPlacementGUI::Show()) : TrapPlacementGUI::Hide();
}

// ---- a survival play

SurvivalChallengeGUI& GameGUI::panelOf(Challenge which) const {
    if (which == Challenge::Hit) return *SurvivalHit;
    return *SurvivalPattern;
}
// Wave 0 only brings the piece up; from 1 on the number is handed over.
void GameGUI::OnWaveChanged(int wave) { wave ? SurvivalWave->OnWaveChanged(wave) : SurvivalWave->Show(); }
void GameGUI::ShowHitChallenge(int enemyID, int reward, int count) { SurvivalHit->Initialize(enemyID, reward, count); }
void GameGUI::OnHitChallengeCount(int current, int count) { SurvivalHit->Refresh(current, count); }
void GameGUI::ShowPatternChallenge(int target, const SurvivalPatternReward& reward) { SurvivalPattern->Initialize(target, reward); }
void GameGUI::OnPatternStep(int step, bool success, int target) {
    success ? SurvivalPattern->MarkSuccess(step) : SurvivalPattern->MarkFail(step);
    SurvivalPattern->ColorizeTarget(target, success);
}
void GameGUI::OnChallengeTime(Challenge which, float left) { panelOf(which).OnTimeChanged(left); }
// A win that pays no arrows hides its panel directly, and the early return skips the rest. One
// that pays them keeps the panel for the delay and starts its countdown.
void GameGUI::OnChallengeWon(Challenge which, bool paysArrows) {
    GUIFireWork::PopRandom(2);
    if (!paysArrows) return panelOf(which).OnHide();
    panelOf(which).DelayedHide();
    panelOf(which).StartCountdown();
}

// ---- begin and end

void GameGUI::ShowDay(int) { DayHintGUI::Show(); }
void GameGUI::ShowVictory(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) { VictoryGUI::Show(play, level); }
void GameGUI::ShowGameOver(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) { GameOverGUI::Show(play, level); }
void GameGUI::ShowSurvivalResult(const std::shared_ptr<CompletedLevelHistory>& play) { SurvivalGUI::Show(play); }
// Any value but Smith leads to the menu.
void GameGUI::LeaveBattle(LevelEndType home) { home == LevelEndType::Smith ? CommonButtonActions::OnSmithButton() : CommonButtonActions::OnMenuButton(); }

void GameGUI::OnLevelEnded(LevelEndType) {
    HideGroup();
    Bars->setActive(false);  // they would lie over the result
}
// The group is scaled, not faded, so its alpha is left to a fade that may be running. Bars return
// only while the level is being played: if it has ended by the time the kill camera stops, they
// stay off, as OnLevelEnded left them.
void GameGUI::OnKillCamChanged(Arrow*, KillCamState state) {
    bool usual = state == KillCamState::None;
    Group->transform().setLocalScale(usual ? 1 : 0);
    Bars->setActive(usual && GameControl::Instance->IsPlaying());
    KillCamGUI->setActive(!usual);
}
void GameGUI::ForceStopKillCam() { GameControl::Instance->KillCamController->StopKillCam(); }

// ---- in and out

bool GameGUI::hide() {
    // Reports the hiding as finished though nothing leaves the screen, so whoever waits for it can
    // go on.
    TryInvokeHideFinishMethod();
    return true;
}
// Acts only while a fade runs; a group that is already hidden is not brought back. The fade is
// cancelled first, or its next step would overwrite the alpha.
void GameGUI::ForceShow() {
    if (!GroupFadeToken.IsRunning()) return;
    GroupFadeToken.Cancel();
    Group->setAlpha(1);
}

void GameGUI::ShowBackFade() {
    BackFade->object().setActive(true);
    // Both directions share one token, so a new fade ends the other. If the selector opens again
    // during the hiding, this also drops the pending MID_ON_FADE_HIDE_FINISHED, which would switch
    // the image off while it is needed.
    OnFadeChangedToken.Cancel();
    OnFadeChangedToken = CallbackManager::PeriodicCallback(this, MID_ON_FADE_CHANGED, FadeDelay);
}
void GameGUI::HideBackFade() {
    OnFadeChangedToken.Cancel();
    OnFadeChangedToken = CallbackManager::PeriodicCallbackInverse(this, MID_ON_FADE_CHANGED, MID_ON_FADE_HIDE_FINISHED, FadeDelay);
}
void GameGUI::OnPanelCallback(int methodID, float share) {
    if (methodID == MID_ON_FADE_HIDE_FINISHED) return BackFade->object().setActive(false);
    // The image gets a third of the share as its alpha, the lanes get all of it: a share of 0.6
    // gives alpha 0.2 and darkness 0.6.
    BackFade->setColor({0, 0, 0, share / 3});
    if (auto light = PathManager::Instance()) light->SetDarkness(share);
}

void GameGUI::onStart() {
    FadeableGUI::onStart();
    onRectChanged();             // nobody tells it of a size that its canvas has from the start
}
// In the Graveyard the limit for the hit challenge is higher: at a width of 1700 it goes below
// there (1700 < 1780), but keeps its usual place elsewhere (1700 >= 1600). The wave moves only in
// the Graveyard, and under 1330. A width exactly at a limit still counts as wide enough.
void GameGUI::onRectChanged() {
    float width = static_cast<RectTransform&>(transform()).size().x;
    const bool showsHealth = Profile::SelectedSetting() == LevelSettingTypeEnum::Graveyard;
    SurvivalHit->get<GUIInverter>()->SetPositionWithInvert(width < (showsHealth ? NarrowWithHealth : NarrowWidth) ? SurvivalHitPlaceBelow : SurvivalHitPlace);
    SurvivalWave->get<GUIInverter>()->SetPositionWithInvert(showsHealth && width < NoRoomForWave ? SurvivalWavePlaceBelow : SurvivalWavePlace);
}

void GameGUI::describe(Types& types) {
    auto d = types.add<GameGUI, FadeablePanel, ISingleton>("GameGUI");
    FIELD(d, Ingame);
    FIELD(d, MiniMap);
    FIELD(d, BenHP);
    FIELD(d, SurvivalWave);
    FIELD(d, SurvivalHit);
    FIELD(d, SurvivalPattern);
    FIELD(d, SurvivalHitPlace);
    FIELD(d, SurvivalHitPlaceBelow);
    FIELD(d, SurvivalWavePlace);
    FIELD(d, SurvivalWavePlaceBelow);
    FIELD(d, Above);
    FIELD(d, Bars);
    FIELD(d, BackFade);
    FIELD(d, KillCamGUI);
    ACTION(d, ForceStopKillCam);
}

}  // namespace Mirk
