// ElectricField: lightning that jumps between all who are in it. It breaks what they hold and wear, and slows them down.
#pragma once
#include "content/sounds/sound.h"
#include "enemies/fields/basefieldeffect.h"
#include "engine/render/linerenderer.h"

namespace Mirk {

class ElectricField final : public BaseFieldEffect {
public:
    ElectricField() : BaseFieldEffect({.Arrow = ArrowType::Electric, .Type = FieldType::Electric, .Radius = 2.5f}) {}
    std::vector<Ref<LineRenderer>> Bolts;  // by twos: a band, and its white heart
    void onLate() override;
    void Free() override;
    static void describe(Types&);

protected:
    void Lie(int lane) override;
    void Go() override;
    void OnStartEffect(BaseEnemy& enemy) override;
    void OnStopEffect(BaseEnemy& enemy) override;

private:
    static constexpr float Flickers = 0.07f;  // seconds for which a bolt keeps its shape
    void jump();
    Sound sound_;
    float next_ = 0;
    bool isOn_ = false;
};

}  // namespace Mirk
