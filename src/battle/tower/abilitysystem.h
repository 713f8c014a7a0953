// The archer's two abilities as the battle and the display see them: when each may be used. Nothing charges here yet.
#pragma once
#include "app/events/eventqueue.h"
#include "persistence/records/item.h"

namespace Mirk {

class IngameAbilitySlot {
public:
    Item Info;
    bool Active = false;         // shown, from the level's start on
    bool Enabled = true;         // it reacts: not after the level's end
    bool CanActivate = true;     // it would be of use just now
    bool CanBePurchased = true;  // a recharge, where it isn't charged
    float Percentage = 1;        // how far it is charged

    bool IsOnCooldown() const { return Percentage < 1; }
    void Use() {
        if (!Enabled || IsOnCooldown() || !CanActivate) return;
        Percentage = 0;
        EventQueue::NotifyOnAbilityUsed(this);
    }
};

class AbilitySystem {
public:
    IngameAbilitySlot NonTowerAbility, TowerAbility;
};

}  // namespace Mirk
