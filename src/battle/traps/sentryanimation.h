// SentryAnimation: the clips of the iron dwarf.
#pragma once
#include "enemies/baseanimation.h"

namespace Mirk {

class SentryAnimation : public BaseAnimation {
public:
    AnimationEntry IdleEntry{{"idle"}, AnimationEntry::Soft};  // with his sword
    AnimationEntry GoblinAttackEntry{"sword_goblin"}, OrcAttackEntry{"sword_orc"};  // again and again, until he is told to stop
    AnimationEntry GoblinPainEntry{"hurt_goblin"}, OrcPainEntry{"hurt_orc"};        // on top of what he does
    AnimationEntry WeaponToGun{"to_gun"}, WeaponToSword{"to_sword"}, ShootEntry{"shoot"};
    static void describe(Types&);
};

}  // namespace Mirk
