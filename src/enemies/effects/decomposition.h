// Decomposition: a corpse. The fallen figure collapses in a few quick steps under a swarm of flies, and the enemy is gone.
#pragma once
#include "app/pools/poolable.h"
#include "content/sounds/sound.h"

namespace Mirk {

class BaseEnemy;

class Decomposition : public BaseBehaviourPoolable {
public:
    static constexpr float Interval = 0.2f;            // seconds for each step
    std::vector<float> States;                         // heights of the figure, as shares, one step after another

    static void Spawn(std::string_view name, BaseEnemy& enemy, Transform& figure);  // by that template; as it lies there
    void OnCallback(int methodID, float time) override;
    void FreeTokens() override;
    static void describe(Types&);

private:
    enum { MID_MOVE_NEXT_STATE = MID_DESPAWN_UNSAFE + 1, MID_SINK };
    void applyState();
    Ref<BaseEnemy> enemy_;
    Ref<Transform> figure_;
    size_t current_ = 0;
    vec3 from_{1}, to_{1};                             // its size in this step
    JobCancellationToken SinkToken;
};

// They buzz on for a moment when the corpse has gone.
class CorpseFlies : public BaseBehaviourPoolable {
public:
    static constexpr float Fade = 0.5f;                // of their buzz, before they go
    float Duration = 1;
    void Reset() override;
    void OnCallback(int methodID, float time) override;
    void FreeTokens() override;
    static void describe(Types&);

private:
    enum { MID_STOP = MID_DESPAWN_UNSAFE + 1 };
    Sound sound_;
    JobCancellationToken StopToken;
};

}  // namespace Mirk
