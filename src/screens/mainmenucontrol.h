// The control of the main menu's scene.
#pragma once
#include "app/flow/control.h"

namespace Mirk {

class MainMenuControl : public WexaAppControlBehaviour {
public:
    void Initialize() override;
    static void describe(Types&);

private:
    void Play();                // called by buttons
    static void askForBlood();  // once, before the very first battle
};

}  // namespace Mirk
