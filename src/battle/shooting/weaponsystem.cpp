/*
 * Runs the bow through its states and keeps the slots it shoots from. A press pulls a Prepared
 * bow, the release makes it Released and stores the shot, a callback spawns the arrow and starts
 * the reload, and a second one makes the bow Prepared again. Blockers hold this up while the level
 * isn't running, the kill camera shows or the bow reloads. held_ remembers a press that came too
 * early, so that the bow is pulled once it may be. SetupSlots must come before OnLevelStarted, as
 * it blocks shooting until then.
 */
#include "battle/shooting/weaponsystem.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iphysicssystem.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tables.h"
#include "content/texts/languagemanagergenerated.h"
#include "content/tables/wexasettings.h"
#include "economy/payments/store.h"
#include "economy/rewards/chestreward.h"
#include "economy/services/wexaads.h"
#include "foundation/lists/aggregate.h"
#include "foundation/lists/search.h"

namespace Mirk {

void WeaponSystem::OnInitialize() { Join(); }
void WeaponSystem::OnRelease() {
    Leave();
    LateSpawnToken.Cancel();
    EnableShootToken.Cancel();
    DisableShoot(LevelNotRunning);
    slots_.clear();
}
void WeaponSystem::OnLevelStarted() {
    costsArrows_ = true;
    EnableShoot(LevelNotRunning);
}
void WeaponSystem::OnKillCamChanged(Arrow*, KillCamState state) {
    if (state != KillCamState::None) return DisableShoot(KillCameraShows);
    EnableShoot(KillCameraShows);
    // A finger put down during the kill camera pulls the bow now; if the bow is still reloading,
    // held_ stays set and OnCallback does it.
    if (held_) draw();
}

// ---- slots

void WeaponSystem::SetupSlots(const std::vector<std::shared_ptr<EquipmentSlot>>& places) {
    slots_.clear();
    selected_ = -1;
    weapon_ = nullptr;
    normalSlot_ = 0;
    canBePurchased_ = true;
    // This blocker also keeps selectAvailable below from opening a purchase panel when all slots
    // are empty.
    DisableShoot(LevelNotRunning);
    for (int i = 0; i < std::ssize(places); ++i) {
        auto& place = places[size_t(i)];
        if (!place->SerializedArrow) continue;
        int kind = place->SerializedArrow->InternalType;
        // Only the slot before is compared, so places of one kind must lie side by side: kinds 0,
        // 0, 2 become two slots, one with Index 0 and count 2, one with Index 2 and count 1.
        if (!slots_.empty() && int(slots_.back()->InternalType()) == kind) continue;
        int count = int(std::ranges::count_if(places, [&](auto& p) { return p->SerializedArrow && p->SerializedArrow->InternalType == kind; }));
        slots_.push_back(std::make_shared<IngameWeaponSlot>(i, place, count));
        if (kind == int(ArrowType::Normal)) normalSlot_ = int(slots_.size()) - 1;
    }
    selectAvailable();
}
IngameWeaponSlot* WeaponSystem::at(int index) const {
    return index >= 0 && index < std::ssize(slots_) ? slots_[size_t(index)].get() : nullptr;
}

void WeaponSystem::SelectSlot(int index) {
    IngameWeaponSlot* slot = at(index);
    // Asked before the check for the same index, so that choosing the selected slot again once it
    // is empty opens the panel; the selection stays as it is.
    if (slot && slot->CurrentQuantity() < 1) return openPurchasePanel(index);
    if (!slot || index == selected_) return;
    selected_ = index;
    setWeapon(slot->Weapon());
    EventQueue::NotifyOnSelectedSlotChanged(index, slot);
}
void WeaponSystem::selectAvailable() {  // the normal arrows, or the first that there are
    IngameWeaponSlot* normal = at(normalSlot_);
    if (normal && normal->CurrentQuantity() > 0) return SelectSlot(normalSlot_);
    // Told as soon as the normal arrows are gone, even if other kinds are left.
    EventQueue::NotifyOnOutOfArrows();
    int next = FindIndex(slots_, [](auto& slot) { return slot->CurrentQuantity() > 0; });
    if (next >= 0) SelectSlot(next);
    else openPurchasePanel(normalSlot_);
}
void WeaponSystem::setWeapon(Weapon& weapon) {
    // Slots that share a bow switch without this event.
    if (std::exchange(weapon_, &weapon) != &weapon) EventQueue::NotifyOnWeaponChanged(&weapon);
}

bool WeaponSystem::HasAnyArrow() const { return std::ranges::any_of(slots_, [](auto& s) { return s->CurrentQuantity() > 0; }); }
bool WeaponSystem::AllSlotsAreFull() const { return std::ranges::all_of(slots_, [](auto& s) { return s->RefillQuantity() <= 0; }); }
bool WeaponSystem::HasSlotInDangerZone() const { return std::ranges::any_of(slots_, [](auto& s) { return s->CanShowRewardToRefill(); }); }
// Answers the special slot with the fewest arrows, the first of them on a tie, or -1 when there is
// no special slot: quantities 4, 2, 2 give the second.
int WeaponSystem::RandomSpecialArrowSlot() const {
    int emptiest = -1;
    for (int i = 0; i < std::ssize(slots_); ++i)
        if (at(i)->InternalType() != ArrowType::Normal && (emptiest < 0 || at(i)->CurrentQuantity() < at(emptiest)->CurrentQuantity())) emptiest = i;
    return emptiest;
}

void WeaponSystem::RefillSlots() { for (auto& slot : slots_) slot->Refill(); }
int WeaponSystem::EndGameRefillArrowPrice() const { return Sum(slots_, [](auto& slot) { return slot->PriceForRefillToMaxQuantity(); }); }
void WeaponSystem::PurchaseEndGameArrowsRefill() {
    Store::TryPurchase(Price{EndGameRefillArrowPrice(), CurrencyType::Gem}, [this] {
        for (auto& slot : slots_) slot->AddPurchasedRefillQuantity();
    });
}
void WeaponSystem::RefillSlotsFromReward() { for (auto& slot : slots_) slot->RefillFromVideo(); }
void WeaponSystem::RefillSlotFromReward(int index, int quantity) {
    if (auto* slot = at(index)) slot->AddRewardUnchecked(quantity);
}
void WeaponSystem::RefillNormalSlotFromReward(int quantity) {
    for (auto& slot : slots_)
        if (slot->InternalType() == ArrowType::Normal) slot->AddRewardUnchecked(quantity);
}
void WeaponSystem::OnSpadesCollected() {
    if (auto* spades = at(0)) spades->RefillFromVideo();
}

// ---- an empty slot can be filled in the middle of a level, which stands still meanwhile

void WeaponSystem::openPurchasePanel(int index) {
    IngameWeaponSlot* slot = at(index);
    if (!slot || !canBePurchased_ || !slot->CanBePurchased() || (blockers_ & LevelNotRunning)) return;
    std::string question = LanguageManager::GetFormat(LanguageManagerGenerated::purchase_arrow_restock, slot->MaxQuantity(), slot->Arrow().Name.Value());
    PurchaseGUI* dialog = offer_.Open(slot->Arrow(), question, slot->PriceForIngameRefillToMaxQuantity());
    if (!dialog) return;
    dialog->BuyAction = [this, index] { purchaseArrowRefill(index, CurrencyType::Gem); };
    if (isWorthVideo(slot->PriceForIngameRefillToMaxQuantity())) {
        dialog->SetUseText(LanguageManagerGenerated::get_watch());
        dialog->UseAction = [this, index] { purchaseArrowRefill(index, CurrencyType::Advert); };
    }
    dialog->Draw();
}
// A video pays about as many gems as it gives in a chest.
bool WeaponSystem::isWorthVideo(int gems) {
    if (!WexaAds::IsRewardVideoReadyToShow()) return false;
    const float pays = Prepare(WexaSettings::Instance().RewardItems.at(1), ChestTypeEnum::Rewarded)->Reward;
    // For 10 gems the reward must lie between 8 and 12.
    return pays >= 0.8f * float(gems) && pays <= 1.2f * float(gems);
}
void WeaponSystem::purchaseArrowRefill(int index, CurrencyType currency) {
    Store::TryPurchase(Price{at(index)->PriceForIngameRefillToMaxQuantity(), currency}, [this, level = Ref(&gameControl()), index] {
        if (!level || !at(index)) return;  // a video takes its time
        // Adds a whole load though the price was for what is missing; the panel opens for empty
        // slots, where both are the same.
        at(index)->AddPurchasedQuantity();
        offer_.Close();
        SelectSlot(index);
    });
}

// ---- the bow

void WeaponSystem::setState(WeaponState state) {
    state_ = state;
    EventQueue::NotifyOnWeaponStateChanged(state);
}
void WeaponSystem::OnInputPointerPressed(int finger, int mainTouchIndex, bool isGUIHit) {
    if (mainTouchIndex != -1) {  // a second finger, while the first one aims
        if (finger != mainTouchIndex && !isGUIHit && multiTouch_) SelectSlot(normalSlot_);
        return;
    }
    // A press while the bow reloads or the kill camera shows is kept for later. With a Prepared
    // bow draw() pulls at once, even for a press on the gui, which OnInputPointerReleased then
    // takes back.
    held_ = !isGUIHit && (state_ == WeaponState::Released || (blockers_ & KillCameraShows));
    draw();
}
void WeaponSystem::OnInputPointerReleased(int finger, int mainTouchIndex) {
    if (mainTouchIndex == -1 && state_ == WeaponState::Pulled) return setState(WeaponState::Prepared);  // it was only on a button
    if (finger != mainTouchIndex) return;
    // Cleared so that a bow still reloading isn't pulled after the finger has gone.
    held_ = false;
    ShootArrow(gameControl().PhysicsSystem->Force());
}
void WeaponSystem::draw() {
    if (state_ != WeaponState::Prepared || blockers_ || !HasAnyArrow()) return;
    if (auto* slot = SelectedSlot(); !slot || slot->CurrentQuantity() <= 0) selectAvailable();  // others have come since he shot the last one
    held_ = false;
    setState(WeaponState::Pulled);
}

bool WeaponSystem::CanShootArrow() const {
    IngameWeaponSlot* slot = SelectedSlot();
    return slot && slot->CurrentQuantity() > 0 && state_ == WeaponState::Pulled && !blockers_;
}
void WeaponSystem::ShootArrow(vec3 force) {
    if (!CanShootArrow()) return;
    // Stored before anything changes: after the last arrow of a special slot selectAvailable moves
    // selected_ elsewhere, and spawnArrow still needs the old slot for the kind of arrow.
    shot_ = {gameControl().Shooter->ProjectileStartPosition(), force, gameControl().PathController->CurrentPathIndex(), selected_};
    if (costsArrows_) SelectedSlot()->OnArrowShoot();
    setState(WeaponState::Released);
    LateSpawnToken = CallbackManager::CallOnce(this, MID_LATE_SPAWN);
    // Each shot goes back to the normal arrows while there are some; this follows OnArrowShoot so
    // that the new count decides.
    selectAvailable();
}
void WeaponSystem::spawnArrow() {
    DisableShoot(Reloading);  // first: whatever becomes of this arrow, there will be another
    EnableShootToken = CallbackManager::DelayedCallback(this, MID_ENABLE_SHOOT, ReloadTime, GameTime);
    if (auto* slot = at(shot_.slot)) Arrow::Spawn(shot_.start, slot->InternalType(), shot_.force, shot_.lane);
}

void WeaponSystem::OnCallback(int methodID, float) {
    if (methodID == MID_LATE_SPAWN) return spawnArrow();
    // The state and the blocker must both be settled before draw(), which gives up if either is in
    // its way.
    setState(WeaponState::Prepared);
    EnableShoot(Reloading);
    if (held_) draw();
}

}  // namespace Mirk
