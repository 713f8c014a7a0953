// GameGUI: what lies over a battle. It enters itself as the level's display, leads to its pieces, and hands on what the battle
// tells it; some pieces hear of more by the event bus. All of it fades in when the level starts, gives way to the kill camera, and
// fades out at the end.
#pragma once
#include "app/events/listens.h"
#include "battle/ibattlehud.h"
#include "engine/ui/graphics/image.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class BenHPGUI;
class IngameGUI;
class MiniMapGUI;
class SurvivalChallengeGUI;
class SurvivalHitGUI;
class SurvivalPatternGUI;
class SurvivalWaveGUI;

class GameGUI final : public FadeableGUI<GameGUI>, public IBattleHud, public Listens<ILevelStateListener, IKillCamListener> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/GameGUI"};

    // ---- its pieces
    Ref<IngameGUI> Ingame;
    Ref<MiniMapGUI> MiniMap;
    Ref<BenHPGUI> BenHP;
    Ref<SurvivalWaveGUI> SurvivalWave;
    Ref<SurvivalHitGUI> SurvivalHit;
    Ref<SurvivalPatternGUI> SurvivalPattern;
    vec2 SurvivalHitPlace{0}, SurvivalHitPlaceBelow{0};  // beside that one, or below it
    vec2 SurvivalWavePlace{0}, SurvivalWavePlaceBelow{0};  // the latter below the small map
    Ref<SceneObject> Above;                      // the pieces at the upper edge: they make room for the purse
    Ref<SceneObject> Bars;                       // that float over somebody
    Ref<Image> BackFade;                         // darkens the battle while traps are placed
    Ref<SceneObject> KillCamGUI;                 // lies over the kill camera's picture, with the sign that ends it

    void ShowBackFade();
    void HideBackFade();
    void ForceShow();                            // whole at once, where it fades
    bool hide() override;                        // it stays: it leaves with the level's end
    PanelLayer Layer() const override { return PanelLayer::Battle; }

    // ---- what the battle tells
    void OnPathOpened(int lane) override;
    void OnSelectedPathChanged(int lane) override;
    int ShowEnemy(int lane, Color color) override;
    void MoveEnemy(int sign, float progress) override;
    void HideEnemy(int sign) override;
    int ShowTrapPlace(int lane, int which) override;
    void FillTrapPlace(int sign, int kind) override;
    void LoadTrap(int sign, float share) override;
    void ShowTrapUsage(int sign, float left) override;
    void HideTrap(int sign) override;
    void MapArrows() override;
    void ShowPurse(bool on) override;
    void OnTrapSelector(bool open) override;
    void OnBenHPChanged(int current, int max) override;
    void OnWaveChanged(int wave) override;
    void ShowHitChallenge(int enemyID, int reward, int count) override;
    void OnHitChallengeCount(int current, int count) override;
    void ShowPatternChallenge(int target, const SurvivalPatternReward& reward) override;
    void OnPatternStep(int step, bool success, int target) override;
    void OnChallengeTime(Challenge which, float left) override;
    void OnChallengeWon(Challenge which, bool paysArrows) override;
    void ShowDay(int level) override;
    void ShowVictory(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) override;
    void ShowGameOver(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) override;
    void ShowSurvivalResult(const std::shared_ptr<CompletedLevelHistory>& play) override;
    void LeaveBattle(LevelEndType home) override;

    void OnLevelStarted() override { show(nullptr, Common::ID_NONE); }
    void OnLevelEnded(LevelEndType) override;
    void OnKillCamChanged(Arrow*, KillCamState state) override;
    void OnSingletonInitComplete() override;
    void onEnable() override;
    void onDisable() override;
    void onStart() override;
    void onRectChanged() override;
    static void describe(Types&);

private:
    SurvivalChallengeGUI& panelOf(Challenge which) const;
    enum { MID_ON_FADE_CHANGED = MID_FIRST_OF_PANEL, MID_ON_FADE_HIDE_FINISHED };
    void OnPanelCallback(int methodID, float share) override;
    void ForceStopKillCam();
    static constexpr float NarrowWidth = 1600;                      // here the challenges of a survival play lie one below the other
    static constexpr float NarrowWithHealth = 1780, NoRoomForWave = 1330;  // in the Graveyard, where the keeper's health stands beside them
    JobCancellationToken OnFadeChangedToken;
};

}  // namespace Mirk
