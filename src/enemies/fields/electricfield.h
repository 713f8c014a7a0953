// ElectricField: lightning that jumps between all who are in it. It breaks what they hold and wear, and slows them down.
#pragma once
#include "content/sounds/sound.h"
#include "enemies/effects/zigzag.h"
#include "enemies/fields/basefieldeffect.h"

namespace Mirk {

class ElectricField final : public BaseFieldEffect {
public:
    ElectricField() : BaseFieldEffect({.Arrow = ArrowType::Electric, .Type = FieldType::Electric, .Radius = 2.5f}) {}
    std::vector<Ref<Zigzag>> Bolts;
    void onLate() override;
    void Free() override;
    static void describe(Types&);

protected:
    void Lie(int lane) override;
    void Go() override;
    void OnStartEffect(BaseEnemy& enemy) override;
    void OnStopEffect(BaseEnemy& enemy) override;

private:
    void jump();
    Sound sound_;
    float next_ = 0;
    bool isOn_ = false;
};

}  // namespace Mirk
