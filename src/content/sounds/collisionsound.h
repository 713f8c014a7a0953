// CollisionSound: a loose body is heard where it strikes something.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/sounds/soundentry.h"

namespace Mirk {

class CollisionSound final : public BaseBehaviour {
public:
    SoundEntry ImpactSound;       // which one; its other values don't count
    float ImpactThreshold = 0;    // speed that is heard
    float RepeatTime = 0;         // seconds of game time in which no other one follows

    void onHit(Collider&, float speed) override;
    static void describe(Types&);

private:
    double silentUntil_ = 0;
};

}  // namespace Mirk
