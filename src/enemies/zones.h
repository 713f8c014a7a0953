// Where an enemy can be hit, what can befall it, and what is heard and seen when something strikes it. The numbers count:
// tables and clips name them, and a FieldType is a bit.
#pragma once

namespace Mirk {

enum class HitTypeEnum : int {
    Head, Chest, LegLeft, LegRight,
    Shield, ChestShield, HeadShield,  // they take the blow: no blood, no harm to the body
    Effect,                           // by a field, not at any place
    ArmLeft, ArmRight, None
};

// Fields on the lanes, and the one state that an enemy is in because of them.
enum class FieldType : int {
    None = 0, Electric = 1, Explosion = 2, Fire = 4, Tar = 8, Frozen = 16, Jumping = 32, BearTrap = 64, WoodSpike = 128, MetalSpike = 256
};

enum class HitEffectTypeEnum : int { Normal, ArmorPiercer, Grass, Metal, Stone, Wood, Shield, Water };  // Normal: none

}  // namespace Mirk
