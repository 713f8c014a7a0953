// The control of the main menu's scene.
#pragma once
#include "app/flow/control.h"

namespace Mirk {

class MainMenuControl : public WexaAppControlBehaviour {
public:
    Ref<SceneObject> BloodQuestion;  // asked once, before the very first battle

    void Initialize() override;
    static void describe(Types&);

private:
    void Play();                     // called by buttons
    void PlayWithBlood() { start(true); }
    void PlayWithoutBlood() { start(false); }
    void start(bool blood);
};

}  // namespace Mirk
