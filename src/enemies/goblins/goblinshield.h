// GoblinShield: what a goblin holds or wears against arrows. When it breaks it is thrown up and towards the player, with the
// arrows that stick in it; one with loose bodies below it flies apart. It lies there for a while, then it shrinks away.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "engine/physics/rigidbody.h"

namespace Mirk {

class GoblinShield : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float SecondsUntilItRests = 3, SecondsThatItLies = 5, SecondsToShrink = 0.3f;

    void Release();                        // once more: it is kicked again
    void OnCallback(int methodID, float time) override;
    void onDisable() override { WaitToken.Cancel(); }
    static void describe(Types&);

private:
    enum { MID_DISABLE_COLLISION_DETECTION, MID_LEAVE, MID_SHRINK, MID_GO };
    void hangArrows();
    void kick(RigidBody& body, vec3 middle);
    std::vector<Ref<RigidBody>> pieces_;  // itself, or what it breaks into
    float size_ = 1;                       // as it shrinks
    JobCancellationToken WaitToken;
};

}  // namespace Mirk
