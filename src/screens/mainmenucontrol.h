// The control of the main menu's scene.
#pragma once
#include "app/flow/control.h"

namespace Mirk {

class MainMenuControl : public WexaAppControlBehaviour {
public:
    void Initialize() override;
    static void describe(Types&);

private:
    void Play();  // called by the menu's button
};

}  // namespace Mirk
