// View: the camera steps back on narrow screens, so that archer and goblin stay in the picture.
#pragma once
#include "engine/core/event.h"
#include "engine/scene/sceneobject.h"

namespace range {

class View : public engine::Component {
public:
    void onWake() override { authored_ = transform().position(); }
    void onEnable() override;
    void onDisable() override { resized_.end(); }
    static void describe(engine::Types&);

private:
    void fit();
    engine::vec3 authored_{0};
    engine::Subscription resized_;
};

}  // namespace range
