// The archer's two abilities as the battle and the display see them: when each may be used. Nothing charges here yet.
#pragma once

namespace Mirk {

class IngameAbilitySlot {
public:
    bool Active = false;         // shown, from the level's start on
    bool Enabled = true;         // it reacts: not after the level's end
    bool CanBePurchased = true;  // a recharge, where it isn't charged
};

class AbilitySystem {
public:
    IngameAbilitySlot NonTowerAbility, TowerAbility;
};

}  // namespace Mirk
