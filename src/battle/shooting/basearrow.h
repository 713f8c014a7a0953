// BaseArrow: what arrows and bullets of all kinds have in common: a body that lies or sticks for a while and then fades, and
// a trail that shrinks. Both happen in real time.
#pragma once
#include "app/pools/poolable.h"
#include "engine/render/trailrenderer.h"

namespace Mirk {

class BaseArrow : public BaseBehaviourPoolable {
public:
    static constexpr float DespawnDelay = 3, FadeDuration = 3, TrailFadeDuration = 0.5f;

    Ref<SceneObject> Body;            // what is seen of it
    Ref<TrailRenderer> Trail;

    void Reset() override;
    virtual void PrepareDespawn();    // lies, fades, and goes back to its pool
    void FadeOutOnly();               // fades, and stays where it sticks
    void FadeOutTrail(bool thenDespawn = false);
    void FreeTokens() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    enum { MID_START_DESPAWN = 1, MID_FADE_OUT, MID_FADE_OUT_TRAIL, MID_FIRST_OF_KIND };
    void show(float share);           // 1: whole, 0: gone

private:
    float trailTime_ = -1;            // its length as the template has it
    vec3 scale_{1}, bodyScale_{1};
    JobCancellationToken StartDespawnToken, FadeOutToken, FadeOutTrailToken;
};

}  // namespace Mirk
