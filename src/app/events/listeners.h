// The listener interfaces of the event bus, one for each family of events. In families of several events each is optional. Who raises what: see eventqueue.h.
#pragma once
#include "foundation/mirk.h"
#include "engine/core/math.h"

namespace engine {
// Declared in the namespace it belongs to. A declaration inside Mirk would create a second,
// unrelated Camera.
class Camera;
}

namespace Mirk {

// Pointers and references need no more than a declaration, so this header can be included widely
// without drawing in the game's classes. A listener that looks inside an object has to include its
// definition.
class Arrow;
class BaseEnemy;
class ChestReward;
class CompletedLevelHistory;
class DailyMission;
class EquipmentSlot;
struct FinishedJob;
class IngameAbilitySlot;
class IngameWeaponSlot;
class Item;
class Price;
class SpecialArrow;
class Weapon;
class WexaData;
// Defined in full here, unlike the enumerations below, so listeners can name its values without a
// further include. None is 0 and the others count up to Projectile, 3.
enum class ArrowCollisionType : int { None, Ground, Enemy, Projectile };
// Naming the underlying type makes the enumeration complete enough to be passed by value. The full
// definition has to name int too, or it will not compile.
enum class KillCamState : int;
enum class LevelDifficulty : int;
enum class LevelEndType : int;
enum class ShooterState : int;
enum class WeaponState : int;

// ---- Application and scenes

struct IApplicationPauseStateChangedListener {
    // Pure, as in the other families of one event: a class that lists the interface but does not
    // implement the method stays abstract and cannot be created.
    virtual void OnApplicationPause(bool pauseState) = 0;

protected:
    // Protected and not virtual, here and in all the interfaces below: nobody can delete an object
    // through a listener pointer, since the bus does not own its listeners. The interface is not
    // an Object itself; the class that implements it has to be one, because the list takes its
    // handle from there.
    ~IApplicationPauseStateChangedListener() = default;
};
struct IApplicationQuitListener {
    virtual void OnApplicationQuit() = 0;

protected:
    ~IApplicationQuitListener() = default;
};
struct IApplicationSceneChangeStartedListener {
    // Gets the index alone. Whatever else the listener needs from the scene that is being left, it
    // has to fetch itself.
    virtual void OnApplicationSceneChangeStarted(int buildIndex) = 0;

protected:
    ~IApplicationSceneChangeStartedListener() = default;
};
struct IApplicationSceneChangedListener {
    virtual void OnApplicationSceneChanged(int buildIndex) = 0;

protected:
    ~IApplicationSceneChangedListener() = default;
};

// ---- Level, camera, input and tower

struct ILevelStateListener {
    // Empty instead of pure, so a listener writes only the events it wants. The price is that a
    // misspelt name or a wrong parameter makes a new method that is never called; marking it
    // override lets the compiler catch this.
    virtual void OnLevelInit() {}
    virtual void OnLevelStarted() {}
    // The name stands in a comment because the empty body does not use the parameter; it still
    // tells an implementer what arrives.
    virtual void OnLevelEnded(LevelEndType /*type*/) {}

protected:
    ~ILevelStateListener() = default;
};
struct IGamePauseStateChangedListener {
    // The new state is the argument, so an implementation need not toggle a flag of its own and
    // stays right when the same state is announced twice.
    virtual void OnGamePauseStateChanged(bool isPaused) = 0;

protected:
    ~IGamePauseStateChangedListener() = default;
};
struct IActiveCameraListener {
    // The pointer comes unchecked from the notifier, so test it before use unless every caller is
    // known to pass a camera.
    virtual void OnActiveCameraChanged(Camera* camera) = 0;

protected:
    ~IActiveCameraListener() = default;
};
struct IKillCamListener {
    virtual void OnKillCamChanged(Arrow* arrow, KillCamState state) = 0;

protected:
    ~IKillCamListener() = default;
};
struct ILaneTransitionListener {
    // The origin comes first and the target second, in all three methods.
    virtual void OnLaneTransitionStarted(int /*fromIndex*/, int /*toIndex*/) {}
    virtual void OnLaneTransitionChanged(int /*fromIndex*/, int /*toIndex*/, float /*percentage*/) {}
    virtual void OnLaneTransitionFinished(int /*fromIndex*/, int /*toIndex*/) {}

protected:
    ~ILaneTransitionListener() = default;
};
struct IInputListener {
    virtual void OnInputDeltaChanged(float /*delta*/) {}
    // The id is what links this press to its release; the GUI flag comes with the press only.
    virtual void OnInputPointerPressed(int /*pressedId*/, int /*mainTouchIndex*/, bool /*isGUIHit*/) {}
    virtual void OnInputPointerReleased(int /*pressedId*/, int /*mainTouchIndex*/) {}

protected:
    ~IInputListener() = default;
};
struct IForceListener {
    // By value, and therefore the listener's own copy.
    virtual void OnForceChanged(vec3 force) = 0;

protected:
    ~IForceListener() = default;
};
struct IShooterStateListener {
    // A short name for a shared class hierarchy: one that also has an unrelated virtual method of
    // this name and signature would override both with one body.
    virtual void OnStateChanged(ShooterState state) = 0;

protected:
    ~IShooterStateListener() = default;
};
struct ITowerHPChangedListener {
    // Both numbers come together, so a bar can be drawn from one call; a maximum of zero has to be
    // caught before dividing.
    virtual void OnHPChanged(int hp, int maxHP) = 0;

protected:
    ~ITowerHPChangedListener() = default;
};
struct ITowerEnemyCountChangedListener {
    virtual void OnTowerEnemyCountChanged(int current) = 0;

protected:
    ~ITowerEnemyCountChangedListener() = default;
};
struct ITowerExplosionListener {
    virtual void OnTowerExploded() = 0;

protected:
    ~ITowerExplosionListener() = default;
};
struct ITrapDragListener {
    // Both methods are optional, but a listener that begins something here normally needs
    // OnDragFinished too, in order to end it.
    virtual void OnDragStarted(bool /*isSentry*/) {}
    virtual void OnDragFinished() {}

protected:
    ~ITrapDragListener() = default;
};
struct IAbilityListener {
    // The slot tells which ability is meant. It comes first in all five methods, and a listener
    // sees the events of every slot.
    virtual void OnAbilityUsed(IngameAbilitySlot* /*slot*/) {}
    virtual void OnAbilityRefilled(IngameAbilitySlot* /*slot*/) {}
    // Do not take a scale for granted: the interface sets no range for the percentage.
    virtual void OnAbilityTimerChanged(IngameAbilitySlot* /*slot*/, float /*percentage*/) {}
    virtual void OnAbilityStateChanged(IngameAbilitySlot* /*slot*/, bool /*active*/) {}
    virtual void OnAbilityUseabilityChanged(IngameAbilitySlot* /*slot*/, bool /*useable*/) {}

protected:
    ~IAbilityListener() = default;
};

// ---- Weapons and arrows

struct IArrowListener {
    // All arrows report here, so a listener that follows a single one has to compare the pointer.
    virtual void OnArrowShoot(Arrow* /*arrow*/) {}
    virtual void OnArrowFinished(Arrow* /*arrow*/) {}

protected:
    ~IArrowListener() = default;
};
struct IArrowCollisionListener {
    // The type tells what kind of hit it was; a switch over it has to allow for None as well.
    virtual void OnArrowCollision(Arrow* arrow, ArrowCollisionType type) = 0;

protected:
    ~IArrowCollisionListener() = default;
};
struct IOutOfArrowsListener {
    virtual void OnOutOfArrows() = 0;

protected:
    ~IOutOfArrowsListener() = default;
};
struct ISlotListener {
    // The index and the slot describe the same selection; neither is checked on the way.
    virtual void OnSelectedSlotChanged(int index, IngameWeaponSlot* slot) = 0;

protected:
    ~ISlotListener() = default;
};
struct ISlotQuantityListener {
    // Reports one slot at a time, so a listener that shows several has to find the right one by
    // the pointer.
    virtual void OnSlotQuantityChanged(IngameWeaponSlot* slot, int quantity) = 0;

protected:
    ~ISlotQuantityListener() = default;
};
struct IWeaponListener {
    virtual void OnWeaponChanged(Weapon* weapon) = 0;

protected:
    ~IWeaponListener() = default;
};
struct IWeaponStateListener {
    virtual void OnWeaponStateChanged(WeaponState state) = 0;

protected:
    ~IWeaponStateListener() = default;
};

// ---- Enemies

struct IEnemyListener {
    // The position is there so that an effect can be placed without asking the enemy for it.
    virtual void OnEnemyKilled(BaseEnemy* /*baseEnemy*/, vec3 /*position*/) {}
    virtual void OnEnemySpawned(BaseEnemy* /*baseEnemy*/) {}
    virtual void OnEnemyReachedTower(BaseEnemy* /*baseEnemy*/) {}
    // One of four independent calls: the interface does not promise that a kill or an arrival at
    // the tower came before it.
    virtual void OnEnemyFinished(BaseEnemy* /*baseEnemy*/) {}

protected:
    ~IEnemyListener() = default;
};
struct IEnemyCountChangedListener {
    // Two ints in the order current, max; an override that swaps the names still compiles.
    virtual void OnEnemyCountChanged(int current, int max) = 0;

protected:
    ~IEnemyCountChangedListener() = default;
};
struct ILivingEnemyListener {
    virtual void OnLivingEnemyCountChanged(int count) = 0;

protected:
    ~ILivingEnemyListener() = default;
};
struct ITotalEnemyKilledListener {
    // The amount and the change come in one call, so a listener can add up diff or simply show
    // amount. Doing both would count the change twice.
    virtual void OnTotalEnemyKilledChanged(int amount, int diff) = 0;

protected:
    ~ITotalEnemyKilledListener() = default;
};

// ---- Profile, rewards and shop

struct IWexaDataStateListener {
    virtual void OnWexaDataLoaded(WexaData* /*tData*/) {}
    // Who keeps the pointer from OnWexaDataLoaded can let go of it here.
    virtual void OnWexaDataInvalidate(WexaData* /*tData*/) {}

protected:
    ~IWexaDataStateListener() = default;
};
struct IGoldListener {
    // The same shape is used for gems, XP and storage, but under different method names, so one
    // class can implement them all and keep them apart.
    virtual void OnGoldChanged(int amount, int diff) = 0;

protected:
    ~IGoldListener() = default;
};
struct IGemListener {
    virtual void OnGemChanged(int amount, int diff) = 0;

protected:
    ~IGemListener() = default;
};
struct IXPListener {
    virtual void OnXPChanged(int amount, int diff) = 0;

protected:
    ~IXPListener() = default;
};
struct ILevelListener {
    // A bare number, in contrast to ILevelStateListener, whose methods follow the course of a
    // level.
    virtual void OnLevelChanged(int level) = 0;

protected:
    ~ILevelListener() = default;
};
struct IStorageListener {
    virtual void OnStorageChanged(int amount, int diff) = 0;

protected:
    ~IStorageListener() = default;
};
struct IItemPurchasedListener {
    virtual void OnItemPurchased(Item* item) = 0;

protected:
    ~IItemPurchasedListener() = default;
};
struct ILevelCompleteListener {
    virtual void OnLevelCompleted(CompletedLevelHistory* history) = 0;

protected:
    ~ILevelCompleteListener() = default;
};
struct IDifficultyListener {
    // The parameter is the difficulty, in spite of a name that means a change elsewhere in this
    // header.
    virtual void OnDifficultyChanged(LevelDifficulty diff) = 0;

protected:
    ~IDifficultyListener() = default;
};
struct IPurchaseFinishedListener {
    // Called with success false as well, so the test of the flag belongs at the top of an
    // implementation.
    virtual void OnPurchaseFinished(bool success, Price* price) = 0;

protected:
    ~IPurchaseFinishedListener() = default;
};
struct ISpecialArrowQuantityListener {
    virtual void OnSpecialArrowQuantityChanged(SpecialArrow* arrow, int amount) = 0;

protected:
    ~ISpecialArrowQuantityListener() = default;
};
struct IRewardListener {
    // Both arguments describe one reward; the position is a copy, the reward itself is shared with
    // the other listeners.
    virtual void OnRewardChanged(ChestReward* reward, vec3 position) = 0;

protected:
    ~IRewardListener() = default;
};
struct IDailyMissionChangedListener {
    virtual void OnDailyMissionChanged(DailyMission* mission) = 0;

protected:
    ~IDailyMissionChangedListener() = default;
};
struct ITowerRefillPurchaseListener {
    virtual void OnTowerRefillPurchased(Item* item) = 0;

protected:
    ~ITowerRefillPurchaseListener() = default;
};

// ---- Smith and equipment

struct IJobFinishListener {
    // Const, so a listener cannot alter the result for those called after it. Copy what is needed
    // beyond the call.
    virtual void OnJobFinished(const FinishedJob& result) = 0;

protected:
    ~IJobFinishListener() = default;
};
struct IJobRemovedListener {
    virtual void OnJobRemoved(const FinishedJob& result) = 0;

protected:
    ~IJobRemovedListener() = default;
};
struct ITrapJobFinishListener {
    // The name differs from the one in IJobFinishListener, so a class that handles both kinds gets
    // two methods and can tell them apart although the argument type is the same.
    virtual void OnTrapJobFinished(const FinishedJob& result) = 0;

protected:
    ~ITrapJobFinishListener() = default;
};
struct ITrapJobRemovedListener {
    virtual void OnTrapJobRemoved(const FinishedJob& result) = 0;

protected:
    ~ITrapJobRemovedListener() = default;
};
struct ISpeedUpListener {
    virtual void OnSpeedUpPurchased(bool success) = 0;

protected:
    ~ISpeedUpListener() = default;
};
struct IEquipmentListener {
    // Without an argument: an implementation reads the present state anew, so it does no harm when
    // it is called more often than needed.
    virtual void OnEquipmentChanged() = 0;

protected:
    ~IEquipmentListener() = default;
};
struct IEquipmentHighlightListener {
    virtual void OnEquipmentHighlightChanged() = 0;

protected:
    ~IEquipmentHighlightListener() = default;
};
struct IAllEquipmentPurchasedListener {
    virtual void OnAllEquipmentPurchased() = 0;

protected:
    ~IAllEquipmentPurchasedListener() = default;
};
struct IEquipmentSlotListener {
    // Names the slot that is concerned, which saves reading all the equipment again.
    virtual void OnEquipmentSlotChanged(EquipmentSlot* slot) = 0;

protected:
    ~IEquipmentSlotListener() = default;
};

// ---- Options and tutorial

struct ISoundVolumeListener {
    // Called on a change only. A listener has to set its starting volume itself when it begins.
    virtual void OnSoundVolumeChanged(float volume) = 0;

protected:
    ~ISoundVolumeListener() = default;
};
struct IMusicVolumeListener {
    virtual void OnMusicVolumeChanged(float volume) = 0;

protected:
    ~IMusicVolumeListener() = default;
};
struct ISensitivityListener {
    virtual void OnSensitivityChanged(float sensitivity) = 0;

protected:
    ~ISensitivityListener() = default;
};
struct IInvertCameraListener {
    // Gives the setting as it now is, not a request to flip it.
    virtual void OnInvertCameraChanged(bool inverted) = 0;

protected:
    ~IInvertCameraListener() = default;
};
struct IInvertControlListener {
    virtual void OnInvertControlChanged(bool active) = 0;

protected:
    ~IInvertControlListener() = default;
};
struct IParallaxListener {
    virtual void OnParallaxChanged(bool active) = 0;

protected:
    ~IParallaxListener() = default;
};
struct IBloodModeListener {
    virtual void OnBloodModeChanged(bool active) = 0;

protected:
    ~IBloodModeListener() = default;
};
struct IOptionsGUIChangedListener {
    virtual void OnOptionsGUIChanged(bool isActive) = 0;

protected:
    ~IOptionsGUIChangedListener() = default;
};
struct ITutorialStartedListener {
    // The id is a plain int, the same kind of value that OnTutorialFinished gets, so a class that
    // implements both interfaces can match start and end by it.
    virtual void OnTutorialStarted(int id) = 0;

protected:
    ~ITutorialStartedListener() = default;
};
struct ITutorialFinishedListener {
    virtual void OnTutorialFinished(int id) = 0;

protected:
    ~ITutorialFinishedListener() = default;
};

}  // namespace Mirk
