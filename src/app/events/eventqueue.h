// The event bus: one list of listeners for each family of events, one notifier for each event. Raising an event calls
// every listener at once, last registered first; nothing is queued. Listeners join when they become active and leave when
// they stop: registrations survive scene changes.
//
//   EventQueue::LevelStateListeners.Add(this);      // in the enable hook
//   EventQueue::LevelStateListeners.Remove(this);   // in the disable hook
#pragma once
#include "app/events/eventqueuelist.h"
#include "app/events/listeners.h"

namespace Mirk {

class EventQueue {
public:
    // Application and scenes
    static inline constinit EventQueueList<IApplicationPauseStateChangedListener> ApplicationPauseStateChangedListeners;
    static void NotifyOnApplicationPause(bool pauseState);  // logs whom it calls: saving progress hangs on it
    static inline constinit EventQueueList<IApplicationQuitListener> ApplicationQuitListeners;
    static void NotifyOnApplicationQuit() { ApplicationQuitListeners.Notify(&IApplicationQuitListener::OnApplicationQuit); }
    static inline constinit EventQueueList<IApplicationSceneChangeStartedListener> ApplicationSceneChangeStartedListeners;
    static void NotifyOnApplicationSceneChangeStarted(int buildIndex) {
        ApplicationSceneChangeStartedListeners.Notify(&IApplicationSceneChangeStartedListener::OnApplicationSceneChangeStarted, buildIndex);
    }
    static inline constinit EventQueueList<IApplicationSceneChangedListener> ApplicationSceneChangedListeners;
    static void NotifyOnApplicationSceneChanged(int buildIndex) {
        ApplicationSceneChangedListeners.Notify(&IApplicationSceneChangedListener::OnApplicationSceneChanged, buildIndex);
    }

    // Level, camera, input and tower
    static inline constinit EventQueueList<ILevelStateListener> LevelStateListeners;
    static void NotifyOnLevelInit() { LevelStateListeners.Notify(&ILevelStateListener::OnLevelInit); }
    static void NotifyOnLevelStarted() { LevelStateListeners.Notify(&ILevelStateListener::OnLevelStarted); }
    static void NotifyOnLevelEnded(LevelEndType type) { LevelStateListeners.Notify(&ILevelStateListener::OnLevelEnded, type); }
    static inline constinit EventQueueList<IGamePauseStateChangedListener> GamePauseStateChangedListeners;
    static void NotifyOnGamePauseStateChanged(bool isPaused) {
        GamePauseStateChangedListeners.Notify(&IGamePauseStateChangedListener::OnGamePauseStateChanged, isPaused);
    }
    static inline constinit EventQueueList<IActiveCameraListener> ActiveCameraListeners;
    static void NotifyOnActiveCameraChanged(Camera* camera) {
        ActiveCameraListeners.Notify(&IActiveCameraListener::OnActiveCameraChanged, camera);
    }
    static inline constinit EventQueueList<IKillCamListener> KillCamListeners;
    static void NotifyOnKillCamChanged(Arrow* arrow, KillCamState state) {
        KillCamListeners.Notify(&IKillCamListener::OnKillCamChanged, arrow, state);
    }
    static inline constinit EventQueueList<ILaneTransitionListener> LaneTransitionListeners;
    static void NotifyOnLaneTransitionStarted(int fromIndex, int toIndex) {
        LaneTransitionListeners.Notify(&ILaneTransitionListener::OnLaneTransitionStarted, fromIndex, toIndex);
    }
    static void NotifyOnLaneTransitionChanged(int fromIndex, int toIndex, float percentage) {
        LaneTransitionListeners.Notify(&ILaneTransitionListener::OnLaneTransitionChanged, fromIndex, toIndex, percentage);
    }
    static void NotifyOnLaneTransitionFinished(int fromIndex, int toIndex) {
        LaneTransitionListeners.Notify(&ILaneTransitionListener::OnLaneTransitionFinished, fromIndex, toIndex);
    }
    static inline constinit EventQueueList<IInputListener> InputListeners;
    static void NotifyOnInputDeltaChanged(float delta) { InputListeners.Notify(&IInputListener::OnInputDeltaChanged, delta); }
    static void NotifyOnInputPointerPressed(int pressedId, int mainTouchIndex, bool isGUIHit) {
        InputListeners.Notify(&IInputListener::OnInputPointerPressed, pressedId, mainTouchIndex, isGUIHit);
    }
    static void NotifyOnInputPointerReleased(int pressedId, int mainTouchIndex) {
        InputListeners.Notify(&IInputListener::OnInputPointerReleased, pressedId, mainTouchIndex);
    }
    static inline constinit EventQueueList<IForceListener> ForceListeners;
    static void NotifyOnForceChanged(vec3 force) { ForceListeners.Notify(&IForceListener::OnForceChanged, force); }
    static inline constinit EventQueueList<IShooterStateListener> ShooterStateListeners;
    static void NotifyOnStateChanged(ShooterState state) {
        ShooterStateListeners.Notify(&IShooterStateListener::OnStateChanged, state);
    }
    static inline constinit EventQueueList<ITowerHPChangedListener> TowerHPChangedListeners;
    static void NotifyOnHPChanged(int hp, int maxHP) {
        TowerHPChangedListeners.Notify(&ITowerHPChangedListener::OnHPChanged, hp, maxHP);
    }
    static inline constinit EventQueueList<ITowerEnemyCountChangedListener> TowerEnemyCountChangedListeners;
    static void NotifyOnTowerEnemyCountChanged(int current) {
        TowerEnemyCountChangedListeners.Notify(&ITowerEnemyCountChangedListener::OnTowerEnemyCountChanged, current);
    }
    static inline constinit EventQueueList<ITowerExplosionListener> TowerExplosionListeners;
    static void NotifyOnTowerExploded() { TowerExplosionListeners.Notify(&ITowerExplosionListener::OnTowerExploded); }
    static inline constinit EventQueueList<ITrapDragListener> TrapDragListeners;
    static void NotifyOnDragStarted(bool isSentry) { TrapDragListeners.Notify(&ITrapDragListener::OnDragStarted, isSentry); }
    static void NotifyOnDragFinished() { TrapDragListeners.Notify(&ITrapDragListener::OnDragFinished); }
    static inline constinit EventQueueList<IAbilityListener> AbilityListeners;
    static void NotifyOnAbilityUsed(IngameAbilitySlot* slot) { AbilityListeners.Notify(&IAbilityListener::OnAbilityUsed, slot); }
    static void NotifyOnAbilityRefilled(IngameAbilitySlot* slot) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityRefilled, slot);
    }
    static void NotifyOnAbilityTimerChanged(IngameAbilitySlot* slot, float percentage) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityTimerChanged, slot, percentage);
    }
    static void NotifyOnAbilityStateChanged(IngameAbilitySlot* slot, bool active) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityStateChanged, slot, active);
    }
    static void NotifyOnAbilityUseabilityChanged(IngameAbilitySlot* slot, bool useable) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityUseabilityChanged, slot, useable);
    }

    // Weapons and arrows
    static inline constinit EventQueueList<IArrowListener> ArrowListeners;
    static void NotifyOnArrowShoot(Arrow* arrow) { ArrowListeners.Notify(&IArrowListener::OnArrowShoot, arrow); }
    static void NotifyOnArrowFinished(Arrow* arrow) { ArrowListeners.Notify(&IArrowListener::OnArrowFinished, arrow); }
    static inline constinit EventQueueList<IArrowCollisionListener> ArrowCollisionListeners;
    static void NotifyOnArrowCollision(Arrow* arrow, ArrowCollisionType type) {
        ArrowCollisionListeners.Notify(&IArrowCollisionListener::OnArrowCollision, arrow, type);
    }
    static inline constinit EventQueueList<IOutOfArrowsListener> OutOfArrowsListeners;
    static void NotifyOnOutOfArrows() { OutOfArrowsListeners.Notify(&IOutOfArrowsListener::OnOutOfArrows); }
    static inline constinit EventQueueList<ISlotListener> SlotListeners;
    static void NotifyOnSelectedSlotChanged(int index, IngameWeaponSlot* slot) {
        SlotListeners.Notify(&ISlotListener::OnSelectedSlotChanged, index, slot);
    }
    static inline constinit EventQueueList<ISlotQuantityListener> SlotQuantityListeners;
    static void NotifyOnSlotQuantityChanged(IngameWeaponSlot* slot, int quantity) {
        SlotQuantityListeners.Notify(&ISlotQuantityListener::OnSlotQuantityChanged, slot, quantity);
    }
    static inline constinit EventQueueList<IWeaponListener> WeaponListeners;
    static void NotifyOnWeaponChanged(Weapon* weapon) { WeaponListeners.Notify(&IWeaponListener::OnWeaponChanged, weapon); }
    static inline constinit EventQueueList<IWeaponStateListener> WeaponStateListeners;
    static void NotifyOnWeaponStateChanged(WeaponState state) {
        WeaponStateListeners.Notify(&IWeaponStateListener::OnWeaponStateChanged, state);
    }

    // Enemies
    static inline constinit EventQueueList<IEnemyListener> EnemyListeners;
    static void NotifyOnEnemyKilled(BaseEnemy* baseEnemy, vec3 position) {
        EnemyListeners.Notify(&IEnemyListener::OnEnemyKilled, baseEnemy, position);
    }
    static void NotifyOnEnemySpawned(BaseEnemy* baseEnemy) { EnemyListeners.Notify(&IEnemyListener::OnEnemySpawned, baseEnemy); }
    static void NotifyOnEnemyReachedTower(BaseEnemy* baseEnemy) {
        EnemyListeners.Notify(&IEnemyListener::OnEnemyReachedTower, baseEnemy);
    }
    static void NotifyOnEnemyFinished(BaseEnemy* baseEnemy) {
        EnemyListeners.Notify(&IEnemyListener::OnEnemyFinished, baseEnemy);
    }
    static inline constinit EventQueueList<IEnemyCountChangedListener> EnemyCountChangedListeners;
    static void NotifyOnEnemyCountChanged(int current, int max) {
        EnemyCountChangedListeners.Notify(&IEnemyCountChangedListener::OnEnemyCountChanged, current, max);
    }
    static inline constinit EventQueueList<ILivingEnemyListener> LivingEnemyListeners;
    static void NotifyOnLivingEnemyCountChanged(int count) {
        LivingEnemyListeners.Notify(&ILivingEnemyListener::OnLivingEnemyCountChanged, count);
    }
    static inline constinit EventQueueList<ITotalEnemyKilledListener> TotalEnemyKilledListeners;
    static void NotifyOnTotalEnemyKilledChanged(int amount, int diff) {
        TotalEnemyKilledListeners.Notify(&ITotalEnemyKilledListener::OnTotalEnemyKilledChanged, amount, diff);
    }

    // Profile, rewards and shop
    static inline constinit EventQueueList<IWexaDataStateListener> WexaDataStateListeners;
    static void NotifyOnWexaDataLoaded(WexaData* tData) {
        WexaDataStateListeners.Notify(&IWexaDataStateListener::OnWexaDataLoaded, tData);
    }
    static void NotifyOnWexaDataInvalidate(WexaData* tData) {
        WexaDataStateListeners.Notify(&IWexaDataStateListener::OnWexaDataInvalidate, tData);
    }
    static inline constinit EventQueueList<IGoldListener> GoldListeners;
    static void NotifyOnGoldChanged(int amount, int diff) { GoldListeners.Notify(&IGoldListener::OnGoldChanged, amount, diff); }
    static inline constinit EventQueueList<IGemListener> GemListeners;
    static void NotifyOnGemChanged(int amount, int diff) { GemListeners.Notify(&IGemListener::OnGemChanged, amount, diff); }
    static inline constinit EventQueueList<IXPListener> XPListeners;
    static void NotifyOnXPChanged(int amount, int diff) { XPListeners.Notify(&IXPListener::OnXPChanged, amount, diff); }
    static inline constinit EventQueueList<ILevelListener> LevelListeners;
    static void NotifyOnLevelChanged(int level) { LevelListeners.Notify(&ILevelListener::OnLevelChanged, level); }
    static inline constinit EventQueueList<IStorageListener> StorageListeners;
    static void NotifyOnStorageChanged(int amount, int diff) {
        StorageListeners.Notify(&IStorageListener::OnStorageChanged, amount, diff);
    }
    static inline constinit EventQueueList<IItemPurchasedListener> ItemPurchasedListeners;
    static void NotifyOnItemPurchased(Item* item) {
        ItemPurchasedListeners.Notify(&IItemPurchasedListener::OnItemPurchased, item);
    }
    static inline constinit EventQueueList<ILevelCompleteListener> LevelCompleteListeners;
    static void NotifyOnLevelCompleted(CompletedLevelHistory* history) {
        LevelCompleteListeners.Notify(&ILevelCompleteListener::OnLevelCompleted, history);
    }
    static inline constinit EventQueueList<IDifficultyListener> DifficultyListeners;
    static void NotifyOnDifficultyChanged(LevelDifficulty diff) {
        DifficultyListeners.Notify(&IDifficultyListener::OnDifficultyChanged, diff);
    }
    static inline constinit EventQueueList<IPurchaseFinishedListener> PurchaseFinishedListeners;
    static void NotifyOnPurchaseFinished(bool success, Price* price) {
        PurchaseFinishedListeners.Notify(&IPurchaseFinishedListener::OnPurchaseFinished, success, price);
    }
    static inline constinit EventQueueList<ISpecialArrowQuantityListener> SpecialArrowQuantityListeners;
    static void NotifyOnSpecialArrowQuantityChanged(SpecialArrow* arrow, int amount) {
        SpecialArrowQuantityListeners.Notify(&ISpecialArrowQuantityListener::OnSpecialArrowQuantityChanged, arrow, amount);
    }
    static inline constinit EventQueueList<IRewardListener> RewardListeners;
    static void NotifyOnRewardChanged(ChestReward* reward, vec3 position) {
        RewardListeners.Notify(&IRewardListener::OnRewardChanged, reward, position);
    }
    static inline constinit EventQueueList<IDailyMissionChangedListener> DailyMissionChangedListeners;
    static void NotifyOnDailyMissionChanged(DailyMission* mission) {
        DailyMissionChangedListeners.Notify(&IDailyMissionChangedListener::OnDailyMissionChanged, mission);
    }
    static inline constinit EventQueueList<ITowerRefillPurchaseListener> TowerRefillPurchaseListeners;
    static void NotifyOnTowerRefillPurchased(Item* item) {
        TowerRefillPurchaseListeners.Notify(&ITowerRefillPurchaseListener::OnTowerRefillPurchased, item);
    }

    // Smith and equipment
    static inline constinit EventQueueList<IJobFinishListener> JobFinishListeners;
    static void NotifyOnJobFinished(const FinishedJob& result) {
        JobFinishListeners.Notify(&IJobFinishListener::OnJobFinished, result);
    }
    static inline constinit EventQueueList<IJobRemovedListener> JobRemovedListeners;
    static void NotifyOnJobRemoved(const FinishedJob& result) {
        JobRemovedListeners.Notify(&IJobRemovedListener::OnJobRemoved, result);
    }
    static inline constinit EventQueueList<ITrapJobFinishListener> TrapJobFinishListeners;
    static void NotifyOnTrapJobFinished(const FinishedJob& result) {
        TrapJobFinishListeners.Notify(&ITrapJobFinishListener::OnTrapJobFinished, result);
    }
    static inline constinit EventQueueList<ITrapJobRemovedListener> TrapJobRemovedListeners;
    static void NotifyOnTrapJobRemoved(const FinishedJob& result) {
        TrapJobRemovedListeners.Notify(&ITrapJobRemovedListener::OnTrapJobRemoved, result);
    }
    static inline constinit EventQueueList<ISpeedUpListener> SpeedUpListeners;
    static void NotifyOnSpeedUpPurchased(bool success) {
        SpeedUpListeners.Notify(&ISpeedUpListener::OnSpeedUpPurchased, success);
    }
    static inline constinit EventQueueList<IEquipmentListener> EquipmentListeners;
    static void NotifyOnEquipmentChanged() { EquipmentListeners.Notify(&IEquipmentListener::OnEquipmentChanged); }
    static inline constinit EventQueueList<IEquipmentHighlightListener> EquipmentHighlightListeners;
    static void NotifyOnEquipmentHighlightChanged() {
        EquipmentHighlightListeners.Notify(&IEquipmentHighlightListener::OnEquipmentHighlightChanged);
    }
    static inline constinit EventQueueList<IAllEquipmentPurchasedListener> AllEquipmentPurchasedListeners;
    static void NotifyOnAllEquipmentPurchased() {
        AllEquipmentPurchasedListeners.Notify(&IAllEquipmentPurchasedListener::OnAllEquipmentPurchased);
    }
    static inline constinit EventQueueList<IEquipmentSlotListener> EquipmentSlotListeners;
    static void NotifyOnEquipmentSlotChanged(EquipmentSlot* slot) {
        EquipmentSlotListeners.Notify(&IEquipmentSlotListener::OnEquipmentSlotChanged, slot);
    }

    // Options and tutorial
    static inline constinit EventQueueList<ISoundVolumeListener> SoundVolumeListeners;
    static void NotifyOnSoundVolumeChanged(float volume) {
        SoundVolumeListeners.Notify(&ISoundVolumeListener::OnSoundVolumeChanged, volume);
    }
    static inline constinit EventQueueList<IMusicVolumeListener> MusicVolumeListeners;
    static void NotifyOnMusicVolumeChanged(float volume) {
        MusicVolumeListeners.Notify(&IMusicVolumeListener::OnMusicVolumeChanged, volume);
    }
    static inline constinit EventQueueList<ISensitivityListener> SensitivityListeners;
    static void NotifyOnSensitivityChanged(float sensitivity) {
        SensitivityListeners.Notify(&ISensitivityListener::OnSensitivityChanged, sensitivity);
    }
    static inline constinit EventQueueList<IInvertCameraListener> InvertCameraListeners;
    static void NotifyOnInvertCameraChanged(bool inverted) {
        InvertCameraListeners.Notify(&IInvertCameraListener::OnInvertCameraChanged, inverted);
    }
    static inline constinit EventQueueList<IInvertControlListener> InvertControlListeners;
    static void NotifyOnInvertControlChanged(bool active) {
        InvertControlListeners.Notify(&IInvertControlListener::OnInvertControlChanged, active);
    }
    static inline constinit EventQueueList<IParallaxListener> ParallaxListeners;
    static void NotifyOnParallaxChanged(bool active) { ParallaxListeners.Notify(&IParallaxListener::OnParallaxChanged, active); }
    static inline constinit EventQueueList<IBloodModeListener> BloodModeListeners;
    static void NotifyOnBloodModeChanged(bool active) {
        BloodModeListeners.Notify(&IBloodModeListener::OnBloodModeChanged, active);
    }
    static inline constinit EventQueueList<IOptionsGUIChangedListener> OptionsGUIChangedListeners;
    static void NotifyOnOptionsGUIChanged(bool isActive) {
        OptionsGUIChangedListeners.Notify(&IOptionsGUIChangedListener::OnOptionsGUIChanged, isActive);
    }
    static inline constinit EventQueueList<ITutorialStartedListener> TutorialStartedListeners;
    static void NotifyOnTutorialStarted(int id) {
        TutorialStartedListeners.Notify(&ITutorialStartedListener::OnTutorialStarted, id);
    }
    static inline constinit EventQueueList<ITutorialFinishedListener> TutorialFinishedListeners;
    static void NotifyOnTutorialFinished(int id) {
        TutorialFinishedListeners.Notify(&ITutorialFinishedListener::OnTutorialFinished, id);
    }
};

}  // namespace Mirk
