// What the player has of each bow and each trap.
#pragma once
#include "persistence/records/records.h"

namespace Mirk {

class EquipmentState {
public:
    void Select() { Seen = true; }
    void OnBuy() { Bought = true; }
    void Enable() { Equipped = Bought = Seen = true; }

    bool Equipped = false;
    bool Bought = false;
    bool Seen = false;
};

class TrapUpgradeData {
public:
    static constexpr int MaxLevel = 3;
    void Add() { ++Quantity; }
    bool IsProperty1MaxLevel() const { return PropertyLevel1 == MaxLevel; }
    bool IsProperty2MaxLevel() const { return PropertyLevel2 == MaxLevel; }

    int32_t PropertyLevel1 = 0;  // upgrades of the trap's two properties, 0 to 3
    int32_t PropertyLevel2 = 0;
    int32_t Quantity = 0;
    float Quality = 0;           // while it is placed; not stored
};

}  // namespace Mirk
