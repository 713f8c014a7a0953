// LoosePart: a piece of a figure that can fall off: a shield, a helmet, an arm. It is the figure's own bone, with all that hangs
// on it and the arrows that stick there. Every bone that is "loose" in its rig file is one; a template marks what has no body of
// its own, but several below it: that flies to pieces. It lies there for a while, then it shrinks away.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/jobs/callbackmanager.h"
#include "enemies/zones.h"
#include "engine/physics/rigidbody.h"

namespace Mirk {

class LoosePart : public BaseBehaviour, public virtual ICallbackReceiver {
public:
    static constexpr float SecondsUntilItRests = 3, SecondsThatItLies = 5, SecondsToShrink = 0.3f;
    static constexpr float SecondsAfterBlast = 5;  // in which all pieces of a whole figure shrink away
    static constexpr float SecondsAsHeap = 3, SecondsToCrumble = 1;  // of one that fell apart

    HitTypeEnum Zone = HitTypeEnum::None;  // what its owner loses with it: the first zone on it
    static void Find(SceneObject& figure, std::vector<Ref<LoosePart>>& into, LoosePart* on = nullptr);  // parents first

    void Release();                        // up, back and towards the player; once more: it is kicked again
    void Blast(vec3 point, float force);   // away from there, with all others; one that has fallen off already lies on
    void Crumble();                        // falls where it is, and goes with all others, also one that has fallen off already
    void OnCallback(int methodID, float time) override;
    void onDisable() override { FreeTokens(); }
    void onDestroy() override;             // with all its pieces
    static void describe(Types& types) { types.add<LoosePart, BaseBehaviour, ICallbackReceiver>("LoosePart"); }

private:
    enum { MID_REST, MID_LEAVE, MID_SHRINK, MID_GO };
    void loosen();
    void gather(SceneObject& from);
    void hangArrows();
    void kick(RigidBody& body, vec3 middle);
    void FreeTokens();
    std::vector<Ref<RigidBody>> pieces_;   // itself, or what it breaks into
    float size_ = 1;                       // as it shrinks
    float shrinksFor_ = SecondsToShrink;
    JobCancellationToken RestToken, LeaveToken;
};

}  // namespace Mirk
