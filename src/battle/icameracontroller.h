// The kill camera: after some good shots the view follows the arrow and circles the hit.
#pragma once

namespace Mirk {

class ICameraController {
public:
    virtual bool IsActive() const = 0;   // results wait for its end
    virtual void StopKillCam() = 0;
    virtual void ForceShowNext() = 0;    // the next shot that could show it does

protected:
    ~ICameraController() = default;
};

}  // namespace Mirk
