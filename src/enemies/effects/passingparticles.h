// PassingParticles: a pooled effect of particles. It plays when it is spawned, and goes back when the last one has gone.
#pragma once
#include "app/pools/poolable.h"

namespace Mirk {

class PassingParticles : public BaseBehaviourPoolable {
public:
    float Duration = 1.5f;  // at the latest

    // Its x points away from the archer: blood flies on, sparks fly back.
    static void Spawn(std::string_view effect, vec3 position);
    static quat Away(vec3 position);
    void Reset() override;
    static void describe(Types&);
};

}  // namespace Mirk
