// FrozenField: whoever comes into it freezes, and thaws when it has gone.
#pragma once
#include "enemies/fields/basefieldeffect.h"

namespace Mirk {

class FrozenField final : public BaseFieldEffect {
public:
    FrozenField() : BaseFieldEffect({.Arrow = ArrowType::Frozen, .Type = FieldType::Frozen, .Radius = 2.5f}) {}
    static inline constinit Ref<FrozenField> TutorialInstance;  // the last one: a lesson stops it
    using BaseFieldEffect::Stop;
    static void describe(Types&);

protected:
    void Lie(int lane) override;
    void OnStartEffect(BaseEnemy& enemy) override;
    void OnStopEffect(BaseEnemy& enemy) override;
};

}  // namespace Mirk
