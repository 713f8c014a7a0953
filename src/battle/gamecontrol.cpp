/*
 * Builds a level's controllers, runs their phases and decides when play ends. The constructor
 * fills order_, Initialize walks it and then creates the sequence, and Enable starts play. After
 * that the sequence steers: it is asked in EndCurrentGame whether the level may end, and listeners
 * hear of the end only if it agrees. Release takes the sequence down before the controllers. The
 * time functions share two tokens, so that a newer wish cancels an opposite one still waiting.
 */
#include "battle/gamecontrol.h"
#include "app/events/eventqueue.h"
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "battle/camera/camerarotator.h"
#include "battle/camera/killcamcontroller.h"
#include "battle/ibattlehud.h"
#include "battle/level/basegamesequence.h"
#include "battle/level/gamerules.h"
#include "battle/level/pathcontroller.h"
#include "battle/level/playbalancer.h"
#include "battle/level/spawncontroller.h"
#include "battle/music/musicsystem.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/inputsystem.h"
#include "battle/shooting/physicssystem.h"
#include "battle/tables.h"
#include "battle/tower/shooter.h"
#include "battle/tower/tower.h"
#include "battle/survival/survivalmodegamesequence.h"
#include "battle/traps/trapcontroller.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/baseenemy.h"
#include "enemies/fields/fieldtracker.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// Ownership goes to controllers_, while order_ gets only a reference. The typed pointer is
// returned so that the constructor can fill the public field with it.
template <class T>
T* GameControl::add(std::unique_ptr<T> controller) {
    T* made = controller.get();
    order_.emplace_back(made);
    controllers_.push_back(std::move(controller));
    return made;
}

GameControl::GameControl(LevelSettingTypeEnum setting, Mirk::Shooter* shooter) : Setting(setting) {
    ArrowManager::Clear();  // the one thing that outlives a level; all others are made anew below
    Instance = this;
    if (setting == LevelSettingTypeEnum::Graveyard) GameRule = add(std::make_unique<GraveyardRules>());
    else GameRule = add(std::make_unique<MainStoryRules>());
    PlayBalancer = add(std::make_unique<Mirk::PlayBalancer>());
    add(std::make_unique<InputSystem>());
    PhysicsSystem = add(std::make_unique<Mirk::PhysicsSystem>());
    PathController = add(std::make_unique<Mirk::PathController>());
    SpawnController = add(std::make_unique<Mirk::SpawnController>());
    Shooter = shooter;
    archer_ = shooter;
    // The archer takes his turn here but is not owned. A null shooter leaves an absent entry,
    // which both phase loops skip.
    order_.push_back(archer_);
    KillCamController = add(std::make_unique<Mirk::KillCamController>());
    MusicSystem = add(std::make_unique<Mirk::MusicSystem>());
    FieldTracker = add(std::make_unique<Mirk::FieldTracker>());
    TrapController = add(std::make_unique<Mirk::TrapController>());
}
GameControl::~GameControl() = default;

void GameControl::Initialize() {
    for (auto& controller : order_)
        if (controller) controller->Initialize(*this);
    // No sequence is made then, so Enable returns early, isPlaying_ stays false and EndCurrentGame
    // does nothing.
    if (!Shooter) return;  // a scene where nobody fights yet
    // The sequence is held twice: sequence_ owns it as an Object, since the interface's protected
    // destructor forbids deleting through it, and SequenceControl is how it is called.
    auto begin = [this]<class Sequence>() {
        auto sequence = std::make_unique<Sequence>(*this);
        SequenceControl = sequence.get();
        sequence_ = std::move(sequence);
    };
    WexaDataController::IsSurvivalMode ? begin.operator()<SurvivalModeGameSequence>() : begin.operator()<BaseGameSequence>();
    if (auto rig = CameraRotator::Instance()) ChangeActiveCamera(rig->MainCamera.get());
    EventQueue::LevelListeners.Add(this);
    SequenceControl->OnLevelInitialized();
}
void GameControl::Enable() {
    if (!SequenceControl) return;
    // Set before the listeners and the sequence run, so that an end called from within them
    // already counts.
    isPlaying_ = true;
    EventQueue::NotifyOnLevelInit();
    SequenceControl->OnLevelStarted();
}
void GameControl::StartLevel() {
    BattleHud::Current().MapArrows();
    EventQueue::NotifyOnLevelStarted();
}
void GameControl::Disable() {
    // The archer is released ahead of the others; if he still exists, Release reaches him again
    // through order_.
    if (archer_) archer_->Release();
}
void GameControl::Release() {
    // Taken off the list first, so that no level change is reported to a level being dismantled.
    EventQueue::LevelListeners.Remove(this);
    if (SequenceControl) SequenceControl->Release();
    for (auto& controller : order_)
        if (controller) controller->Release();
}

// ---- the end

void GameControl::EndCurrentGame(LevelEndType type, std::string_view killerName) {
    // A second end is ignored here, which is why Restart after the end merely reloads.
    if (!isPlaying_) return;
    if (type == LevelEndType::Defeat && (Setting == LevelSettingTypeEnum::Graveyard || Shooter->Tower().HP() > 0))
        DailyMissionManager::Consume(AchievementCategoryType::Killed_By, 1);  // the story's towers tell it themselves when they fall
    // The sequence books the result while isPlaying_ is still true. On None the flag stays set and
    // a later call can end the level; otherwise it is cleared before the listeners hear, so an end
    // called by one of them returns at once.
    if (SequenceControl->CanEndLevel(type, killerName) == LevelEndType::None) return;
    isPlaying_ = false;
    EventQueue::NotifyOnLevelEnded(type);
}
void GameControl::Defeat(const BaseEnemy& killer) {
    EndCurrentGame(LevelEndType::Defeat, EnemyDatabase::ENEMY_TYPE_NAMES.at(size_t(killer.EnemyId())));
}
void GameControl::Restart() {
    EndCurrentGame(LevelEndType::Restart);
    App::ReloadLevel();
}
void GameControl::Menu() { leave(LevelEndType::Menu); }
void GameControl::Smith() { leave(LevelEndType::Smith); }
void GameControl::leave(LevelEndType home) {
    EndCurrentGame(home);
    BattleHud::Current().LeaveBattle(home);
}
int GameControl::StarCount() const { return GameRule->StarCount(); }

void GameControl::OnLevelChanged(int level) {
    constexpr int specialArrowTutorial = 5;
    auto& arrows = ArrowDatabase::Instance().Arrows;
    DidLevelUpWithLastWin = true;
    PlaySpecialArrowTutorial = !Profile::IsTutorialCompleted(specialArrowTutorial) && arrows.at(size_t(ArrowType::ArmorPiercing)).HasEnoughXP();

    auto isNew = [=](auto& thing) { return thing.LevelRequired == level; };
    // Settings count from 0: a MaxSetting of 1 gives 2 maps, so the first 2 * bowsPerMap bows are
    // searched. The table must hold at least that many.
    int maps = int(Profile::MaxSetting()) + 1;  // that the player has reached
    HasNewContent |= Any(std::span(EquipmentDatabase::Equipments()).first(size_t(maps * bowsPerMap)), isNew);
    // If several kinds unlock at this level, the last one stays in NewArrowIndex.
    for (int kind = 0; kind < std::ssize(arrows); ++kind)
        if (isNew(arrows[size_t(kind)])) HasNewContent = true, NewArrowIndex = kind;
}

// The old camera goes off before the new one comes on, so passing the active camera again still
// leaves it on. The argument must not be null.
void GameControl::ChangeActiveCamera(Camera* camera) {
    if (activeCamera_) activeCamera_->object().setActive(false);
    activeCamera_ = camera;
    camera->object().setActive(true);
    EventQueue::NotifyOnActiveCameraChanged(camera);
}

// ---- time

void GameControl::SetTimeScale(float scale, TimeKey key) { GameManager::AddTimeScaleModifier(key, scale); }
// An immediate pause leaves a waiting delayed pause alone: that would only set 0 again, and
// RestoreTime cancels it. For example, PauseTime(2) followed a second later by RestoreTime() ends
// at scale 1, with no late pause.
void GameControl::PauseTime(float delay) {
    DelayedRestoreTimeToken.Cancel();
    if (delay <= 0) return SetTimeScale(0);
    DelayedPauseTimeToken.Cancel();
    DelayedPauseTimeToken = CallbackManager::DelayedCallback(this, MID_DELAYED_PAUSE_TIME, delay);
}
// Mirrors PauseTime: the waiting pause is dropped first, whether time returns now or later.
void GameControl::RestoreTime(float delay) {
    DelayedPauseTimeToken.Cancel();
    if (delay <= 0) return SetTimeScale(1);
    DelayedRestoreTimeToken.Cancel();
    DelayedRestoreTimeToken = CallbackManager::DelayedCallback(this, MID_DELAYED_RESTORE_TIME, delay);
}
void GameControl::OnCallback(int methodID, float) { SetTimeScale(methodID == MID_DELAYED_RESTORE_TIME ? 1 : 0); }

// Needs a running level with an archer, as neither reference is checked.
IWeaponSystem& weapons() { return GameControl::Instance->Shooter->WeaponSystem(); }

}  // namespace Mirk
