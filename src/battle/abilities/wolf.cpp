/*
 * Collects landed spades in a list through the OnHitGround subscription, which lasts from onEnable
 * to onDisable. StartPickup sorts that list once and starts fetch, which empties it one by one,
 * reports the whole haul with a single call and brings the wolf home. isCollecting_ keeps a second
 * run from starting meanwhile.
 */
#include "battle/abilities/wolf.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/tower/chosenbow.h"
#include "content/sounds/audiomanagergenerated.h"
#include "foundation/space/vectors.h"

namespace Mirk {

void Wolf::MirkAwake() {
    BaseSingleton::MirkAwake();
    ShowChosenBow(*SpadeObject, LevelSettingTypeEnum::Graveyard);
    const vec3 seat = transform().position();
    backPoint_ = seat + vec3(3, 0, 0);
    startPoint_ = seat - vec3(1, 0, 0);
}
void Wolf::onEnable() {
    landed_ = Spade::OnHitGround.add([this](Spade& spade) { spades_.Add(&spade); });
}
void Wolf::onDisable() {
    landed_.end();
    // fetch clears this only in its last line, so a run cut short here would otherwise leave
    // CanCollect false for good.
    isCollecting_ = false;
}

void Wolf::StartPickup() {
    if (!CanCollect()) return;
    isCollecting_ = true;
    sortByDistance();
    AudioManagerGenerated::Wolf_bark.Play();
    startRoutine(fetch());
}
void Wolf::sortByDistance() {
    const vec3 from = transform().position();
    // A spade that is gone counts as distance 0 and sorts to the front, where fetch skips it.
    // Squared distances 9, gone, 4 become gone, 4, 9.
    std::ranges::stable_sort(spades_, {}, [&](auto& spade) { return spade ? SqrDistance(from, spade->transform().position()) : 0.f; });
}
PooledRef<Spade> Wolf::takeNext() {
    PooledRef<Spade> next = spades_[0];
    spades_.RemoveAt(0);
    return next;
}

Routine Wolf::fetch() {
    while (spades_.Length() > 0) {
        PooledRef<Spade> spade = takeNext();
        if (!spade) continue;
        const vec3 place = spade->transform().position();
        co_await Mover->MoveTo(place);
        // Asked again because the run took many frames and the spade may have gone back to its
        // pool meanwhile.
        if (spade) spade->OnPickedUp();
        SpadeObject->setActive(true);
    }
    co_await Mover->MoveTo(backPoint_);
    SpadeObject->setActive(false);
    GameControl::Instance->Shooter->WeaponSystem().OnSpadesCollected();
    co_await Mover->MoveTo(startPoint_);
    co_await Mover->SitDown();
    isCollecting_ = false;
}

void Wolf::describe(Types& types) {
    auto d = types.add<Wolf, BaseBehaviour>("Wolf");
    FIELD(d, Mover);
    FIELD(d, SpadeObject);
}

}  // namespace Mirk
