// The life of whatever belongs to a scene: Setup and Initialize when the scene wakes, Enable on its first frame, Disable
// just before it is left, Release and Destroy when it has gone.
#pragma once
#include <functional>
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class IControl {
public:
    virtual void Setup(int) {}
    virtual void Initialize() {}
    virtual void Enable() {}
    virtual void Disable() {}
    virtual void Release() {}
    virtual void Destroy(int) {}

protected:
    ~IControl() = default;
};

// The control object of a scene with game logic. It reports its life to App, which drives everything else.
class WexaAppControlBehaviour : public Component, public virtual IControl {
public:
    int SceneID = 0;  // the scene's build index
    std::function<void(bool)> OnApplicationPauseAction;
    std::function<void()> OnApplicationQuitAction;

    bool wakesLast() const override { return true; }  // when it sets the level up, the scene's singletons stand
    void onWake() override;
    void onStart() override;
    void onDestroy() override;
    void onPause(bool paused) override;
    void onQuit() override;
    static void describe(Types&);
};

}  // namespace Mirk
