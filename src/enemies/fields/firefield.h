// FireField: flames on the ground. They follow an explosion, and need a second to grow; whoever runs through them from then on
// burns, and goes on burning behind them.
#pragma once
#include "content/sounds/sound.h"
#include "enemies/fields/basefieldeffect.h"

namespace Mirk {

class FireField final : public BaseFieldEffect {
public:
    FireField() : BaseFieldEffect({.Arrow = ArrowType::Fire, .Type = FieldType::Fire, .Radius = 2, .ActsFrom = 1.2f, .LetsGo = false}) {}
    void Free() override;
    static void describe(Types&);

protected:
    void Lie(int lane) override;
    void Go() override;
    void OnStartEffect(BaseEnemy& enemy) override;

private:
    Sound crackle_;
};

}  // namespace Mirk
