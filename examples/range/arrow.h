// Arrow: flies on its ballistic path, sticks in what it meets, and turns to dust after a while.
#pragma once
#include "engine/audio/audiosource.h"
#include "engine/render/particlesystem.h"
#include "engine/render/trailrenderer.h"

namespace range {

class Arrow : public engine::Component {
public:
    void fly(engine::vec3 velocity) { velocity_ = velocity; }
    void onFrame() override;
    static void describe(engine::Types&);

private:
    void point();
    engine::Routine stick(engine::Ref<engine::SceneObject> into, engine::vec3 at);

    engine::Ref<engine::TrailRenderer> trail_;
    engine::Ref<engine::ParticleSystem> splinters_;
    engine::Ref<engine::AudioSource> audio_;
    engine::vec3 velocity_{0};
    bool flying_ = true;
};

}  // namespace range
