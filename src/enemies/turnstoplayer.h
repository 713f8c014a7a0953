// Turns a figure, inside its own object, from its way towards the player, so that a face is seen. What it does on its lane
// doesn't change by it: while it walks, its hips and legs go on along the way, and only what is above them turns; of one that
// crawls, only the head. Switched off, it looks straight ahead again.
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class BaseAnimation;

class TurnsToPlayer : public BaseBehaviour {
public:
    static constexpr float UsualRest = 50;
    float Most = 60;           // degrees by which it turns
    float Rest = UsualRest;    // it needn't look closer past the player than that

    void onEnable() override;
    void onFrame() override { twist(-twisted_); }  // clips know nothing of it
    void onLate() override;
    void onDisable() override;
    static void describe(Types&);

private:
    void turn(float share);
    void twist(float angle);  // its hips, against what looks to the player
    Ref<BaseAnimation> figure_;
    Ref<Transform> hips_, chest_, head_, looks_;
    float twisted_ = 0, legsAhead_ = 0;  // the latter from 0 to 1: they go along the way
};

}  // namespace Mirk
