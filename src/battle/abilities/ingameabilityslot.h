// IngameAbilitySlot: the charge of one ability. A use takes all of it, and it comes back second by second of the game's time; who
// can't wait buys it. Buttons call Use() and follow the slot's events.
#pragma once
#include "app/jobs/callbackmanager.h"
#include "battle/abilities/abilityinfo.h"
#include "battle/refilloffer.h"

namespace Mirk {

class IIngameAbility;
class Shooter;

class IngameAbilitySlot final : public Object, public virtual ICallbackReceiver {
public:
    // Null: the archer has none, and nobody sees this slot.
    void Initialize(Shooter& shooter, IIngameAbility* ability, AbilityInfo& info, bool isTowerAbility);
    void Release();

    void Use();                             // an empty one offers a recharge, where that can be bought
    void Refill();

    bool CanBePurchased = true;             // a recharge
    bool Enabled = true;                    // it reacts: not after the level's end
    bool Active() const { return Enabled && isActive_; }  // it is shown, from the level's start on
    void SetActive(bool on);

    const AbilityInfo& Info() const { return *info_; }
    float Percentage() const { return float(ticks_) / float(ticksNeeded_); }
    bool IsOnCooldown() const { return ticks_ < ticksNeeded_; }
    bool CanActivate() const { return canActivate_; }     // it would be of use just now

    void OnCallback(int methodID, float time) override;

private:
    enum { MID_ON_COUNT_DOWN, MID_CHECK_USEABILITY };
    void countDown();
    void checkUseability();
    void offerRecharge();

    Ref<IIngameAbility> ability_;
    AbilityInfo* info_ = nullptr;
    int ticks_ = 1, ticksNeeded_ = 1;       // whole seconds: sums of their shares would miss the last one
    bool isActive_ = false, canActivate_ = false;
    RefillOffer offer_;
    JobCancellationToken OnCountDownToken, CheckUseabilityToken;
};

}  // namespace Mirk
