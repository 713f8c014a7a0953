/*
 * Keeps the charge of one ability and decides what a press of its button does. Use() spends the
 * charge and starts a countdown by seconds, which ends in Refill(); an empty slot offers a
 * purchase that ends there, too. A second callback looks twice a second whether the ability would
 * be of use. Buttons learn of it all through EventQueue, and Initialize must run before the rest.
 */
#include "battle/abilities/ingameabilityslot.h"
#include "app/events/eventqueue.h"
#include "battle/iingameability.h"
#include "battle/level/playbalancer.h"
#include "battle/tower/shooter.h"
#include "battle/tutorial/ibattlelessons.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/payments/store.h"

namespace Mirk {

void IngameAbilitySlot::Initialize(Shooter& shooter, IIngameAbility* ability, AbilityInfo& info, bool isTowerAbility) {
    ability_ = ability;
    info_ = &info;
    if (!ability) return;
    ability->Initialize(shooter);
    float share = PlayBalancer::CooldownReduction - PurchaseItemDatabase::AdditionalCooldownReduction(shooter.Type(), isTowerAbility);
    // A share of 0.8 of 30 seconds gives 24. The small deduction keeps a rounding error such as
    // 24.0001 from becoming 25, and the minimum of 1 keeps Percentage() from dividing by zero.
    ticksNeeded_ = std::max(1, int(std::ceil(share * float(info.CooldownSeconds()) - 0.001f)));
    Refill();
}
void IngameAbilitySlot::Release() {
    OnCountDownToken.Cancel();
    CheckUseabilityToken.Cancel();
}

void IngameAbilitySlot::SetActive(bool on) {
    if (on == isActive_ || !ability_ || !info_->IsEnabled()) return;
    isActive_ = on;
    EventQueue::NotifyOnAbilityStateChanged(this, Active());
    CheckUseabilityToken.Cancel();
    if (on) CheckUseabilityToken = CallbackManager::RepeatCallback(this, MID_CHECK_USEABILITY, 0.5f);
}

void IngameAbilitySlot::Use() {
    if (!Enabled || !ability_) return;
    // The last regular look may be half a second old, so it is asked afresh. The cooldown comes
    // first below: an empty slot offers its recharge even when there is no target.
    checkUseability();
    if (IsOnCooldown()) return offerRecharge();
    if (!canActivate_) return;
    ability_->Activate();
    ticks_ = 0;
    EventQueue::NotifyOnAbilityUsed(this);
    EventQueue::NotifyOnAbilityUseabilityChanged(this, false);
    OnCountDownToken.Cancel();
    OnCountDownToken = CallbackManager::RepeatCallback(this, MID_ON_COUNT_DOWN, 1, GameTime);
}
void IngameAbilitySlot::Refill() {
    ticks_ = ticksNeeded_;
    OnCountDownToken.Cancel();
    EventQueue::NotifyOnAbilityRefilled(this);
    checkUseability();
    // Sent even without a change: Use() reported false without touching canActivate_, so
    // checkUseability() may see nothing new to tell.
    EventQueue::NotifyOnAbilityUseabilityChanged(this, canActivate_);
}

void IngameAbilitySlot::OnCallback(int methodID, float) { methodID == MID_ON_COUNT_DOWN ? countDown() : checkUseability(); }
void IngameAbilitySlot::countDown() {
    if (!Enabled || BattleLessons::Current().Active() >= 0) return;  // it charges once the lesson is over; behind a result its harp would sound
    // With 24 needed, 24 calls raise the count, and the next one refills, which stops the
    // countdown.
    if (!IsOnCooldown()) return Refill();
    ++ticks_;
    EventQueue::NotifyOnAbilityTimerChanged(this, Percentage());
}
void IngameAbilitySlot::checkUseability() {
    bool can = ability_ && ability_->CanActivate();
    if (std::exchange(canActivate_, can) != can) EventQueue::NotifyOnAbilityUseabilityChanged(this, can);
}

void IngameAbilitySlot::offerRecharge() {
    if (!CanBePurchased) return;
    PurchaseGUI* dialog = offer_.Open(*info_, LanguageManager::GetFormat(LanguageManagerGenerated::purchase_ability_recharge, info_->Name.Value()), info_->PriceInt());
    if (!dialog) return;
    auto buy = [this](bool use) {
        return [=, this] {
            Store::TryPurchase(*info_, [=, this] {
                // Refill goes before Use, which would otherwise find the slot empty and offer the
                // recharge again.
                Refill();
                offer_.Close();
                if (use) Use();
            });
        };
    };
    dialog->BuyAction = buy(false);
    if (canActivate_) dialog->UseAction = buy(true);
    dialog->Draw();
}

}  // namespace Mirk
