// GameGUI: what lies over a battle. It enters itself as the level's display, hands on what the battle tells it, and gives way
// to the kill camera and to the result.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "battle/ibattlehud.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/image.h"
#include "screens/level/dayhintgui.h"

namespace Mirk {

class IngameSlotGUI;
class MiniMapGUI;

class GameGUI : public BaseBehaviour, public IBattleHud, public virtual ICallbackReceiver,
                 public Listens<ILevelStateListener, IKillCamListener, IOutOfArrowsListener, ISlotQuantityListener> {
public:
    Ref<CanvasGroup> Display;                    // everything but the banners
    Ref<SceneObject> Bars;                       // that float over somebody
    Ref<MiniMapGUI> MiniMap;
    std::vector<Ref<IngameSlotGUI>> Slots;
    std::vector<Asset<Texture>> Arrows;          // a picture for each kind
    Ref<SceneObject> WarningText;                // not an arrow is left
    Ref<SceneObject> PausePanel;
    Ref<SceneObject> KillCamGUI;                 // lies over the kill camera's picture, with the sign that ends it

    void OnPathOpened(int lane) override;
    void OnSelectedPathChanged(int lane) override;
    int ShowEnemy(int lane, Color color) override;
    void MoveEnemy(int sign, float progress) override;
    void HideEnemy(int sign) override;
    void MapArrows() override;
    void ShowDay(int) override { DayHintGUI::Show(); }
    void ShowVictory(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) override;
    void ShowGameOver(const std::shared_ptr<CompletedLevelHistory>& play, const Level& level) override;

    void OnLevelStarted() override;
    void OnLevelEnded(LevelEndType type) override;
    void OnKillCamChanged(Arrow*, KillCamState state) override;
    void OnOutOfArrows() override;
    void OnSlotQuantityChanged(IngameWeaponSlot*, int quantity) override;
    void OnCallback(int methodID, float share) override;
    void MirkAwake() override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_FADE };
    void Pause();                                // called by buttons
    void Resume();
    void Menu();
    void Restart();
    void ForceStopKillCam();
    static constexpr float FadeDuration = 0.3f;
    JobCancellationToken FadeToken;
};

}  // namespace Mirk
