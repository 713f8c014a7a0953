// Controllers: the parts of a level that are no scene objects. GameControl makes them for each level anew, so nothing of one
// play reaches the next, and runs their two phases in a binding order.
#pragma once
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace Mirk {

class GameControl;

class IGameController {
public:
    virtual void Initialize(GameControl& game) = 0;  // the scene stands; its first frame is still to come
    virtual void Release() = 0;                      // the level is being left; the scene may have gone already

protected:
    ~IGameController() = default;
};

// Runs each phase once, whoever asks for it again.
class BaseGameController : public Object, public virtual IGameController {
public:
    void Initialize(GameControl& game) final;
    void Release() final;

protected:
    GameControl& gameControl() const { return *gameControl_; }
    virtual void OnInitialize() {}
    virtual void OnRelease() {}

private:
    Ref<GameControl> gameControl_;
    bool isInitialized_ = false, isReleased_ = false;
};

}  // namespace Mirk
