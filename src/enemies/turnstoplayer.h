// Turns a figure, inside its own object, from its way towards the player, so that a face is seen. What it does on its lane
// doesn't change by it. Switched off, it looks straight ahead again.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class TurnsToPlayer : public BaseBehaviour {
public:
    static constexpr float UsualRest = 50;
    float Most = 60;           // degrees by which it turns
    float Rest = UsualRest;    // it needn't look closer past the player than that

    void onEnable() override { turn(1); }
    void onLate() override;
    void onDisable() override { transform().setLocalRotation(quat(1, 0, 0, 0)); }
    static void describe(Types&);

private:
    void turn(float share);
};

}  // namespace Mirk
