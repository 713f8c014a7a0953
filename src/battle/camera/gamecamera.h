// GameCamera: mirrors the picture for players who like the tower on the other side.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "engine/render/camera.h"

namespace Mirk {

class GameCamera : public BaseBehaviour, public Listens<IInvertCameraListener> {
public:
    void onEnable() override;
    void onDisable() override;
    void OnInvertCameraChanged(bool inverted) override;
    void onBeforeRender(Camera& camera) override;
    void onAfterRender(Camera& camera) override;
    static void describe(Types&);

private:
    bool inverted_ = false;
};

}  // namespace Mirk
