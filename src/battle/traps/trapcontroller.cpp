/*
 * Lets the player fill the trap places of a level from his stock, then sets the traps to work and
 * books what they use up. ShowTrapSelector collects the places in traps_ and keeps the receiver;
 * while receiver_ is set, Put and TakeBack may change them. OnPlacementFinished clears it, hands
 * each trap its place and calls back. From then on QualityDecrease in those shared places tells
 * CalculateLostTraps how much is gone, and BookLosses takes the growth from the profile.
 */
#include "battle/traps/trapcontroller.h"
#include "app/pools/pool.h"
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/tables.h"
#include "battle/traps/basetrap.h"
#include "content/tables/trapdatabase.h"
#include "engine/scene/world.h"
#include "foundation/lists/search.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// ---- the player places them

void TrapController::ShowTrapSelector(ICallbackReceiver& then, int methodID, const LevelGeneratorPattern& pattern) {
    // The sentry's one place is on the middle lane, so a player who can place nothing but sentries
    // gets no places where that lane is closed.
    const bool middle = std::ssize(pattern.PathDistribution) > middleLane && pattern.PathDistribution[middleLane] > 0;
    if (Profile::HasPlacableTraps() && (middle || !Profile::OnlySentryPlacable())) findPlaces(pattern);
    if (traps_.empty()) return then.OnCallback(methodID, 0);
    // Set before the branch without a HUD, because OnPlacementFinished returns at once while
    // receiver_ is absent, and nobody would be called back.
    receiver_ = &then;
    receiverMID_ = methodID;
    gameControl().Shooter->WeaponSystem().DisableShoot(TrapsArePlaced);
    gameControl().PathController->TurnToPath(traps_.front()->Path);
    if (!BattleHud::Instance) return OnPlacementFinished();
    BattleHud::Current().OnTrapSelector(true);
}

void TrapController::findPlaces(const LevelGeneratorPattern& pattern) {
    PathController& paths = *gameControl().PathController;
    const LevelPathways& pathways = paths.CurrentPathways();
    for (int lane = 0; lane < laneCount; ++lane) {
        if (lane >= std::ssize(pattern.PathDistribution) || pattern.PathDistribution[size_t(lane)] < 1) {
            if (lane == middleLane) paths.RemovePath(lane);
            continue;
        }
        const size_t first = traps_.size();
        const auto places = pathways.GetTrapPath(lane);
        if (Profile::HasNonSentryPlacableTraps())
            for (int i = 0; i < std::ssize(places); ++i)
                traps_.push_back(std::make_shared<TrapSceneData>(TrapSceneData{.Path = lane, .LocationID = i, .DeltaTime = places[size_t(i)]}));
        // Its LocationID is one past the ordinary places, so Get can tell it from them: with three
        // of those, 0 to 2, the sentry stands at 3.
        if (lane == middleLane && Profile::IsSentryPlacable())
            traps_.push_back(std::make_shared<TrapSceneData>(
                TrapSceneData{.Path = lane, .LocationID = int(places.size()), .DeltaTime = pathways.GolemPoint, .SentryOnly = true}));
        if (traps_.size() == first) continue;
        paths.OpenPath(lane);
        // Taken after this lane's last push_back, because a growing vector would move what the
        // span looks at.
        const auto here = std::span(traps_).subspan(first);
        for (auto& place : here) {
            // The place furthest along the lane gets 0: progress 0.2, 0.5 and 0.8 give 2, 1 and 0.
            const auto nearer = std::ranges::count_if(here, [&](auto& other) { return other->DeltaTime > place->DeltaTime; });
            place->MinimapNode = BattleHud::Current().ShowTrapPlace(lane, int(nearer));
        }
    }
}

// A kind with an empty stock may still be put where it already stands, since Put takes that one
// back first.
bool TrapController::CanPut(const TrapSceneData& place, int kind) const {
    const bool isSentry = kind == TrapDatabase::SENTRY;
    return receiver_ && place.SentryOnly == isSentry && (place.ID == kind || Stock(kind) > 0);
}
bool TrapController::Put(TrapSceneData& place, int kind) {
    if (!CanPut(place, kind)) return false;
    TakeBack(place);
    const TrapData& trap = TrapDatabase::Instance().Traps.at(size_t(kind));
    const vec3 point = Interpolation(gameControl().PathController->Path(place.Path), place.DeltaTime);
    place.Trap = PoolManagement::ObjectPool::Instantiate<BaseTrap>(*trap.ResourcePath, point, LaneRotation(place.Path));
    if (!place.Trap) return false;
    place.ID = kind;
    place.Trap->Land();
    BattleHud::Current().FillTrapPlace(place.MinimapNode, kind);
    return true;
}
void TrapController::TakeBack(TrapSceneData& place) {
    if (place.IsInvalid() || !receiver_) return;
    if (place.Trap) world().destroy(place.Trap->object());
    place.Trap = nullptr;
    place.ID = TrapSceneData::FREE_ID;
    BattleHud::Current().FillTrapPlace(place.MinimapNode, place.ID);
}

void TrapController::OnPlacementFinished() {
    if (!receiver_) return;  // a second press
    // Cleared first, so that a second press ends above and CanPut and TakeBack refuse from here
    // on.
    const Ref<ICallbackReceiver> then = std::exchange(receiver_, nullptr);
    gameControl().Shooter->WeaponSystem().EnableShoot(TrapsArePlaced);
    for (auto& place : traps_) {
        if (place->Trap) place->Trap->Reset(place);
        else BattleHud::Current().HideTrap(place->MinimapNode);
    }
    BattleHud::Current().OnTrapSelector(false);
    // Comes last, so that whoever is called finds shooting enabled and the traps reset.
    then->OnCallback(receiverMID_, 0);
}

// ---- how many there are

TrapSceneData* TrapController::Get(int lane, int location) const {
    auto found = std::ranges::find_if(traps_, [=](auto& place) { return place->Path == lane && place->LocationID == location; });
    return found == traps_.end() ? nullptr : found->get();
}
int TrapController::Stock(int kind) const { return Profile::TrapUpgrades().at(size_t(kind))->Quantity - TrapCount(kind); }
int TrapController::TrapCount(int kind) const {
    return int(std::ranges::count_if(traps_, [=](auto& place) { return place->ID == kind; }));
}
int TrapController::FreeTrapsOnPath(int lane) const {
    return int(std::ranges::count_if(traps_, [=](auto& place) { return place->Path == lane && place->IsInvalid(); }));
}

// ---- their charges

bool TrapController::HasLowTrap() const {
    return Any(traps_, [](auto& place) { return place->Trap && place->Trap->IsLow(); });
}
bool TrapController::HasUsedTrap() const {
    return Any(traps_, [](auto& place) { return place->Trap && place->Trap->IsUsed(); });
}
void TrapController::Refill() {
    for (auto& place : traps_)
        if (place->Trap) place->Trap->Refill();
}

// Shares of one kind are added before rounding up: two traps used to 0.3 and 0.4 cost one, two at
// 0.6 cost two. The small deduction keeps a sum such as 1.0000001 from counting as two.
TrapController::Losses TrapController::CalculateLostTraps() const {
    constexpr float roundingError = 0.001f;
    std::array<float, std::tuple_size_v<Losses>> used{};
    for (auto& place : traps_)
        if (!place->IsInvalid()) used.at(size_t(place->ID)) += place->QualityDecrease;
    Losses lost{};
    std::ranges::transform(used, lost.begin(), [](float share) { return int(std::ceil(share - roundingError)); });
    return lost;
}
// booked_ holds what was already taken, so repeated calls don't charge twice: with one booked, a
// loss of two takes one more.
void TrapController::BookLosses() {
    const Losses lost = CalculateLostTraps();
    for (size_t kind = 0; kind < lost.size(); ++kind) Profile::TrapUpgrades().at(kind)->Quantity -= lost[kind] - booked_[kind];
    booked_ = lost;
}

}  // namespace Mirk
