// GameControl: one level while it is played, from its set-up to its result. It stands beside the scene and not in it, and
// knows scene objects only by references that read as absent once those are gone: so its last phase runs safely after the
// scene. Here a level is put together, and only here it ends.
//
//   GameControl::Instance->SpawnController->CurrentEnemies()
//   GameControl::Instance->EndCurrentGame(LevelEndType::Defeat);
#pragma once
#include <memory>
#include <string_view>
#include <vector>
#include "app/events/listeners.h"
#include "app/flow/timekeys.h"
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"
#include "persistence/records/maps.h"

namespace Mirk {

class BaseEnemy;
class FieldTracker;
class GameRules;
class ICameraController;
class IGameSequenceControl;
class IPhysicsSystem;
class IShooter;
class ISpawnController;
class MusicSystem;
class PathController;
class PlayBalancer;
class Shooter;
class TrapController;

class GameControl final : public Object, public virtual ICallbackReceiver, public ILevelListener {
public:
    static inline constinit Ref<GameControl> Instance;  // absent outside levels

    // ---- who takes part
    Ref<IGameSequenceControl> SequenceControl;
    Ref<GameRules> GameRule;
    Ref<Mirk::PlayBalancer> PlayBalancer;
    Ref<IPhysicsSystem> PhysicsSystem;
    Ref<Mirk::PathController> PathController;
    Ref<ISpawnController> SpawnController;
    Ref<IShooter> Shooter;
    Ref<ICameraController> KillCamController;
    Ref<Mirk::MusicSystem> MusicSystem;
    Ref<Mirk::FieldTracker> FieldTracker;
    Ref<Mirk::TrapController> TrapController;

    // ---- its phases, as the scene's control reports them
    GameControl(LevelSettingTypeEnum setting, Mirk::Shooter* shooter);
    ~GameControl() override;
    void Initialize();
    void Enable();      // the scene's first frame: the level is ready to begin
    void Disable();     // the player leaves
    void Release();

    // ---- begin and end
    void StartLevel();  // called by the sequence when all preparations are over: enemies come
    bool IsPlaying() const { return isPlaying_; }
    // Ends the level once, unless the sequence lets it go on.
    void EndCurrentGame(LevelEndType type, std::string_view killerName = {});
    void Defeat(const BaseEnemy& killer);  // the record of the play names his kind
    void Restart();     // also after the end
    void Menu();
    void Smith();
    int StarCount() const;

    const LevelSettingTypeEnum Setting;
    float SpeedUpFactor = 1;     // the player's arrows and the archer keep their pace by it while an ability slows the game

    // ---- for the results: what the player's new level of experience brings
    bool DidLevelUpWithLastWin = false;
    bool HasNewContent = false;               // a bow or a kind of arrows
    int NewArrowIndex = -1;                   // that kind; -1: none
    bool PlaySpecialArrowTutorial = false;

    // ---- the picture
    void ChangeActiveCamera(Camera* camera);  // the one before is switched off

    // ---- time: the level's own pause, apart from others (see GameManager). The last wish counts.
    static void SetTimeScale(float scale, TimeKey key = TimeKey::PAUSE_TIMESCALE_KEY);
    void PauseTime(float delay = 0);          // seconds of real time
    void RestoreTime(float delay = 0);

    void OnCallback(int methodID, float time) override;
    void OnLevelChanged(int level) override;

private:
    enum { MID_DELAYED_RESTORE_TIME, MID_DELAYED_PAUSE_TIME };
    void leave(LevelEndType home);
    template <class T> T* add(std::unique_ptr<T> controller);

    std::vector<std::unique_ptr<BaseGameController>> controllers_;
    std::unique_ptr<Object> sequence_;        // a day, or a survival run
    std::vector<Ref<IGameController>> order_;  // of their phases; the archer stands among them
    Ref<IGameController> archer_;
    Ref<Camera> activeCamera_;
    bool isPlaying_ = false;
    JobCancellationToken DelayedRestoreTimeToken, DelayedPauseTimeToken;
};

}  // namespace Mirk
