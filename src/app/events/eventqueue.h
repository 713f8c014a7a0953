// The event bus: one list of listeners for each family of events, one notifier for each event. Raising an event calls
// every listener at once, last registered first; nothing is queued. Listeners join when they become active and leave when
// they stop: registrations survive scene changes.
//
//   class MiniMap : public BaseBehaviour, public Listens<ILevelStateListener, IEnemyListener> { ...
//   Join();   // in the enable hook
//   Leave();  // in the disable hook
//
// Who needs an order of its own, or joins one family earlier than another, adds itself to the lists.
#pragma once
#include "app/events/eventqueuelist.h"
#include "app/events/listeners.h"

namespace Mirk {

// Everything here is static, and each list is a reference to the one ListenersOf variable of its
// interface, so all code that names the interface reaches the same list. A notifier only passes
// its arguments on: it checks nothing, remembers no last value and does not compare old with new.
// Raising an event twice calls the listeners twice, and who joins late is not told what went
// before. An exception from a listener would leave through the notifier, and those still waiting
// would not be called.
class EventQueue {
public:
    // Application and scenes
    static constexpr auto& ApplicationPauseStateChangedListeners = ListenersOf<IApplicationPauseStateChangedListener>;
    // The one notifier that does not go through Notify: its loop is written out in eventqueue.cpp,
    // because the log line has to stand between finding a listener and calling it. A change to the
    // way Notify walks a list has to be made there as well.
    static void NotifyOnApplicationPause(bool pauseState);  // logs whom it calls
    static constexpr auto& ApplicationQuitListeners = ListenersOf<IApplicationQuitListener>;
    // The calls are made before this returns, so whatever a listener does directly in its hook is
    // done when the caller goes on.
    static void NotifyOnApplicationQuit() { ApplicationQuitListeners.Notify(&IApplicationQuitListener::OnApplicationQuit); }
    static constexpr auto& ApplicationSceneChangeStartedListeners = ListenersOf<IApplicationSceneChangeStartedListener>;
    // The start and the end of a scene change are two families. A class that wants both has to
    // implement both interfaces and join both lists.
    static void NotifyOnApplicationSceneChangeStarted(int buildIndex) {
        ApplicationSceneChangeStartedListeners.Notify(&IApplicationSceneChangeStartedListener::OnApplicationSceneChangeStarted, buildIndex);
    }
    static constexpr auto& ApplicationSceneChangedListeners = ListenersOf<IApplicationSceneChangedListener>;
    // A listener that was destroyed since the change began and did not leave is passed over here
    // by the test of its handle. Its entry stays in the list until Collect removes it.
    static void NotifyOnApplicationSceneChanged(int buildIndex) {
        ApplicationSceneChangedListeners.Notify(&IApplicationSceneChangedListener::OnApplicationSceneChanged, buildIndex);
    }

    // Level, camera, input and tower
    static constexpr auto& LevelStateListeners = ListenersOf<ILevelStateListener>;
    // The three level events share one list: a listener joins once and gets all three, with empty
    // bodies for those it does not override. The order of init, start and end is up to the
    // callers; nothing here enforces it.
    static void NotifyOnLevelInit() { LevelStateListeners.Notify(&ILevelStateListener::OnLevelInit); }
    static void NotifyOnLevelStarted() { LevelStateListeners.Notify(&ILevelStateListener::OnLevelStarted); }
    // The enumeration is only declared here, which is enough to pass it on. Who compares it with a
    // named value needs its full definition.
    static void NotifyOnLevelEnded(LevelEndType type) { LevelStateListeners.Notify(&ILevelStateListener::OnLevelEnded, type); }
    static constexpr auto& GamePauseStateChangedListeners = ListenersOf<IGamePauseStateChangedListener>;
    // The pause of the game and the pause of the application are separate lists, and neither
    // notifier raises the other.
    static void NotifyOnGamePauseStateChanged(bool isPaused) {
        GamePauseStateChangedListeners.Notify(&IGamePauseStateChangedListener::OnGamePauseStateChanged, isPaused);
    }
    static constexpr auto& ActiveCameraListeners = ListenersOf<IActiveCameraListener>;
    // The pointer is not looked at on the way: a null would reach the listeners as null.
    static void NotifyOnActiveCameraChanged(Camera* camera) {
        ActiveCameraListeners.Notify(&IActiveCameraListener::OnActiveCameraChanged, camera);
    }
    static constexpr auto& KillCamListeners = ListenersOf<IKillCamListener>;
    // Arrow and state travel in one call, so a listener never sees a new state paired with the
    // arrow of an earlier event.
    static void NotifyOnKillCamChanged(Arrow* arrow, KillCamState state) {
        KillCamListeners.Notify(&IKillCamListener::OnKillCamChanged, arrow, state);
    }
    static constexpr auto& LaneTransitionListeners = ListenersOf<ILaneTransitionListener>;
    // Start, change and finish go to the same list, and each of them carries both lane indices, so
    // a listener can handle a step without having stored the start. Both are plain ints: swapped
    // ones would compile and reverse the direction.
    static void NotifyOnLaneTransitionStarted(int fromIndex, int toIndex) {
        LaneTransitionListeners.Notify(&ILaneTransitionListener::OnLaneTransitionStarted, fromIndex, toIndex);
    }
    // The percentage is handed on as it comes, neither clamped nor scaled, so its range is set by
    // whoever raises the event.
    static void NotifyOnLaneTransitionChanged(int fromIndex, int toIndex, float percentage) {
        LaneTransitionListeners.Notify(&ILaneTransitionListener::OnLaneTransitionChanged, fromIndex, toIndex, percentage);
    }
    static void NotifyOnLaneTransitionFinished(int fromIndex, int toIndex) {
        LaneTransitionListeners.Notify(&ILaneTransitionListener::OnLaneTransitionFinished, fromIndex, toIndex);
    }
    static constexpr auto& InputListeners = ListenersOf<IInputListener>;
    // Everybody in the input list is called, also those that override only the pointer events; for
    // them this runs the empty default body.
    static void NotifyOnInputDeltaChanged(float delta) { InputListeners.Notify(&IInputListener::OnInputDeltaChanged, delta); }
    // pressedId and mainTouchIndex are both ints, so the compiler does not notice when they are
    // swapped.
    static void NotifyOnInputPointerPressed(int pressedId, int mainTouchIndex, bool isGUIHit) {
        InputListeners.Notify(&IInputListener::OnInputPointerPressed, pressedId, mainTouchIndex, isGUIHit);
    }
    // Unlike the press, the release does not say whether the GUI was hit. A listener that treats
    // such presses differently has to remember it from the press, by pressedId.
    static void NotifyOnInputPointerReleased(int pressedId, int mainTouchIndex) {
        InputListeners.Notify(&IInputListener::OnInputPointerReleased, pressedId, mainTouchIndex);
    }
    static constexpr auto& ForceListeners = ListenersOf<IForceListener>;
    // The vector goes by value: a listener may change its copy, and the next one still gets the
    // original force.
    static void NotifyOnForceChanged(vec3 force) { ForceListeners.Notify(&IForceListener::OnForceChanged, force); }
    static constexpr auto& ShooterStateListeners = ListenersOf<IShooterStateListener>;
    // The method's name does not say whose state it is; the parameter type does. WeaponState has a
    // list of its own further down, and as both are scoped enumerations one cannot be passed for
    // the other.
    static void NotifyOnStateChanged(ShooterState state) {
        ShooterStateListeners.Notify(&IShooterStateListener::OnStateChanged, state);
    }
    static constexpr auto& TowerHPChangedListeners = ListenersOf<ITowerHPChangedListener>;
    // The current value comes first, then the maximum: 30 points out of 100 are raised as (30,
    // 100). Nothing here checks that hp lies within maxHP.
    static void NotifyOnHPChanged(int hp, int maxHP) {
        TowerHPChangedListeners.Notify(&ITowerHPChangedListener::OnHPChanged, hp, maxHP);
    }
    static constexpr auto& TowerEnemyCountChangedListeners = ListenersOf<ITowerEnemyCountChangedListener>;
    // Carries the count alone, without a difference. A listener that needs the change has to keep
    // the previous count itself.
    static void NotifyOnTowerEnemyCountChanged(int current) {
        TowerEnemyCountChangedListeners.Notify(&ITowerEnemyCountChangedListener::OnTowerEnemyCountChanged, current);
    }
    static constexpr auto& TowerExplosionListeners = ListenersOf<ITowerExplosionListener>;
    // Carries no data, so whatever a listener needs to know about the tower it has to look up
    // itself.
    static void NotifyOnTowerExploded() { TowerExplosionListeners.Notify(&ITowerExplosionListener::OnTowerExploded); }
    static constexpr auto& TrapDragListeners = ListenersOf<ITrapDragListener>;
    // Only the start tells whether it is a sentry; a listener that needs this at the end of the
    // drag has to keep it.
    static void NotifyOnDragStarted(bool isSentry) { TrapDragListeners.Notify(&ITrapDragListener::OnDragStarted, isSentry); }
    static void NotifyOnDragFinished() { TrapDragListeners.Notify(&ITrapDragListener::OnDragFinished); }
    static constexpr auto& AbilityListeners = ListenersOf<IAbilityListener>;
    // All ability slots report through this one list. A listener that cares for a single slot has
    // to compare the pointer with its own.
    static void NotifyOnAbilityUsed(IngameAbilitySlot* slot) { AbilityListeners.Notify(&IAbilityListener::OnAbilityUsed, slot); }
    static void NotifyOnAbilityRefilled(IngameAbilitySlot* slot) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityRefilled, slot);
    }
    // As with the lanes, the percentage is not clamped or scaled here.
    static void NotifyOnAbilityTimerChanged(IngameAbilitySlot* slot, float percentage) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityTimerChanged, slot, percentage);
    }
    // Being active and being useable are two separate events: raising one does not raise the
    // other, and a listener gets only the flag that was announced.
    static void NotifyOnAbilityStateChanged(IngameAbilitySlot* slot, bool active) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityStateChanged, slot, active);
    }
    static void NotifyOnAbilityUseabilityChanged(IngameAbilitySlot* slot, bool useable) {
        AbilityListeners.Notify(&IAbilityListener::OnAbilityUseabilityChanged, slot, useable);
    }

    // Weapons and arrows
    static constexpr auto& ArrowListeners = ListenersOf<IArrowListener>;
    // The bus passes a plain pointer and does not keep the arrow alive, so nothing here guarantees
    // that the pointer is still good after the call.
    static void NotifyOnArrowShoot(Arrow* arrow) { ArrowListeners.Notify(&IArrowListener::OnArrowShoot, arrow); }
    static void NotifyOnArrowFinished(Arrow* arrow) { ArrowListeners.Notify(&IArrowListener::OnArrowFinished, arrow); }
    static constexpr auto& ArrowCollisionListeners = ListenersOf<IArrowCollisionListener>;
    // Collisions have a list apart from shooting and finishing, so a class in ArrowListeners does
    // not hear of them unless it joins here too.
    static void NotifyOnArrowCollision(Arrow* arrow, ArrowCollisionType type) {
        ArrowCollisionListeners.Notify(&IArrowCollisionListener::OnArrowCollision, arrow, type);
    }
    static constexpr auto& OutOfArrowsListeners = ListenersOf<IOutOfArrowsListener>;
    static void NotifyOnOutOfArrows() { OutOfArrowsListeners.Notify(&IOutOfArrowsListener::OnOutOfArrows); }
    static constexpr auto& SlotListeners = ListenersOf<ISlotListener>;
    // Index and slot are given side by side and not compared; the caller has to make sure that
    // they belong together.
    static void NotifyOnSelectedSlotChanged(int index, IngameWeaponSlot* slot) {
        SlotListeners.Notify(&ISlotListener::OnSelectedSlotChanged, index, slot);
    }
    static constexpr auto& SlotQuantityListeners = ListenersOf<ISlotQuantityListener>;
    // The slot comes first and its quantity second. This is a family of its own, so following the
    // selection does not bring the quantities along.
    static void NotifyOnSlotQuantityChanged(IngameWeaponSlot* slot, int quantity) {
        SlotQuantityListeners.Notify(&ISlotQuantityListener::OnSlotQuantityChanged, slot, quantity);
    }
    static constexpr auto& WeaponListeners = ListenersOf<IWeaponListener>;
    // Tells of the weapon itself; the changes of a weapon's state go through the next list, and
    // neither notifier raises the other.
    static void NotifyOnWeaponChanged(Weapon* weapon) { WeaponListeners.Notify(&IWeaponListener::OnWeaponChanged, weapon); }
    static constexpr auto& WeaponStateListeners = ListenersOf<IWeaponStateListener>;
    static void NotifyOnWeaponStateChanged(WeaponState state) {
        WeaponStateListeners.Notify(&IWeaponStateListener::OnWeaponStateChanged, state);
    }

    // Enemies
    static constexpr auto& EnemyListeners = ListenersOf<IEnemyListener>;
    // The position is passed as a value beside the enemy, so a listener can use it without reading
    // anything from the enemy.
    static void NotifyOnEnemyKilled(BaseEnemy* baseEnemy, vec3 position) {
        EnemyListeners.Notify(&IEnemyListener::OnEnemyKilled, baseEnemy, position);
    }
    static void NotifyOnEnemySpawned(BaseEnemy* baseEnemy) { EnemyListeners.Notify(&IEnemyListener::OnEnemySpawned, baseEnemy); }
    // Each of the four enemy notifiers calls its own method and no other. That an enemy is also
    // killed or finished has to be raised separately.
    static void NotifyOnEnemyReachedTower(BaseEnemy* baseEnemy) {
        EnemyListeners.Notify(&IEnemyListener::OnEnemyReachedTower, baseEnemy);
    }
    static void NotifyOnEnemyFinished(BaseEnemy* baseEnemy) {
        EnemyListeners.Notify(&IEnemyListener::OnEnemyFinished, baseEnemy);
    }
    static constexpr auto& EnemyCountChangedListeners = ListenersOf<IEnemyCountChangedListener>;
    // Current comes before max, both ints. Three enemy counts have their own lists: this one, the
    // living ones and the total killed; a listener of one is not told of the others.
    static void NotifyOnEnemyCountChanged(int current, int max) {
        EnemyCountChangedListeners.Notify(&IEnemyCountChangedListener::OnEnemyCountChanged, current, max);
    }
    static constexpr auto& LivingEnemyListeners = ListenersOf<ILivingEnemyListener>;
    static void NotifyOnLivingEnemyCountChanged(int count) {
        LivingEnemyListeners.Notify(&ILivingEnemyListener::OnLivingEnemyCountChanged, count);
    }
    static constexpr auto& TotalEnemyKilledListeners = ListenersOf<ITotalEnemyKilledListener>;
    // The diff is not worked out here from an earlier amount, so the caller has to supply both
    // numbers, the amount first.
    static void NotifyOnTotalEnemyKilledChanged(int amount, int diff) {
        TotalEnemyKilledListeners.Notify(&ITotalEnemyKilledListener::OnTotalEnemyKilledChanged, amount, diff);
    }

    // Profile, rewards and shop
    static constexpr auto& WexaDataStateListeners = ListenersOf<IWexaDataStateListener>;
    // Loading and invalidating share one list, so a class that caches something from the data can
    // refresh it and drop it with a single registration.
    static void NotifyOnWexaDataLoaded(WexaData* tData) {
        WexaDataStateListeners.Notify(&IWexaDataStateListener::OnWexaDataLoaded, tData);
    }
    static void NotifyOnWexaDataInvalidate(WexaData* tData) {
        WexaDataStateListeners.Notify(&IWexaDataStateListener::OnWexaDataInvalidate, tData);
    }
    static constexpr auto& GoldListeners = ListenersOf<IGoldListener>;
    // Gold, gems, XP and storage all take (amount, diff) but have separate lists. The signatures
    // are equal, so the compiler does not notice when the wrong notifier is called.
    static void NotifyOnGoldChanged(int amount, int diff) { GoldListeners.Notify(&IGoldListener::OnGoldChanged, amount, diff); }
    static constexpr auto& GemListeners = ListenersOf<IGemListener>;
    static void NotifyOnGemChanged(int amount, int diff) { GemListeners.Notify(&IGemListener::OnGemChanged, amount, diff); }
    static constexpr auto& XPListeners = ListenersOf<IXPListener>;
    static void NotifyOnXPChanged(int amount, int diff) { XPListeners.Notify(&IXPListener::OnXPChanged, amount, diff); }
    static constexpr auto& LevelListeners = ListenersOf<ILevelListener>;
    // Not to be mixed up with LevelStateListeners, which follow a level from init to end: this
    // family gets a number and nothing else.
    static void NotifyOnLevelChanged(int level) { LevelListeners.Notify(&ILevelListener::OnLevelChanged, level); }
    static constexpr auto& StorageListeners = ListenersOf<IStorageListener>;
    static void NotifyOnStorageChanged(int amount, int diff) {
        StorageListeners.Notify(&IStorageListener::OnStorageChanged, amount, diff);
    }
    static constexpr auto& ItemPurchasedListeners = ListenersOf<IItemPurchasedListener>;
    // Does not reach the listeners of a tower refill, although both events carry an Item; that
    // family has its own notifier below.
    static void NotifyOnItemPurchased(Item* item) {
        ItemPurchasedListeners.Notify(&IItemPurchasedListener::OnItemPurchased, item);
    }
    static constexpr auto& LevelCompleteListeners = ListenersOf<ILevelCompleteListener>;
    // Separate from NotifyOnLevelEnded: this one carries the history instead of the end type and
    // calls another list, so the caller raises each as needed.
    static void NotifyOnLevelCompleted(CompletedLevelHistory* history) {
        LevelCompleteListeners.Notify(&ILevelCompleteListener::OnLevelCompleted, history);
    }
    static constexpr auto& DifficultyListeners = ListenersOf<IDifficultyListener>;
    // Here diff is the difficulty and not a difference, as it is in the notifiers for gold or XP.
    static void NotifyOnDifficultyChanged(LevelDifficulty diff) {
        DifficultyListeners.Notify(&IDifficultyListener::OnDifficultyChanged, diff);
    }
    static constexpr auto& PurchaseFinishedListeners = ListenersOf<IPurchaseFinishedListener>;
    // The outcome is an argument, so failed purchases can arrive here as well. Listeners have to
    // test success before they act on the price.
    static void NotifyOnPurchaseFinished(bool success, Price* price) {
        PurchaseFinishedListeners.Notify(&IPurchaseFinishedListener::OnPurchaseFinished, success, price);
    }
    static constexpr auto& SpecialArrowQuantityListeners = ListenersOf<ISpecialArrowQuantityListener>;
    // The arrow tells which quantity is meant, since all special arrows share this list.
    static void NotifyOnSpecialArrowQuantityChanged(SpecialArrow* arrow, int amount) {
        SpecialArrowQuantityListeners.Notify(&ISpecialArrowQuantityListener::OnSpecialArrowQuantityChanged, arrow, amount);
    }
    static constexpr auto& RewardListeners = ListenersOf<IRewardListener>;
    // Like the position of a killed enemy, this one is copied for each listener.
    static void NotifyOnRewardChanged(ChestReward* reward, vec3 position) {
        RewardListeners.Notify(&IRewardListener::OnRewardChanged, reward, position);
    }
    static constexpr auto& DailyMissionChangedListeners = ListenersOf<IDailyMissionChangedListener>;
    // Names the mission by pointer only and does not say what about it has changed; a listener has
    // to read that from the mission.
    static void NotifyOnDailyMissionChanged(DailyMission* mission) {
        DailyMissionChangedListeners.Notify(&IDailyMissionChangedListener::OnDailyMissionChanged, mission);
    }
    static constexpr auto& TowerRefillPurchaseListeners = ListenersOf<ITowerRefillPurchaseListener>;
    static void NotifyOnTowerRefillPurchased(Item* item) {
        TowerRefillPurchaseListeners.Notify(&ITowerRefillPurchaseListener::OnTowerRefillPurchased, item);
    }

    // Smith and equipment
    static constexpr auto& JobFinishListeners = ListenersOf<IJobFinishListener>;
    // The result is passed by reference the whole way, so all listeners look at the caller's
    // object and no copy is made. The reference holds for the call; who needs the result later has
    // to copy it.
    static void NotifyOnJobFinished(const FinishedJob& result) {
        JobFinishListeners.Notify(&IJobFinishListener::OnJobFinished, result);
    }
    static constexpr auto& JobRemovedListeners = ListenersOf<IJobRemovedListener>;
    // Finishing and removing are two lists, and neither event implies the other here. A display
    // that follows jobs through both has to join both.
    static void NotifyOnJobRemoved(const FinishedJob& result) {
        JobRemovedListeners.Notify(&IJobRemovedListener::OnJobRemoved, result);
    }
    static constexpr auto& TrapJobFinishListeners = ListenersOf<ITrapJobFinishListener>;
    // Trap jobs use the same FinishedJob type but lists of their own. Calling the notifier of the
    // other kind would compile and reach the wrong listeners.
    static void NotifyOnTrapJobFinished(const FinishedJob& result) {
        TrapJobFinishListeners.Notify(&ITrapJobFinishListener::OnTrapJobFinished, result);
    }
    static constexpr auto& TrapJobRemovedListeners = ListenersOf<ITrapJobRemovedListener>;
    static void NotifyOnTrapJobRemoved(const FinishedJob& result) {
        TrapJobRemovedListeners.Notify(&ITrapJobRemovedListener::OnTrapJobRemoved, result);
    }
    static constexpr auto& SpeedUpListeners = ListenersOf<ISpeedUpListener>;
    // Takes the outcome as a flag, so being called does not yet mean that the purchase went
    // through.
    static void NotifyOnSpeedUpPurchased(bool success) {
        SpeedUpListeners.Notify(&ISpeedUpListener::OnSpeedUpPurchased, success);
    }
    static constexpr auto& EquipmentListeners = ListenersOf<IEquipmentListener>;
    // Says only that something has changed. Listeners have to read the present equipment again,
    // and several changes may be covered by one call.
    static void NotifyOnEquipmentChanged() { EquipmentListeners.Notify(&IEquipmentListener::OnEquipmentChanged); }
    static constexpr auto& EquipmentHighlightListeners = ListenersOf<IEquipmentHighlightListener>;
    static void NotifyOnEquipmentHighlightChanged() {
        EquipmentHighlightListeners.Notify(&IEquipmentHighlightListener::OnEquipmentHighlightChanged);
    }
    static constexpr auto& AllEquipmentPurchasedListeners = ListenersOf<IAllEquipmentPurchasedListener>;
    static void NotifyOnAllEquipmentPurchased() {
        AllEquipmentPurchasedListeners.Notify(&IAllEquipmentPurchasedListener::OnAllEquipmentPurchased);
    }
    static constexpr auto& EquipmentSlotListeners = ListenersOf<IEquipmentSlotListener>;
    // In contrast to NotifyOnEquipmentChanged this names the slot, so a listener can update that
    // one alone. Neither of the two raises the other.
    static void NotifyOnEquipmentSlotChanged(EquipmentSlot* slot) {
        EquipmentSlotListeners.Notify(&IEquipmentSlotListener::OnEquipmentSlotChanged, slot);
    }

    // Options and tutorial
    static constexpr auto& SoundVolumeListeners = ListenersOf<ISoundVolumeListener>;
    // Sound and music have separate lists. The volume is passed on as given, without clamping, and
    // nothing here stores it: who joins later has to fetch the current value elsewhere.
    static void NotifyOnSoundVolumeChanged(float volume) {
        SoundVolumeListeners.Notify(&ISoundVolumeListener::OnSoundVolumeChanged, volume);
    }
    static constexpr auto& MusicVolumeListeners = ListenersOf<IMusicVolumeListener>;
    static void NotifyOnMusicVolumeChanged(float volume) {
        MusicVolumeListeners.Notify(&IMusicVolumeListener::OnMusicVolumeChanged, volume);
    }
    static constexpr auto& SensitivityListeners = ListenersOf<ISensitivityListener>;
    // As with the volumes, a listener that is not in the list at this moment misses the value.
    static void NotifyOnSensitivityChanged(float sensitivity) {
        SensitivityListeners.Notify(&ISensitivityListener::OnSensitivityChanged, sensitivity);
    }
    static constexpr auto& InvertCameraListeners = ListenersOf<IInvertCameraListener>;
    // Camera and control are inverted independently, each with a list of its own and the same bool
    // signature, so mind which of the two is raised.
    static void NotifyOnInvertCameraChanged(bool inverted) {
        InvertCameraListeners.Notify(&IInvertCameraListener::OnInvertCameraChanged, inverted);
    }
    static constexpr auto& InvertControlListeners = ListenersOf<IInvertControlListener>;
    static void NotifyOnInvertControlChanged(bool active) {
        InvertControlListeners.Notify(&IInvertControlListener::OnInvertControlChanged, active);
    }
    static constexpr auto& ParallaxListeners = ListenersOf<IParallaxListener>;
    static void NotifyOnParallaxChanged(bool active) { ParallaxListeners.Notify(&IParallaxListener::OnParallaxChanged, active); }
    static constexpr auto& BloodModeListeners = ListenersOf<IBloodModeListener>;
    static void NotifyOnBloodModeChanged(bool active) {
        BloodModeListeners.Notify(&IBloodModeListener::OnBloodModeChanged, active);
    }
    static constexpr auto& OptionsGUIChangedListeners = ListenersOf<IOptionsGUIChangedListener>;
    // Tells of isActive alone; what was altered in the options arrives through the lists of the
    // single settings.
    static void NotifyOnOptionsGUIChanged(bool isActive) {
        OptionsGUIChangedListeners.Notify(&IOptionsGUIChangedListener::OnOptionsGUIChanged, isActive);
    }
    static constexpr auto& TutorialStartedListeners = ListenersOf<ITutorialStartedListener>;
    // All tutorials share this list, so a listener that waits for a certain one has to compare the
    // id.
    static void NotifyOnTutorialStarted(int id) {
        TutorialStartedListeners.Notify(&ITutorialStartedListener::OnTutorialStarted, id);
    }
    static constexpr auto& TutorialFinishedListeners = ListenersOf<ITutorialFinishedListener>;
    // A separate list from the start: a class that is only in TutorialStartedListeners never hears
    // of the end.
    static void NotifyOnTutorialFinished(int id) {
        TutorialFinishedListeners.Notify(&ITutorialFinishedListener::OnTutorialFinished, id);
    }
};

}  // namespace Mirk
