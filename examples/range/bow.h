// Bow: press anywhere, pull back and let go. The figure follows the aim, and a line shows where the arrow will fly.
#pragma once
#include "engine/animation/animation.h"
#include "engine/audio/audiosource.h"
#include "engine/render/linerenderer.h"
#include "engine/scene/template.h"

namespace range {

class Bow : public engine::Component {
public:
    void onFrame() override;
    static void describe(engine::Types&);

private:
    void aim(engine::vec2 pull);          // in inches of the screen
    void shoot();
    void sound(std::string_view name);

    engine::Ref<engine::Animation> figure_;
    engine::Ref<engine::Transform> nock_;  // where arrows begin
    engine::Ref<engine::LineRenderer> line_;
    engine::Ref<engine::AudioSource> audio_;
    engine::Asset<engine::Template> arrow_;
    float strongest_ = 34;                // units a second with the full bow
    engine::vec2 pressed_{0};
    engine::vec3 velocity_{0};
    int finger_ = -1;
};

}  // namespace range
