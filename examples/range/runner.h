// Runner: a goblin that runs along a lane towards the tower, falls where an arrow meets it, and comes again.
#pragma once
#include "engine/animation/animation.h"
#include "engine/audio/audiosource.h"
#include "engine/scene/sceneobject.h"

namespace range {

class Runner : public engine::Component {
public:
    // The zone's name tells where: "HeadZone", "ChestZone" ... False: it lies on the ground already.
    bool hit(const std::string& zone);
    void onEnable() override;
    void onFrame() override;
    static void describe(engine::Types&);

private:
    void OnFootStep();                    // called by its clips
    engine::Routine fall(std::string clip);
    void say(std::string_view sound, int variants);

    engine::Ref<engine::Animation> figure_;
    engine::Ref<engine::AudioSource> voice_, feet_;
    engine::vec3 from_{-46, 0, 0}, to_{-5, 0, 0};
    float speed_ = 3.4f, way_ = 0;        // units a second; units behind it
    bool running_ = false;
};

}  // namespace range
