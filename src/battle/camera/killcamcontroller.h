// The kill camera: see icameracontroller.h.
#pragma once
#include "battle/controller.h"
#include "battle/icameracontroller.h"

namespace Mirk {

class KillCamController final : public BaseGameController, public ICameraController {
public:
    bool IsActive() const override { return false; }
    void StopKillCam() override {}
    void ForceShowNext() override {}
};

}  // namespace Mirk
