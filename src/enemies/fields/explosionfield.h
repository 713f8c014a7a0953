// ExplosionField: for a second it blows away everybody who is near it or runs into it, each once.
#pragma once
#include "enemies/fields/basefieldeffect.h"

namespace Mirk {

class HitEvent;

class ExplosionField final : public BaseFieldEffect {
public:
    ExplosionField()
        : BaseFieldEffect({.Arrow = ArrowType::Explosive, .Type = FieldType::Explosion, .Radius = 2.5f, .Lasts = 1, .Sinks = false, .Bites = false}) {}
    static void Spawn(vec3 place, int lane, HitEvent* hit);  // hit: where the arrow sticks; null: in nobody
    static void describe(Types& types) { types.add<ExplosionField, BaseFieldEffect>("ExplosionField"); }

protected:
    void Lie(int lane) override;
    void Go() override { End(), BaseFieldEffect::Go(); }
    void OnStartEffect(BaseEnemy& enemy) override;
};

}  // namespace Mirk
